import { CalculatorOption } from './calculatorRequest';
import { filled } from './filled';

/** Regular savings, as the savings and the TFSA calculator ask for them. */
export interface SavingsFormData {
  startBalance?: number;
  contributionAmount?: number;
  contributionFrequency?: CalculatorOption;
  yearstoContribute?: CalculatorOption;
  /** Percent. */
  annualRateofReturn?: number;
}

export const SAVINGS_FIELDS = {
  startBalance: [filled],
  contributionAmount: [filled],
  contributionFrequency: [filled],
  yearstoContribute: [filled],
  annualRateofReturn: [filled],
};
