/*
 * Edits the line that the working invoice holds for the form, and on saving writes it into the
 * invoice as a new line or over an existing one. The form works directly on that shared line, so
 * what was typed is still there after a visit to the screen that chooses taxes. That screen
 * replaces only the line's taxes. Both ways of saving build their entry in the same method and
 * then return to the editor.
 */
import { Component, computed } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { FORM, editing, problems, sectionOf } from '@core/forms';
import { LINE_ITEM_MESSAGES, lineItemRules } from '../rules/lineItemRules';
import { LineEntry } from '../rules/sums';
import { taxText } from '../rules/taxRules';
import { InvoicingScreen } from './InvoicingScreen';

/** The member enters a new line of the invoice, or changes one. */
@Component({
  selector: 'nuv-add-line-item',
  templateUrl: '../html/addLineItem.html',
  imports: [FORM, NuvBar, NuvIcon],
})
export class AddLineItemController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-create';
  private readonly working = this.$serviceInvoicing.getInvoiceData();
  /**
   * Read once, as the screen is created: -1 means a new line, and another value is the place that
   * updateLineItem writes to.
   */
  private readonly lineItemIndex = this.working.lineItem().lineItemIndex;

  readonly taxText = taxText;
  readonly isNew = this.lineItemIndex === -1;
  readonly taxes = computed(() => this.working.lineItem().lineItemTaxes);
  /**
   * With a maximum of 2, one chosen tax gives true and two give false.
   */
  readonly takesMoreTaxes = computed(() => this.taxes().length < this.texts.getNumber('businessTaxMax'));

  readonly form = editing(sectionOf(this.working.lineItem, 'lineItemData'), lineItemRules(this.texts));
  private readonly unmet = problems(this.form, LINE_ITEM_MESSAGES, { once: 'changed' });
  /** A quantity that is only begun holds the button back, and is not marked. */
  readonly problems = computed(() => this.unmet().filter(({ message }) => message));

  readonly addLineItem = oneAtATime(() => {
    this.working.addLineItems(this.entry());
    return this.moves.backToEditor(this.working.invoice().invoiceId);
  });

  readonly updateLineItem = oneAtATime(() => {
    this.working.updateLineItem(this.lineItemIndex, this.entry());
    return this.moves.backToEditor();
  });

  constructor() {
    super('AddLineItemController - Add Line Item', 'AddLineItem');
  }

  addTaxLineItem(): void {
    this.moves.open('app.invoicing-addTaxToLineItem');
  }

  /** What was typed before a visit to the taxes says again what is wrong with it. */
  protected override setUp(): void {
    // Fields still empty stay unmarked, so a line just begun shows no complaints.
    for (const field of Object.values(this.form.controls)) if (field.value !== '') field.markAsDirty();
  }

  private entry(): LineEntry {
    const { description, quantityOrHours, priceRate } = this.form.record();
    // Typed text becomes numbers here, "2.5" turning into 2.5. Each tax is copied, so the entry
    // does not share its tax objects with the form.
    return {
      description,
      quantityOrHours: Number(quantityOrHours),
      priceRate: Number(priceRate),
      businessTaxList: this.taxes().map((tax) => ({ ...tax })),
    };
  }
}
