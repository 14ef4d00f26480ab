/*
 * Signs the member out when the screen opens, and remembers in the payment service that this has
 * been done. The flag lives there and not here because the screen can be built again while the
 * state stays the same. A later entry reads it to tell a fresh refusal from a return after
 * sign-in, and leaving for another state clears it.
 */
import { Component, inject } from '@angular/core';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { logoOf } from '../directives/paymentLogo';
import { PaymentService } from '../services/paymentService';
import { ImageData } from '../services/sdkServicePaymentImage';
import { ERROR_PAGE, PaymentErrorScreen } from './PaymentErrorScreen';

/** Three PACs in a row were refused: whoever holds the phone is signed out. */
@Component({ selector: 'nuv-payment-pac-error', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentValidatePacErrorController extends PaymentErrorScreen implements ScreenLifecycle {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly paymentService = inject(PaymentService);

  /**
   * Kept to tell, on leaving, a rebuild of this same screen from a move to another one.
   */
  private readonly state = inject(Screen).state.name;

  readonly logo = logoOf(resolved<ImageData>('_InteracImageData')['Interac.Logo']);
  readonly error = this.errorOf(
    'PaymentSettings.ValidatePacError.Message',
    'PaymentSettings.ValidatePacError.Description',
  );
  readonly actions = [this.goHome('PaymentSettings.ValidatePacError.Btn.Label')];
  override readonly hasBackButton = false;

  onEnter(): void {
    this.history.clear();
    this.nuvTransition.transitionEnd();
    // Flag not set: sign out now. Flag set and logged in: go home. Flag set and not logged in: the
    // message simply stays, with no second sign-out.
    if (!this.paymentService.isSignedOutForPacs()) this.signOut();
    // A sign-in builds the screen anew, and it has nothing to say to the member who comes.
    else if (this.$sdkLoginStatusService.isLoggedIn()) this.openAsRoot('app.home');
  }

  onLeave(nextState: string): void {
    // If the next state is this one, the flag must survive, or the rebuilt screen would sign the
    // member out again.
    if (nextState !== this.state) this.paymentService.isSignedOutForPacs.set(false);
  }

  private signOut(): void {
    // The flag is set before the logout starts, so a screen built anew because of it already finds
    // the sign-out noted.
    this.paymentService.isSignedOutForPacs.set(true);
    this.paymentService.restorePasswordRetries();
    void this.$sdkLoginStatusService.logoutInPlace();
  }
}
