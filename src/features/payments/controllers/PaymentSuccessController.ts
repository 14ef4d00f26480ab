import { Component, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { PaymentMarks } from '@core/services/tapFlow';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

/** The new passcode is in force. */
@Component({
  selector: 'nuv-payment-passcode-success',
  templateUrl: '../html/payment-success.html',
  imports: [PAYMENT_PAGE, NuvOutcome],
})
export class PaymentPasscodeSuccessController extends PaymentScreen {
  /** What the keys of its texts begin with. */
  readonly subject = 'Passcode.Confirm';

  constructor() {
    super();
    inject(PaymentMarks).paymentFlowPasscodeResetIsOn = false;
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
