/*
 * Confirms that the business is registered and takes the member from here to the dashboard.
 */
import { Component } from '@angular/core';
import { onBack } from '@common/onBack';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { InvoicingScreen } from './InvoicingScreen';

/** The business has signed up. No way leads back to the terms. */
@Component({
  selector: 'nuv-registered-success',
  templateUrl: '../html/registeredSuccess.html',
  imports: [NuvBar, NuvOutcome],
})
export class RegisteredSuccessController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-termsConditions';

  constructor() {
    super('RegisteredSuccessController - Registration Successful', 'registeredSuccess');
    // No condition is passed along, unlike in SendRequestMoneyController, where the handler is
    // tied to one pane.
    onBack(() => this.moves.backToDashboard());
  }
}
