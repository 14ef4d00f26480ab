/*
 * Describes the entries of the RRIF form and fills in the first ones from the settings. Ages,
 * dollars and years are cut to whole numbers, while the return keeps its decimals.
 */
import { Properties } from '@common/properties';

export type RrifQuestion = 'minPayment' | 'specificPayment' | 'specificPeriod';

export interface RrifFormData {
  calcType: RrifQuestion;
  hasRRIF: boolean;
  currentAge?: number;
  rrifStartAge?: number;
  currentBalance?: number;
  /** Percent. */
  rateofReturn?: number;
  annualPayment?: number;
  yearsToDraw?: number;
}

/** The entries that a visit starts with. An age, a balance or a return of 0 is no suggestion. */
export function rrifDefaults(settings: Properties): RrifFormData {
  // Cuts toward zero, so 71.9 becomes 71, and turns NaN into undefined so that it never lands in a
  // field. The annual payment and the years use the result as it is, so a 0 stays there.
  const whole = (key: string) => {
    const value = Math.trunc(settings.getNumber(key));
    return Number.isNaN(value) ? undefined : value;
  };
  return {
    calcType: 'minPayment',
    hasRRIF: true,
    currentAge: whole('RrifCurrentAgeDefault.Number') || undefined,
    currentBalance: whole('RrifCurrentBalanceDefault.Dollar') || undefined,
    rateofReturn: settings.getNumber('RrifRateofReturnDefault.Percentage') || undefined,
    annualPayment: whole('RrifAnnualPaymentDefault.Dollar'),
    yearsToDraw: whole('rrifYearsinRetirement.Number'),
  };
}
