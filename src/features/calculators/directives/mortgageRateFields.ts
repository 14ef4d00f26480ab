import { Component, inject, input } from '@angular/core';
import { NuvListState } from '@core/directives/nuvListState';
import { MortgageController } from '../controllers/MortgageController';
import { IN_THE_FORM } from './calculatorField';
import { INPUTS } from './pieces';
import { ZqMRatesProductPicker } from './zqMRatesProductPicker';

/** A product of the credit union, or the member's own rate with its term. It stands within a mortgage's form. */
@Component({
  selector: 'nuv-mortgage-rate-fields',
  templateUrl: './html/mortgage-rate-fields.html',
  host: { class: 'stack' },
  viewProviders: [IN_THE_FORM],
  imports: [INPUTS, NuvListState, ZqMRatesProductPicker],
})
export class MortgageRateFields {
  readonly mortgage = inject(MortgageController);

  readonly customRate = input.required<boolean | undefined>();
}
