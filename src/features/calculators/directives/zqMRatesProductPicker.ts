import { Component, computed, input } from '@angular/core';
import { RatesGroup } from '../services/RatesGroup';
import { productGroups } from '../services/productGroups';
import { CalculatorField } from './calculatorField';
import { ZqMModalSelect } from './zqMModalSelect';

/** A field for one product of the rates feed: a mortgage, or a currency. */
@Component({
  selector: 'zq-m-rates-product-picker',
  template: `<zq-m-modal-select
    [field]="field()"
    [labelKey]="labelKey()"
    [data]="products()"
    [loading]="loading() && !products()"
  />`,
  imports: [ZqMModalSelect],
})
export class ZqMRatesProductPicker extends CalculatorField {
  readonly rateGroups = input.required<readonly RatesGroup[] | undefined>();
  readonly loading = input(false);

  readonly products = computed(() => {
    const groups = this.rateGroups();
    // Without a product there is nothing to open.
    return groups?.some(({ products }) => products.length) ? productGroups(groups) : undefined;
  });
}
