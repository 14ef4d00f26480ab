/*
 * Checks a retirement form one field at a time and hands out the plan's calculation functions
 * unchanged. Each check reads the raw inputs as numbers, compares them with limits and with
 * related fields, and collects messages in two fresh lists. Limits and texts arrive as arguments,
 * so the service keeps no state and calls may come in any order. A field name that matches no case
 * gives two empty lists.
 */
import { Injectable } from '@angular/core';
import { Properties } from '@common/properties';
import { limitOf } from './calculatorEngine';
import { CalculatorMessage, InputValue } from './calculatorRequest';
import { isNumerical } from './numericTests';
import { calculate, generateDataTable } from './retirementPlan';

const FIELDS = {
  CURRENT_AGE: 'currentAge',
  RETIREMENT_AGE: 'retirementAge',
  RETIREMENT_YEARS: 'retirementYears',
  REQUIRED_INCOME: 'requiredIncome',
  CURRENT_RETIREMENT_SAVINGS: 'currentRetirementSavings',
  ANNUAL_CONTRIBUTION: 'annualContribution',
  RATE_BEFORE_RETIREMENT: 'rateBeforeRetirement',
  RATE_AFTER_RETIREMENT: 'rateAfterRetirement',
  RATE_OF_INFLATION: 'rateOfInflation',
  ANNUAL_GOVERNMENT_PENSION: 'annualGovernmentPension',
  ANNUAL_COMPANY_PENSION: 'annualCompanyPension',
  ANNUAL_OTHER_INCOME: 'annualOtherIncome',
} as const;

export type RetirementField = (typeof FIELDS)[keyof typeof FIELDS];
/** Amounts are dollars, rates percent. */
export type RetirementForm = Partial<Record<RetirementField, InputValue>>;

export interface RetirementMessages {
  errors: CalculatorMessage[];
  warnings: CalculatorMessage[];
}

/** Plans a retirement. It holds no texts and settings: they come with each validation. */
@Injectable({ providedIn: 'root' })
export class CalculatorRetirementService {
  /**
   * These three hand the shared constant and functions to holders of the service, so that they
   * need no import of their own.
   */
  readonly FIELDS = FIELDS;
  readonly calculate = calculate;
  readonly generateDataTable = generateDataTable;

  /** What is wrong with one field, seen beside the others. */
  newValidateField(
    fieldName: string,
    data: RetirementForm,
    ControlProperties: Properties,
    TextProperties: Properties,
  ): RetirementMessages {
    const errors: CalculatorMessage[] = [];
    const warnings: CalculatorMessage[] = [];
    // Text is read up to the first character that cannot belong to a number, so "65 years" gives
    // 65. A missing, null or empty input gives NaN.
    const value = (field: RetirementField) => parseFloat(String(data[field]));
    const age = (field: RetirementField) => Math.trunc(value(field));
    const limit = (key: string) => limitOf(ControlProperties, key);
    const years = (key: string) => Math.trunc(limit(key));
    const refuse = (key = `${fieldName}.Error`) => errors.push({ field: fieldName, message: TextProperties.get(key) });
    // The bounds are written as negated comparisons because a comparison with NaN is false. The
    // default `max` of NaN therefore leaves the range open at the top. Both bounds are themselves
    // allowed.
    const isWithin = (field: RetirementField, min: number, max = NaN) =>
      isNumerical(value(field)) && !(value(field) < min) && !(value(field) > max);

    switch (fieldName) {
      case FIELDS.CURRENT_AGE:
        if (!isWithin(fieldName, years('currentAgeMin.Number'), years('currentAgeMax.Number'))) refuse();
        break;

      case FIELDS.RETIREMENT_AGE:
        if (!isNumerical(value(fieldName))) refuse();
        else if (age(fieldName) <= age(FIELDS.CURRENT_AGE)) {
          // Both ages lose their fraction first, so 64 and 64.9 count as equal and are refused.
          // With no current age the comparison is with NaN, and this branch is not taken.
          refuse('currentAgeLessThanRetirement.Error');
          // This entry carries no message, so the text is given once while the current age is
          // still reported as concerned.
          errors.push({ field: FIELDS.CURRENT_AGE });
        }
        break;

      case FIELDS.RETIREMENT_YEARS:
        // The minimum itself is refused here, unlike in `isWithin`. The sum below drops the
        // fraction of the retirement age but keeps that of the years: 65.9 and 20.5 count as 85.5.
        if (!isNumerical(value(fieldName)) || value(fieldName) <= years('retirementYearsMin.Number')) refuse();
        else if (age(FIELDS.RETIREMENT_AGE) + value(fieldName) > years('totalRetirementCalculateLimit.Number'))
          refuse('retirementAgeOverLimit.Error');
        break;

      case FIELDS.RATE_BEFORE_RETIREMENT:
      case FIELDS.RATE_AFTER_RETIREMENT:
      case FIELDS.RATE_OF_INFLATION:
        // The limit's key is built from the field name, so renaming a field means renaming its
        // limits too.
        if (!isWithin(fieldName, limit(`${fieldName}Min.Percentage`), limit(`${fieldName}Max.Percentage`))) refuse();
        break;

      case FIELDS.REQUIRED_INCOME:
      case FIELDS.CURRENT_RETIREMENT_SAVINGS:
      case FIELDS.ANNUAL_CONTRIBUTION:
      case FIELDS.ANNUAL_GOVERNMENT_PENSION:
      case FIELDS.ANNUAL_COMPANY_PENSION:
      case FIELDS.ANNUAL_OTHER_INCOME:
        // No maximum is passed, so amounts are bounded only from below. The warning is considered
        // only once the other income has passed this check.
        if (!isWithin(fieldName, limit(`${fieldName}Min.Number`))) refuse();
        else if (fieldName === FIELDS.ANNUAL_OTHER_INCOME && surpassesRequiredIncome(value)) {
          warnings.push(
            { field: FIELDS.REQUIRED_INCOME, message: TextProperties.get('contributionAmountOverLimit.Warning') },
            { field: FIELDS.ANNUAL_COMPANY_PENSION },
            { field: FIELDS.ANNUAL_GOVERNMENT_PENSION },
          );
        }
    }
    return { errors, warnings };
  }
}

/** Whether pensions and other income alone exceed what is required in the last year of retirement. */
function surpassesRequiredIncome(value: (field: RetirementField) => number): boolean {
  // The span runs from today to the end of retirement, so the required income grows with inflation
  // over all of it. From age 64, retiring at 65 for 1 year, it is 2 years: 10,000 at 10 percent
  // becomes 12,100, and incomes of 12,101 surpass it.
  const years = value('retirementAge') - value('currentAge') + value('retirementYears');
  const required = value('requiredIncome') * (1 + value('rateOfInflation') / 100) ** years;
  // If one of the inputs is NaN, the difference is NaN too and the answer is false, so an
  // incomplete form brings no warning.
  return required - (value('annualGovernmentPension') + value('annualCompanyPension') + value('annualOtherIncome')) < 0;
}
