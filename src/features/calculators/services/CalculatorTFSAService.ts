/*
 * Validates the inputs of a tax-free savings comparison and runs it. Each input is a record, and
 * validation sets marks on it as well as filling the request's two lists. Texts and limits come
 * from the base class and must be set before validating. The calculation converts the raw values
 * and leaves the arithmetic to the comparison functions, without looking at marks or errors.
 */
import { Injectable } from '@angular/core';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, FieldRecord } from './calculatorRequest';
import { isNumerical } from './numericTests';
import {
  TfsaResult,
  compareAccounts,
  getInterestRatePerPeriod,
  getInterestonPeriod,
  getNumberOfContribution,
  getTaxOnYear,
  getcurrentInterestonYear,
} from './tfsaComparison';

/** A mark that one of the three choices already carries is not read. */
export interface TfsaRequest {
  startBalance: FieldRecord;
  contributionAmount: FieldRecord;
  /** Contributions a year. */
  contributionFrequency: FieldRecord;
  yearstoContribute: FieldRecord;
  /** Percent a year. */
  annualRateofReturn: FieldRecord;
  /** The marginal tax rate, in percent. */
  yourIncomeRate: FieldRecord;
  errAry?: CalculatorMessage[];
  warAry?: CalculatorMessage[];
}

/** Compares a tax-free savings account with a taxable one. */
@Injectable({ providedIn: 'root' })
export class CalculatorTFSAService extends CalculatorEngine {
  /**
   * These functions are exposed as they are, so callers can use the single steps through the
   * service.
   */
  readonly getInterestRatePerPeriod = getInterestRatePerPeriod;
  readonly getNumberOfContribution = getNumberOfContribution;
  readonly getInterestonPeriod = getInterestonPeriod;
  readonly getcurrentInterestonYear = getcurrentInterestonYear;
  readonly getTaxOnYear = getTaxOnYear;

  /** An error marks its input through `hasError` and names no field. */
  validateTfsa(params: TfsaRequest): TfsaRequest {
    const { startBalance, contributionAmount, annualRateofReturn } = params;
    const { contributionFrequency, yearstoContribute, yourIncomeRate } = params;
    const errors: CalculatorMessage[] = [];
    // The mark and the message are set together, so each new error can be traced to its input even
    // though it names no field.
    const refuse = (input: FieldRecord, messageKey: string) => {
      input.hasError = true;
      errors.push({ message: this.texts.get(messageKey) });
    };
    // An input already marked is refused even when its value is in range, so a problem found by
    // the form is not lost.
    const isFine = (input: FieldRecord, minKey: string, maxKey: string) =>
      !input.hasError && this.isWithin(input.value, minKey, maxKey);

    if (!isFine(startBalance, 'startBalanceMin.number', 'startBalanceMax.number'))
      refuse(startBalance, 'startBalance.Error');
    if (!isFine(contributionAmount, 'contributionAmountMin.number', 'contributionAmountMax.number'))
      refuse(contributionAmount, 'contributionAmount.Error');
    // Only the value counts for the choices. A mark from an earlier attempt would otherwise keep
    // refusing a choice that has since been made.
    if (!isNumerical(contributionFrequency.value)) refuse(contributionFrequency, 'contributionFrequency.Error');
    if (!isNumerical(yearstoContribute.value)) refuse(yearstoContribute, 'yearsTocontribution.Error');
    if (!isFine(annualRateofReturn, 'InterestRateMin.Percentage', 'InterestRateMax.Percentage'))
      refuse(annualRateofReturn, 'annualRateOfReturn.Error');
    // The rate may arrive as text, so it is parsed first: '43.5' becomes 43.5, and an empty choice
    // becomes NaN. `calculateTfsa` parses it the same way.
    if (!isNumerical(parseFloat(String(yourIncomeRate.value)))) refuse(yourIncomeRate, 'yourIncomeRange.Error');

    // Warnings are worked out even when there are errors. The request passed in is changed and
    // returned.
    return Object.assign(params, { errAry: errors, warAry: this.warningsOf(params) });
  }

  calculateTfsa(params: TfsaRequest): TfsaResult {
    // Both rates are handed over in percent, not as fractions. Frequency and years lose any
    // fraction.
    return compareAccounts({
      startBalance: Number(params.startBalance.value),
      contribution: Number(params.contributionAmount.value),
      contributionsPerYear: Math.trunc(Number(params.contributionFrequency.value)),
      years: Math.trunc(Number(params.yearstoContribute.value)),
      rateOfReturn: Number(params.annualRateofReturn.value),
      taxRate: parseFloat(String(params.yourIncomeRate.value)),
    });
  }

  /**
   * Besides returning the list, this marks the two inputs whose product is too high.
   */
  private warningsOf({ contributionAmount, contributionFrequency }: TfsaRequest): CalculatorMessage[] {
    const yearly = Number(contributionFrequency.value) * Number(contributionAmount.value);
    // The negated comparison also covers NaN, so an amount or frequency that is no number gives no
    // warning. A sum equal to the limit gives none either.
    if (!(yearly > this.limit('tfsaContributionAmountMax.number'))) return [];
    contributionAmount.hasWarning = true;
    contributionFrequency.hasWarning = true;
    return [{ field: 'contributionAmount', message: this.texts.get('contributionAmount.Warning') }];
  }
}
