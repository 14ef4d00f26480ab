import { Editable, editing } from '@core/forms';
import { RatesProduct } from './RatesProduct';
import { CalculatorOption } from './calculatorRequest';
import { filled } from './filled';
import { MortgageTerm, RepaymentRequest } from './mortgageRequest';
import { PrepaymentOption } from './options';

/** What the member enters in any of the mortgage calculators. Amounts are whole dollars, rates percent. */
export interface MortgageFormData {
  annualIncome?: number;
  downPayment?: number;
  debtPayments?: number;
  propertyTax?: number;
  condominiumFee?: number;
  heatingCost?: number;

  mortgageAmount?: number;
  mortgagePayment?: number;
  amortizationPeriod?: CalculatorOption;
  paymentFrequency?: CalculatorOption;

  customRate?: boolean;
  product?: RatesProduct;
  interestRate?: number;
  mortgageTerm?: MortgageTerm;

  prepayment: PrepaymentOption;
  prepaymentAmount?: number;
  prepaymentPeriod?: number;
  prepaymentPercentage?: number;
}

/** The form of every mortgage screen: each asks for the fields that it shows. */
export function mortgageForm(data: Editable<MortgageFormData>) {
  return editing(data, {
    annualIncome: [filled],
    downPayment: [filled],
    debtPayments: [filled],
    propertyTax: [filled],
    condominiumFee: [filled],
    heatingCost: [filled],
    mortgageAmount: [filled],
    mortgagePayment: [filled],
    amortizationPeriod: [filled],
    paymentFrequency: [filled],
    customRate: [],
    product: [filled],
    interestRate: [filled],
    mortgageTerm: [filled],
    prepayment: [filled],
    prepaymentAmount: [filled],
    prepaymentPeriod: [filled],
    prepaymentPercentage: [filled],
  });
}

function hasPrepayment({ prepayment }: MortgageFormData): boolean {
  return prepayment.value !== undefined;
}

/** A copy, since the engine writes into its request. */
export function repaymentRequest(data: MortgageFormData): MortgageFormData & RepaymentRequest {
  return { ...structuredClone(data), hasPrepayment: hasPrepayment(data) };
}
