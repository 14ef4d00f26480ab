/*
 * Collects the filters for the invoice list and hands them over only when the member saves. The
 * status, the range and the form's fields end up in one choices signal, while the range signal
 * remembers which range was picked. Saving gives the choices to the invoicing service, from which
 * ViewInvoiceListController reads them.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvRadioList } from '@core/directives/nuvRadioList';
import { Choice, FORM, editing } from '@core/forms';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { Screen } from '@navigation/screen';
import { InvoiceFilters, Months, STATUSES } from '../rules/invoiceFilters';
import { InvoicingScreen } from './InvoicingScreen';

type Range = 'all' | Months | 'custom';

const RANGES = [
  ['all', 'dateRangeAll'],
  ['1', 'dateRangeOneMonth'],
  ['3', 'dateRangeThreeMonth'],
  ['6', 'dateRangeSixMonth'],
  ['12', 'dateRangeTwelveMonth'],
  ['custom', 'dateRangeCustom'],
] as const;

/** The member narrows the invoice list: by customer on the search screen, by status on the filter screen. */
@Component({
  selector: 'nuv-search-invoices',
  templateUrl: '../html/searchInvoices.html',
  styleUrl: '../html/searchInvoices.css',
  imports: [FORM, NuvBar, NuvRadioList, ZqMDatePicker],
})
export class SearchInvoicesController extends InvoicingScreen {
  readonly choices = signal<InvoiceFilters>({});
  /**
   * Two routes share this class, and the name of the current state tells them apart.
   */
  readonly isSearch = inject(Screen).state.name === 'app.invoicing-searchInvoices';
  readonly statuses = this.labelled<string | undefined>(STATUSES);
  readonly ranges = this.labelled<Range>(RANGES);
  readonly range = signal<Range | null>(null);
  readonly form = editing(this.choices, { customerName: [], startDate: [], endDate: [] });

  constructor() {
    super('FilterInvoicesController - Filter Invoices', 'FilterInvoicesController');
  }

  setStatus(status: string | undefined): void {
    this.choices.update((choices) => ({ ...choices, status }));
  }

  /** The last choice counts: nothing of the one before stays. */
  setDateRange(range: Range): void {
    // Takes out the months and both dates together. Picking '3' after a custom range thus leaves
    // the customer name, the status and setMonths '3', with no dates beside it.
    const { setMonths, startDate, endDate, ...others } = this.choices();
    this.range.set(range);
    // Neither 'all' nor 'custom' stores any months, so only the range signal shows which of the
    // two was picked.
    this.choices.set(range === 'all' || range === 'custom' ? others : { ...others, setMonths: range });
  }

  saveFilters(): void {
    const choices = this.choices();
    // With no choice made an empty object is stored. It has no active flag, so the list does not
    // count as filtered.
    this.$serviceInvoicing.setFilters(Object.keys(choices).length ? { ...choices, active: true } : {});
    void this.moves.backTo('app.invoicing-viewInvoiceList');
  }

  private labelled<T>(options: readonly (readonly [value: T, key: string])[]): Choice<T>[] {
    return options.map(([value, key]) => ({ value, label: this.texts.get(key) }));
  }
}
