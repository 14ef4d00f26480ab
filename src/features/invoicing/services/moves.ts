import { inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { answerOf } from '@common/settled';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { StateService } from '@uirouter/core';
import { ServiceInvoicing } from './serviceInvoicing';
import { NO_CUSTOMER } from './workingInvoice';

export type InvoicingState = `app.invoicing-${string}`;

const HOME = 'app.home';
const DASHBOARD = 'app.invoicing';
const EDITOR = 'app.invoicing-create';

/** The ways from one invoicing screen to another. Make it while the screen is constructed. */
export class Moves {
  private readonly screen = inject(Screen);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);
  private readonly history = inject(NavigationHistory);
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  private readonly busy = busyCover();

  open(state: InvoicingState, params: { invoiceId?: number } = {}): void {
    this.$state.go(state, params, { inherit: false });
  }

  /** The way back from there skips this screen. */
  giveWayTo(state: InvoicingState): void {
    this.$state.go(state, {}, { location: 'replace' });
  }

  /** Returns to the earlier entry, so that the back button does not open a finished form again. */
  backTo(state: InvoicingState): Promise<void> {
    return this.navigation.goBackTo(state);
  }

  /** Without an id the editor goes on with the working invoice as it is. */
  async backToEditor(invoiceId: number | null = null): Promise<void> {
    if (!this.screen.isShown()) return;
    this.history.makeBackTarget(EDITOR);
    this.history.changeBackParams(EDITOR, { invoiceId });
    await this.backTo(EDITOR);
  }

  async backToDashboard(): Promise<void> {
    // The sign-up takes the dashboard's place in the history, and none of its steps may stay before it.
    if (!this.history.earlier(DASHBOARD)) this.history.makeBackTarget(HOME);
    await this.navigation.goBackTo(DASHBOARD);
  }

  /** After a form was saved: on with the invoice if it was opened from there, else to the dashboard. */
  async backFromForm(toInvoice: () => Promise<void>): Promise<void> {
    if (!this.screen.isShown()) return;
    if (!this.$serviceInvoicing.landingPageNav() && this.cameThrough(EDITOR)) return toInvoice();
    this.$serviceInvoicing.landingPageNav.set(false);
    await this.backToDashboard();
  }

  cameThrough(state: InvoicingState): boolean {
    return !!this.history.earlier(state);
  }

  /** A business without customers starts with the form for its first. */
  async openCustomers({ landingPageNav }: { landingPageNav: boolean }): Promise<void> {
    const customers = await this.busy(answerOf(this.$serviceInvoicing.getCustomerList()));
    if (!customers || !this.screen.isShown()) return;
    this.$serviceInvoicing.landingPageNav.set(landingPageNav);
    this.$serviceInvoicing.getInvoiceData().customerInForm.set(NO_CUSTOMER);
    this.open(customers.length ? 'app.invoicing-customerList' : 'app.invoicing-updateCustomer');
  }
}
