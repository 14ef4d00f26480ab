import { Component, DestroyRef, Directive, computed, inject, input, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { CONTACT_US } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { passcodeIsRequired } from '@core/services/tapFlow';
import { PaymentPasscodeResetService } from '@features/payments/nuv-PaymentsReset';
import { PaymentLogo } from '@features/payments/nuv-PaymentsWidgets';
import { StateService } from '@uirouter/core';
import { TapModal } from '../directives/tapModal';
import { TapRing } from '../directives/tapRing';
import { Localize } from '../filters/localize';
import { TokenValues } from '../filters/tokenValues';
import { InteracService } from '../services/interacService';
import { PaymentTapString } from '../services/paymentTapString';
import { PaymentViewsManagerService } from '../services/paymentViewsManagerService';

/** What the two views of a failed payment have in common. */
@Directive()
abstract class PaymentFailure {
  protected readonly interacService = inject(InteracService);
  protected readonly views = inject(PaymentViewsManagerService);
  protected readonly paymentTapString = inject(PaymentTapString);

  /** Markup, in which "{0}" stands for the credit union's telephone number. */
  readonly errorMessage = input('');

  readonly tokens = [this.paymentTapString.contactPhone];

  cancel(): void {
    this.interacService.resetTransactionError();
    this.views.exitQuenbyApp();
  }
}

/** A payment has failed, and may be tried again unless the passcode's attempts are used up. */
@Component({
  selector: 'nuv-payment-error',
  templateUrl: '../html/payments-error-modal.html',
  imports: [Localize, NuvIcon, PaymentLogo, RichText, TapModal, TokenValues],
})
export class PaymentErrorCtrl extends PaymentFailure {
  private readonly life = inject(DestroyRef);

  readonly canRetry = input(true);

  readonly retry = oneAtATime(async () => {
    // A failure gets a view of its own.
    const request = await this.interacService.enablePayment(() => !this.life.destroyed).catch(() => undefined);
    if (!request) return;
    if (request.requiresPasscode) void this.views.showPasscodeRequired(passcodeIsRequired());
    else void this.views.showPaymentCountdown();
  });
}

/** The terminal has declined the card. */
@Component({
  selector: 'nuv-payment-declined',
  templateUrl: '../html/payments-error-modal-1011.html',
  styleUrl: '../html/tap-modal.css',
  imports: [Localize, PaymentLogo, RichText, TapModal, TapRing, TokenValues, ZqMPErrorMessage],
})
export class PaymentDeclinedCtrl extends PaymentFailure {
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly $state = inject(StateService);

  readonly notCompleted = { title: this.paymentTapString.get('PAYMENT_ERROR_TRANSACTION_CANT_COMPLETE') };
  /** That text ends where the link begins. */
  readonly isPlainDecline = computed(
    () => this.errorMessage() === this.paymentTapString.get('PAYMENT_ERROR_CARD_DECLINED'),
  );
  readonly canChooseCard = signal(false);

  constructor() {
    super();
    if (this.views.hasScreens) void this.askWhetherSignedIn();
  }

  chooseCard(): void {
    this.interacService.resetTransactionError();
    this.views.hideCurrentPaymentView();
    this.$state.go('app.payment.payment_get_cards_start');
  }

  contactUs(): void {
    this.interacService.resetTransactionError();
    this.NuvLaunchAdaptor.launchNuvView({ ...CONTACT_US });
    // On the tap-to-pay page the member comes back to this view: behind it there is nothing, not even a way out.
    if (this.views.hasScreens) this.views.exitPaymentsTapFlow();
  }

  private async askWhetherSignedIn(): Promise<void> {
    const status = await this.paymentPasscodeResetService.loginStatus().catch(() => undefined);
    this.canChooseCard.set(status?.authenticated ?? false);
  }
}
