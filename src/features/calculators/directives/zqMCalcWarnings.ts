import { Directive, effect, inject, input, untracked } from '@angular/core';
import { CalculatorForm, CalculatorUIService } from '../services/CalculatorUIService';
import { CalculatorMessage } from '../services/calculatorRequest';

/** Marks on a form the fields that the last calculation warned of, also where the member comes back to a kept step. */
@Directive({ selector: 'form[zqMCalcWarnings]' })
export class ZqMCalcWarnings {
  private readonly CalculatorUIService = inject(CalculatorUIService);

  readonly formGroup = input.required<CalculatorForm>();
  readonly zqMCalcWarnings = input.required<readonly CalculatorMessage[]>();

  constructor() {
    effect(() => {
      const [form, warnings] = [this.formGroup(), this.zqMCalcWarnings()];
      untracked(() => {
        form.warningMarks.clear();
        this.CalculatorUIService.setWarning(form, warnings);
        if (warnings.length) form.markAsPristine();
      });
    });
  }
}
