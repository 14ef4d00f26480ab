import { WritableSignal, signal } from '@angular/core';
import { CalculatorMessage } from './calculatorRequest';
import { MortgageFormData } from './mortgageForm';
import { PaymentResult } from './mortgageRequest';
import { Refusals } from './refusals';

/** A scenario's figures, with the entries that they follow from. */
export type ScenarioResult = PaymentResult & MortgageFormData;

/** One of the mortgages that the member compares. */
export class MortgageScenario {
  /** Missing while the scenario is being edited. */
  readonly result = signal<ScenarioResult | undefined>(undefined);
  readonly errors = new Refusals();
  readonly warnings = signal<readonly CalculatorMessage[]>([]);

  constructor(readonly data: WritableSignal<MortgageFormData>) {}
}
