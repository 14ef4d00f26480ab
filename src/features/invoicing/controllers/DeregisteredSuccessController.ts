/*
 * Tells the member that the enrolment has ended; it keeps no state of its own and leaves to
 * InvoicingScreen the check that the member came through the account settings.
 */
import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { InvoicingScreen } from './InvoicingScreen';

/** The business has ended its enrolment. */
@Component({
  selector: 'nuv-deregistered-success',
  templateUrl: '../html/deregisteredSuccess.html',
  imports: [NuvBar, NuvOutcome],
})
export class DeregisteredSuccessController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-accountSettings';

  constructor() {
    super('DeregisteredSuccessController - Deregistration Successful', 'deregisteredSuccess');
  }
}
