/*
 * Invites the member to sign up, choosing the next step from the business that the dashboard has
 * loaded into the working invoice.
 */
import { Component, computed } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { InvoicingWelcome } from '../directives/invoicingWelcome';
import { InvoicingScreen } from './InvoicingScreen';

/** The trial or the subscription is over: the member is invited to sign up. */
@Component({
  selector: 'nuv-invoicing-expired',
  templateUrl: '../html/invoicingExpired.html',
  imports: [NuvBar, InvoicingWelcome],
})
export class InvoicingExpiredController extends InvoicingScreen {
  readonly business = this.$serviceInvoicing.getInvoiceData().businessInfo.asReadonly();
  readonly hadSubscription = computed(() => !!this.business()?.registerDate && !!this.business()?.deregisterDate);

  constructor() {
    super('InvoicingExpiredController - Invoicing Expired', 'InvoicingExpired');
  }

  signUp(): void {
    // A business registered before goes straight to the terms; the questions are for a first
    // sign-up.
    this.moves.open(this.business()?.registerDate ? 'app.invoicing-termsConditions' : 'app.invoicing-businessInsight');
  }

  protected override setUp(): void {
    // With no business loaded, the dashboard is the place that reads it.
    if (!this.business()) void this.moves.backToDashboard();
  }
}
