import { Component, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NavigationHistory } from '@navigation/history';
import { ScreenLifecycle } from '@navigation/state';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

/** The new passcode is in force. */
@Component({
  selector: 'nuv-payment-passcode-success',
  templateUrl: '../html/payment-success.html',
  imports: [PAYMENT_PAGE, NuvOutcome],
})
export class PaymentPasscodeSuccessController extends PaymentScreen implements ScreenLifecycle {
  private readonly history = inject(NavigationHistory);

  /** What the keys of its texts begin with. */
  readonly subject = 'Passcode.Confirm';

  /** The way back does not lead to what is done. */
  onEnter(): void {
    this.history.clear();
  }
}

/** The options are saved. */
@Component({
  selector: 'nuv-payment-options-success',
  templateUrl: '../html/payment-success.html',
  imports: [PAYMENT_PAGE, NuvOutcome],
})
export class PaymentSetoptionsSuccessController extends PaymentScreen {
  readonly subject = 'Setoptions.Confirm';
}
