import { Component, computed, signal } from '@angular/core';
import { originOf } from '@common/asItCame';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { ZqMToggle } from '@core/forms';
import { taxText } from '../rules/taxRules';
import { BusinessTax, LineTax } from '../services/records';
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
  /**
   * With the rates of the day on which they were chosen. It may hold a tax that the business has deleted since: that one
   * has no switch, and still counts.
   */
  readonly selectedTax = signal(this.lineItem().lineItemTaxes);
  readonly disableOthers = computed(() => this.selectedTax().length >= this.texts.getNumber('businessTaxMax'));

  readonly applyTax = oneAtATime(() => {
    this.lineItem.update((form) => ({ ...form, lineItemTaxes: this.selectedTax() }));
    return this.moves.backTo('app.invoicing-addLineItem');
  });

  constructor() {
    super('AddTaxLineItemController - Add/Remove Tax To Line Item', 'addTaxLineItem');
  }

  chosenAs(tax: BusinessTax): LineTax | undefined {
    return this.selectedTax().find(({ taxId }) => taxId === tax.taxId);
  }

  toggleTax(tax: BusinessTax, isOn: boolean): void {
    const others = this.selectedTax().filter(({ taxId }) => taxId !== tax.taxId);
    this.selectedTax.set(isOn ? [...others, asLineTax(tax)] : others);
  }

  /** Only choosing a tax turns this switch off. */
  chooseNoTax(toggle: ZqMToggle): void {
    this.selectedTax.set([]);
    toggle.writeValue(true);
  }

  protected override setUp(): void {
    this.selectedTax.set(this.lineItem().lineItemTaxes);
    void this.taxListData.load();
  }
}

function asLineTax(tax: BusinessTax): LineTax {
  const { taxId, amount, name } = tax;
  return { ...originOf(tax), taxId, amount, name };
}
