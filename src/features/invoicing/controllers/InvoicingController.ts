/*
 * Loads the totals and the invoices on entering and offers the ways on to the other screens. Each
 * time it comes into view it also resets the working invoice and checks the enrolment, which may
 * send the member on to sign up. A message left by another screen is shown for a while and then
 * cleared by an effect.
 */
import { Component, computed, effect, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { answerOf } from '@common/settled';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { InvoicingWelcome } from '../directives/invoicingWelcome';
import { mustSignUp } from '../rules/enrolment';
import { draftsOf } from '../rules/invoiceFilters';
import { InvoicingState } from '../services/moves';
import { InvoicingScreen } from './InvoicingScreen';

const NOTIFICATION_MS = 3000;

/** The dashboard: what is paid and what is pending, and the way to everything else. */
@Component({
  selector: 'nuv-invoicing',
  templateUrl: '../html/invoicing.html',
  styleUrl: '../html/invoicing.css',
  imports: [NuvBar, TABS, NuvIcon, NuvListState, ZqMSuccessMessage, ZqCurrency, InvoicingWelcome],
})
export class InvoicingController extends InvoicingScreen {
  private readonly month = loadable(() => this.$serviceInvoicing.getInvoiceTotalsMonthly());
  private readonly yearToDate = loadable(() => this.$serviceInvoicing.getInvoiceTotalsYtd());

  readonly notification = this.$serviceInvoicing.getNotificationMessage;
  readonly invoices = loadable(() => this.$serviceInvoicing.getInvoiceTypeCount());
  /**
   * Undefined until the invoices have loaded, so an unknown count differs from zero; draftCount is
   * 0 meanwhile.
   */
  readonly invoiceCount = computed(() => this.invoices.value()?.length);
  readonly draftCount = computed(() => draftsOf(this.invoices.value() ?? []).length);
  readonly currentTab = signal<string | undefined>('monthly');
  readonly isMonthly = computed(() => this.currentTab() === 'monthly');
  /**
   * Both totals are loaded on entering, so changing the tab only picks the other one.
   */
  readonly figures = computed(() => (this.isMonthly() ? this.month : this.yearToDate).value());

  readonly manageCustomers = oneAtATime(() => this.moves.openCustomers({ landingPageNav: true }));

  constructor() {
    super('InvoicingController - Invoicing', 'Invoicing');
    effect(() => this.showNotificationOnce());
  }

  override onEnter(): void {
    super.onEnter();
    // Loaded here and not in setUp, so that the shell showing the screen again repeats only the
    // enrolment check.
    for (const part of [this.invoices, this.month, this.yearToDate]) void part.load();
  }

  createInvoice(): void {
    // Id 0 asks the editor for a new invoice.
    this.moves.open('app.invoicing-create', { invoiceId: 0 });
  }

  open(state: InvoicingState): void {
    this.$serviceInvoicing.landingPageNav.set(true);
    this.moves.open(state);
  }

  protected override setUp(): void {
    void this.checkEnrolment();
  }

  private async checkEnrolment(): Promise<void> {
    // The reset invoice is held on to, so the business goes into that one when the answer comes.
    const working = this.$serviceInvoicing.resetInvoiceData();
    const business = await answerOf(this.$serviceInvoicing.getBusinessInfo());
    if (!business) return;
    working.businessInfo.set(business);
    // The business must be set by now: the screen for signing up returns to the dashboard if it
    // finds none.
    if (mustSignUp(business)) this.moves.giveWayTo('app.invoicing-expired');
  }

  /** The timer outlasts the screen, or the next visit would show the message again. */
  private showNotificationOnce(): void {
    const shown = this.notification();
    if (!shown.show) return;
    setTimeout(() => {
      // A newer message is another object and is left to its own timer. Clearing runs the effect
      // again, which stops at the test of show.
      if (this.notification() === shown) this.$serviceInvoicing.setNotificationMessage({ show: false });
    }, NOTIFICATION_MS);
  }
}
