/*
 * Loads all vendors when the screen is entered and narrows them in memory, by a search term or by
 * a category, so neither typing nor choosing a category sends a request for vendors. The mode, the
 * term and the category are signals from which the shown list is computed. Choosing a vendor then
 * asks for the member's memberships, and their number decides which screen comes next.
 */
import { Component, ErrorHandler, computed, inject, linkedSignal, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { loadable } from '@common/loadable';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { Choice, FORM, Problem, editing } from '@core/forms';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { Category, Vendor } from '../services/billRecords';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { searchTerm, vendorsNamed, vendorsOf } from '../services/vendorSearch';

type AddType = 'search' | 'browse';

/** The first step to a new payee: the member finds the vendor, by its name or in its category. */
@Component({
  selector: 'nuv-add-payee',
  templateUrl: '../html/add-payee.html',
  imports: [FORM, NuvBar, NuvIcon, NuvLeftOut, NuvListState, NuvSpinner, RichText, ZqMErrorBox],
})
export class AddPayeeController implements ScreenLifecycle {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly $state = inject(StateService);
  private readonly errorHandler = inject(ErrorHandler);

  readonly texts = resolved<Properties>('TextProperties');
  readonly addTypes: Choice<AddType>[] = [
    { value: 'search', label: this.texts.get('addPayee.searchButton.label') },
    { value: 'browse', label: this.texts.get('addPayee.browseButton.label') },
  ];

  readonly addType = signal<AddType>('search');
  readonly vendors = loadable(() => this.$serviceBillPayment.getVendors());
  readonly categories = loadable(() => this.$serviceBillPayment.getCategories());
  /** The category whose vendors are shown. */
  readonly category = signal<Category | undefined>(undefined);

  readonly form = editing(signal({ vendorSearchPattern: '' }), { vendorSearchPattern: [] });
  private readonly term = computed(() => searchTerm(this.form.record().vendorSearchPattern));

  /** What the last submit found wrong. It stands until the term changes. */
  readonly complaint = linkedSignal({ source: this.term, computation: (): string | undefined => undefined });
  /**
   * A failed load of the vendors outranks the complaint about the term, because no search can
   * succeed without them. At most one problem is shown at a time.
   */
  readonly errors = computed((): Problem[] => {
    const message = this.vendors.failed() ? this.texts.get('SearchError.Label') : this.complaint();
    return message ? [{ message }] : [];
  });

  /**
   * Without a term or a category the list is empty rather than complete, so the member doesn't
   * face every vendor at once. Vendors that haven't loaded count as none.
   */
  readonly shownVendors = computed(() => {
    const [all, term, category] = [this.vendors.value() ?? [], this.term(), this.category()];
    if (this.addType() === 'search') return term ? vendorsNamed(all, term) : [];
    return category ? vendorsOf(all, category) : [];
  });

  readonly chooseVendor = oneAtATime(async (vendor: Vendor) => {
    // Without an answer there is no membership to add the payee to, just as without accounts.
    const memberships = await this.$serviceBillPayment.getAccounts().catch(() => []);
    // With two or more groups the member has to choose, so all of them go along. With exactly one,
    // its membership is passed directly and the choice is skipped.
    if (memberships.length > 1) {
      this.$state.go('app.payBills.managePayee.addPayeeMembers', { vendor, memberships });
    } else if (memberships.length === 1) {
      this.$state.go('app.payBills.managePayee.addPayeeAccount', { vendor, membership: memberships[0].membership });
    } else {
      this.errorHandler.handleError('ERR-PB-002 :: Error fetchinig membership information');
    }
  });
  readonly showLoading = computed(() => this.vendors.loading() || this.chooseVendor.running());

  constructor() {
    // While a category is open, going back only closes it and returns to the categories; the
    // second function says when that applies.
    onBack(
      () => this.category.set(undefined),
      () => this.category() !== undefined,
    );
  }

  onEnter(): void {
    void this.vendors.load();
  }

  chooseAddType(addType: AddType): void {
    this.addType.set(addType);
    // Browsing needs the categories as well, which are first requested here. The vendors were
    // already requested on entry.
    if (addType === 'browse') return void this.categories.load();
    this.complaint.set(undefined);
    this.category.set(undefined);
    void this.vendors.load();
  }

  search(): void {
    // While the vendors are loading the shown list is empty for every term, so a complaint at that
    // moment would wrongly report no results.
    if (!this.vendors.loading()) this.complaint.set(this.complaintAbout(this.term()));
  }

  private complaintAbout(term?: string): string | undefined {
    if (!term && this.form.dirty) return this.texts.get('Errors.search.minMaxLength');
    if (this.shownVendors().length) return undefined;
    // The replacement is a function so that a term such as "$&" is inserted as typed and not read
    // as a replacement pattern. Escaping keeps the member's input from becoming markup in the
    // message.
    return this.texts.get('Errors.search.noResults')?.replace('{0}', () => escapeMarkup(term));
  }
}
