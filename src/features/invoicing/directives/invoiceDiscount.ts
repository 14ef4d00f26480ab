/*
 * Edits the discount directly in the working invoice and keeps no copy of the value. The form
 * reads and writes through a small adapter, and the total and the problem shown are computed from
 * the same invoice. Showing or hiding the row and changing the mode both clear the value.
 */
import { Component, computed, inject, model } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { Choice, FORM, editing } from '@core/forms';
import { discountProblem, discountText } from '../rules/discount';
import { ServiceInvoicing } from '../services/serviceInvoicing';
import { invoicingTexts } from '../services/texts';

/** The editor's discount: the row that adds one, or the row in which it is typed. */
@Component({
  selector: 'nuv-invoice-discount',
  templateUrl: './html/invoice-discount.html',
  styleUrl: './html/invoice-discount.css',
  imports: [FORM, NuvIcon],
})
export class InvoiceDiscount {
  private readonly working = inject(ServiceInvoicing).getInvoiceData();
  /**
   * Gives editing something to read and to set, as a signal would, while each write goes through
   * setDiscount.
   */
  private readonly entry = Object.assign(() => ({ discountValue: this.working.discountValue() }), {
    set: ({ discountValue }: { discountValue: number | null }) => this.working.setDiscount(discountValue),
  });

  readonly enableDiscount = model.required<boolean>();

  readonly texts = invoicingTexts();
  readonly spoken = spoken;
  readonly modes: readonly Choice<boolean>[] = [
    { label: '$', value: false },
    { label: '%', value: true },
  ];

  readonly discount = computed(() => this.working.invoice().restInvoiceDiscount);
  readonly form = editing(this.entry, { discountValue: [] });
  readonly problems = computed(() => {
    const key = discountProblem(this.working.discountValue(), this.discount().percentage, this.texts);
    return key ? [{ field: 'discountValue', message: this.texts.get(key) }] : [];
  });
  readonly total = computed(() => discountText(this.working.invoiceSummary().discountTotal));

  changeDiscount(): void {
    this.enableDiscount.update((isShown) => !isShown);
    // Opening the row selects percentage mode, and closing it goes back to an amount.
    this.togglePercentageDiscount(this.enableDiscount());
  }

  togglePercentageDiscount(percentage: boolean): void {
    // The number is dropped with the mode, so $10 does not turn into 10%.
    this.working.setDiscount(null, percentage);
  }
}
