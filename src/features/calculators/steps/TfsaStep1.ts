/*
 * Offers the shared savings inputs plus an income rate, on the TFSA controller's form data.
 */
import { Component, inject } from '@angular/core';
import { editing } from '@core/forms';
import { TFSAController } from '../controllers/TFSAController';
import { INPUTS } from '../directives/pieces';
import { SavingsFields } from '../directives/savingsFields';
import { ZqMCalcWarnings } from '../directives/zqMCalcWarnings';
import { filled } from '../services/filled';
import { SAVINGS_FIELDS } from '../services/savingsForm';

@Component({
  selector: 'nuv-tfsa-step1',
  templateUrl: '../html/tfsa-step1.html',
  imports: [INPUTS, SavingsFields, ZqMCalcWarnings],
})
export class TfsaStep1 {
  readonly tfsa = inject(TFSAController);

  /**
   * The spread makes a new object, so the added field does not reach SAVINGS_FIELDS and the
   * savings step.
   */
  readonly form = editing(this.tfsa.formData, { ...SAVINGS_FIELDS, yourIncomeRate: [filled] });
}
