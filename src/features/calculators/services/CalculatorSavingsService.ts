/*
 * Validates a savings request and projects its balance. Validation writes its findings into the
 * request itself, using the texts and limits held by the base class, which must be set first. The
 * calculation reads no errors and checks nothing, so callers validate before they calculate.
 */
import { Injectable } from '@angular/core';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, InputValue } from './calculatorRequest';
import { isNumerical } from './numericTests';
import { SavingsResult, projectSavings } from './savingsProjection';

export interface SavingsRequest {
  startBalance: InputValue;
  contributionAmount: InputValue;
  /** Contributions a year. */
  contributionFrequency: InputValue;
  yearstoContribute: InputValue;
  /** Percent a year. */
  annualRateofReturn: InputValue;
  errAry?: CalculatorMessage[];
  /** Always empty: this calculator warns of nothing. */
  warAry?: CalculatorMessage[];
}

/** What a savings account holds after years of regular contributions. */
@Injectable({ providedIn: 'root' })
export class CalculatorSavingsService extends CalculatorEngine {
  /**
   * Errors follow the order of the checks, and one failure does not stop the others.
   */
  validateSavings(params: SavingsRequest): SavingsRequest {
    const errors: CalculatorMessage[] = [];
    const refuse = (field: keyof SavingsRequest, messageKey: string) =>
      errors.push({ field, message: this.texts.get(messageKey) });

    if (!this.isWithin(params.startBalance, 'startBalanceMin.number', 'startBalanceMax.number'))
      refuse('startBalance', 'startBalance.Error');
    if (!this.isWithin(params.contributionAmount, 'contributionAmountMin.number', 'contributionAmountMax.number'))
      refuse('contributionAmount', 'contributionAmount.Error');
    // Frequency and years have no range check, only that they are numerical.
    if (!isNumerical(params.contributionFrequency)) refuse('contributionFrequency', 'contributionFrequency.Error');
    // The text keys are spelled differently from the field names here and for the rate, so they
    // cannot be derived from them.
    if (!isNumerical(params.yearstoContribute)) refuse('yearstoContribute', 'yearsTocontribution.Error');
    if (!this.isWithin(params.annualRateofReturn, 'InterestRateMin.Percentage', 'InterestRateMax.Percentage'))
      refuse('annualRateofReturn', 'annualRateOfReturn.Error');

    // The caller's own object is changed and returned, and lists from an earlier validation are
    // replaced.
    return Object.assign(params, { errAry: errors, warAry: [] });
  }

  calculateSavings(params: SavingsRequest): SavingsResult {
    const [startBalance, contribution] = [params.startBalance, params.contributionAmount].map(Number);
    // Fractions of a contribution or of a year are dropped: 8.9 years count as 8.
    const frequency = Math.trunc(Number(params.contributionFrequency));
    const years = Math.trunc(Number(params.yearstoContribute));
    // The projection takes the rate as a fraction, so 3 percent is passed as 0.03.
    return projectSavings(startBalance, contribution, frequency, years, Number(params.annualRateofReturn) / 100);
  }
}
