import { Component, computed, signal } from '@angular/core';
import { originOf } from '@common/asItCame';
import { loadable } from '@common/loadable';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { ZqMToggle } from '@core/forms';
import { NuvBar } from '@core/services/appBar';
import { taxText } from '../rules/taxRules';
import { BusinessTax } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** The member chooses which of the business's taxes apply to a line. */
@Component({
  selector: 'nuv-add-tax-line-item',
  templateUrl: '../html/addTaxToLineItem.html',
  imports: [NuvBar, NuvIcon, NuvListState, ZqMToggle],
})
export class AddTaxLineItemController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-addLineItem';
  private readonly lineItem = this.$serviceInvoicing.getInvoiceData().lineItem;

  readonly taxText = taxText;
  readonly taxListData = loadable(() => this.$serviceInvoicing.getTaxList());
  /** It may hold a tax that the business has deleted since: that one has no switch, and still counts. */
  readonly selectedTax = signal(this.lineItem().lineItemTaxes);
  readonly disableOthers = computed(() => this.selectedTax().length >= this.texts.getNumber('businessTaxMax'));

  constructor() {
    super('AddTaxLineItemController - Add/Remove Tax To Line Item', 'addTaxLineItem');
  }

  isChosen(tax: BusinessTax): boolean {
    return this.selectedTax().some(({ taxId }) => taxId === tax.taxId);
  }

  toggleTax(tax: BusinessTax, isOn: boolean): void {
    const { taxId, amount, name } = tax;
    const others = this.selectedTax().filter((other) => other.taxId !== taxId);
    this.selectedTax.set(isOn ? [...others, { ...originOf(tax), taxId, amount, name }] : others);
  }

  /** Only choosing a tax turns this switch off. */
  chooseNoTax(toggle: ZqMToggle): void {
    this.selectedTax.set([]);
    toggle.writeValue(true);
  }

  applyTax(): void {
    this.lineItem.update((form) => ({ ...form, lineItemTaxes: this.selectedTax() }));
    void this.moves.backTo('app.invoicing-addLineItem');
  }

  protected override setUp(): void {
    this.selectedTax.set(this.lineItem().lineItemTaxes);
    void this.taxListData.load();
  }
}
