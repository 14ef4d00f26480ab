/*
 * Compares tax-free with taxable savings on the basis of one form, which asks for the range of
 * income besides the usual savings fields. The data is wrapped into a request, validated, and
 * calculated only if it passes. Validation may also leave warnings on the request; they do not
 * stop the calculation and are published along with its result.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { CalculatorDataService } from '../services/CalculatorDataService';
import { CalculatorTFSAService, TfsaRequest } from '../services/CalculatorTFSAService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { CalculatorMessage, CalculatorOption } from '../services/calculatorRequest';
import { contributionFrequencies, optionsOf } from '../services/options';
import { SavingsFormData } from '../services/savingsForm';
import { TfsaResult } from '../services/tfsaComparison';
import { Calculator } from './Calculator';

/**
 * Optional like the rest of the data, since the form starts out as an empty object.
 */
interface TfsaFormData extends SavingsFormData {
  yourIncomeRate?: CalculatorOption;
}

/**
 * The upper end of the range of years on offer, which starts at 1.
 */
const MOST_YEARS = 100;
/** The marginal tax rate of each range of income, in percent. */
const TAX_RATES = {
  'yourIncomeRangeOption1.Text': 22.5,
  'yourIncomeRangeOption2.Text': 33,
  'yourIncomeRangeOption3.Text': 39,
  'yourIncomeRangeOption4.Text': 43.5,
};

/** The same savings in a tax-free and in a taxable account. */
@Component({ selector: 'nuv-tfsa', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class TFSAController extends Calculator {
  private readonly CalculatorTFSAService = this.prepared(inject(CalculatorTFSAService));

  readonly frequencies = contributionFrequencies(this.TextProperties);
  readonly years = inject(CalculatorDataService).getYearRange(1, MOST_YEARS);
  /**
   * Each option goes by its text key and carries its rate as the value, so the range picked for 33
   * later arrives in the request as `yourIncomeRate: { value: 33 }`.
   */
  readonly incomeRanges = optionsOf(this.TextProperties, TAX_RATES);

  readonly formData = signal<TfsaFormData>({});
  readonly warnings = signal<readonly CalculatorMessage[]>([]);
  readonly result = signal<TfsaResult | undefined>(undefined);

  calculate(form: CalculatorForm): void {
    // Emptied first, because the early return below would otherwise leave the warnings of an
    // earlier calculation standing.
    this.warnings.set([]);
    const request = this.CalculatorTFSAService.validateTfsa(requestOf(this.formData()));
    if (!this.passes(form, request)) return;

    // `warAry` may be absent, which counts as no warnings.
    this.warnings.set(request.warAry ?? []);
    this.result.set(this.CalculatorTFSAService.calculateTfsa(request));
    this.goOnTo('app.taxFreeSavingsAccount.results');
  }

  edit(): void {
    this.moves.goBackTo('app.taxFreeSavingsAccount.step1');
  }
}

/**
 * Every value gets an object of its own, and the options are reduced to their values. With an
 * untouched form all six wrappers are there but hold undefined.
 */
function requestOf(data: TfsaFormData): TfsaRequest {
  return {
    startBalance: { value: data.startBalance },
    contributionAmount: { value: data.contributionAmount },
    contributionFrequency: { value: data.contributionFrequency?.value },
    yearstoContribute: { value: data.yearstoContribute?.value },
    annualRateofReturn: { value: data.annualRateofReturn },
    yourIncomeRate: { value: data.yourIncomeRate?.value },
  };
}
