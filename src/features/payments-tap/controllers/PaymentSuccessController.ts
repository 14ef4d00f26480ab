/*
 * Shows the outcome of a payment, computed entirely from two optional inputs. A purchase or refund
 * gets the default mode; for other types a positive amount is shown alone, and without one the
 * member is told to look at the terminal. Leaving the view ends the flow through the views
 * manager.
 */
import { Component, computed, inject, input } from '@angular/core';
import { currencyText } from '@common/money';
import { withFrench } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { PaymentLogo } from '@features/payments/nuv-PaymentsWidgets';
import { TapModal } from '../directives/tapModal';
import { TapRing } from '../directives/tapRing';
import { Localize } from '../filters/localize';
import { PaymentTapString } from '../services/paymentTapString';
import { PaymentViewsManagerService } from '../services/paymentViewsManagerService';

type DisplayMode = 'PMODE_DEFAULT' | 'PMODE_DOLLAR_VALUE_ONLY' | 'PMODE_LOOK_AT_TERMINAL';

/** The kinds of payment that are named, by the plugin's own words for them. */
type Kind = 'purchase' | 'refund';
const kindName = withFrench<Kind>({ purchase: 'Achat –', refund: 'Remboursement –' });

/** The terminal has the payment. */
@Component({
  selector: 'nuv-payment-success',
  templateUrl: '../html/payment-success-modal.html',
  styleUrl: '../html/tap-modal.css',
  imports: [Localize, NuvIcon, PaymentLogo, TapModal, TapRing],
})
export class PaymentSuccessCtrl {
  private readonly views = inject(PaymentViewsManagerService);
  private readonly paymentTapString = inject(PaymentTapString);

  readonly successfulPaymentValue = input<number>();
  readonly paymentType = input<string>();

  readonly mode = computed((): DisplayMode => {
    // The type is tested before the amount: a refund of -7 is still PMODE_DEFAULT, while type
    // "other" gives PMODE_DOLLAR_VALUE_ONLY with 7 and PMODE_LOOK_AT_TERMINAL with 0.
    if (isNamed(this.paymentType())) return 'PMODE_DEFAULT';
    return (this.successfulPaymentValue() ?? 0) > 0 ? 'PMODE_DOLLAR_VALUE_ONLY' : 'PMODE_LOOK_AT_TERMINAL';
  });
  readonly detail = computed(() => {
    const type = this.paymentType();
    const kind = isNamed(type) ? kindName(type) : '';
    const texts = this.paymentTapString;
    // An unnamed type leaves the middle part empty, so two spaces then separate the texts.
    return [texts.get('PAYMENT_TRANSACTION_DETAIL1'), kind, texts.get('PAYMENT_TRANSACTION_DETAIL2')].join(' ');
  });
  readonly amount = computed(() => {
    const dollars = this.successfulPaymentValue();
    // Tests for undefined rather than falsiness, so an amount of 0 is still formatted.
    return dollars === undefined ? '' : currencyText(dollars);
  });

  done(): void {
    this.views.exitQuenbyApp();
  }
}

function isNamed(type: string | undefined): type is Kind {
  return type === 'purchase' || type === 'refund';
}
