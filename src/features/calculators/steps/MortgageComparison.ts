import { Component, inject } from '@angular/core';
import { Editable } from '@core/forms';
import { MortgageController } from '../controllers/MortgageController';
import { INPUTS } from '../directives/pieces';
import { ZqMButtonBar } from '../directives/zqMButtonBar';
import { ZqMMortgagePaymentForm } from '../directives/zqMMortgagePaymentForm';
import { ZqMMortgageResultList } from '../directives/zqMMortgageResultList';
import { MortgageFormData, mortgageForm } from '../services/mortgageForm';

/** Three mortgages, one on view at a time: as its form, or as its result once it is calculated. */
@Component({
  selector: 'nuv-mortgage-comparison',
  templateUrl: '../html/mortgage-comparison.html',
  imports: [INPUTS, ZqMButtonBar, ZqMMortgagePaymentForm, ZqMMortgageResultList],
})
export class MortgageComparison {
  readonly mortgage = inject(MortgageController);

  /**
   * Callable to read and with a set to write. Both call getScenario anew; taking its data once
   * here would tie the form to the first scenario.
   */
  private readonly selectedData: Editable<MortgageFormData> = Object.assign(() => this.mortgage.getScenario().data(), {
    set: (data: MortgageFormData) => this.mortgage.getScenario().data.set(data),
  });
  readonly form = mortgageForm(this.selectedData);
}
