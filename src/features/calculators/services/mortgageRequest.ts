import { RatesProduct } from './RatesProduct';
import { CalculatorMessage, CalculatorOption, InputValue } from './calculatorRequest';

/** The term of the member's own rate. */
export interface MortgageTerm extends CalculatorOption<string> {
  /** Months. */
  term: number;
  /** "fixed" or "variable". */
  type: string;
}

/** What the mortgage calculators have in common. Amounts are dollars, rates percent. */
export interface MortgageRequest {
  /** The member enters a rate and its term, in place of choosing a product. */
  customRate?: boolean;
  product?: Pick<RatesProduct, 'value' | 'rate' | 'rateType' | 'term'>;
  interestRate?: InputValue;
  mortgageTerm?: MortgageTerm;

  errAry?: CalculatorMessage[];
  warAry?: CalculatorMessage[];
}

/** A band of loan-to-value ratios, in percent, and the insurance premium in it. */
export interface InsuranceTier {
  min: number;
  max: number;
  /** Percent of the amount lent. */
  rate: number;
  mortgageAllowed?: boolean;
  insuranceRequired?: boolean;
}

export interface AffordabilityRequest extends MortgageRequest {
  annualIncome?: InputValue;
  downPayment?: InputValue;
  /** Years. */
  amortizationPeriod?: CalculatorOption;
  /** By month. */
  debtPayments?: InputValue;
  /** By year. */
  propertyTax?: InputValue;
  /** By month. */
  condominiumFee?: InputValue;
  /** By month. */
  heatingCost?: InputValue;
  insuranceRates: InsuranceTier[];
  result?: AffordabilityResult;
}

/** An amount is missing where one that it follows from is. */
export interface AffordabilityResult {
  actualMonthlyMortgageAmountOutput?: number;
  /** With the insurance premium. */
  maxMortgageAmount?: number;
  insurancePremium?: number;
  netMortgageAmount?: number;
  maxHousePrice?: number;
}

/** What the payment and the amortization calculator have in common. */
export interface RepaymentRequest extends MortgageRequest {
  mortgageAmount?: InputValue;
  /** The value is an index of `PAY_PERIODS_PER_YEAR`. */
  paymentFrequency?: CalculatorOption;
  /** The value is one of `PREPAYMENT`, or missing where nothing is prepaid. */
  prepayment?: CalculatorOption<number | null | undefined>;
  hasPrepayment?: boolean;
  prepaymentAmount?: InputValue;
  prepaymentPercentage?: InputValue;
  /** The number of the payment with which a lump sum goes, counted from 1. */
  prepaymentPeriod?: InputValue;
}

export interface PaymentRequest extends RepaymentRequest {
  /** Years. */
  amortizationPeriod?: CalculatorOption;
  result?: PaymentResult;
}

export interface AmortizationRequest extends RepaymentRequest {
  mortgagePayment?: InputValue;
  result?: AmortizationResult;
}

interface RepaymentResult {
  /** Like the other two figures of the term it is missing where the product has none. */
  interestCostonTerm?: number;
  balanceOwingatTerm?: number;
  totalInterest: number;
  prepaymentSavings: number;
  savingForTerm?: number;
  /** "2 years, 11 months" */
  paidOffEarlier: string;
}

export interface PaymentResult extends RepaymentResult {
  mortgagePaymentResult: number;
}

export interface AmortizationResult extends RepaymentResult {
  /** "22 years, 9 months", without prepayments. */
  mortgageAmortizationResult: string;
  /** The same as the list of amortization choices has it: "0.5" or whole years. */
  amortizationPeriod: string;
}

interface ChosenRate {
  /** Percent a year. */
  rate: InputValue;
  /** How it compounds. */
  type?: string;
  /** Months. */
  term: number;
}

export function chosenRate({ customRate, product, interestRate, mortgageTerm }: MortgageRequest): ChosenRate {
  return customRate
    ? { rate: interestRate, type: mortgageTerm?.type, term: mortgageTerm?.term ?? 0 }
    : { rate: product?.rate, type: product?.rateType, term: product?.term ?? 0 };
}
