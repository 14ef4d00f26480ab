import type { CalculatorMathService } from './CalculatorMathService';
import { HIGHEST_LOAN_TO_VALUE } from './mortgageArithmetic';
import { AffordabilityRequest, AffordabilityResult, InsuranceTier, chosenRate } from './mortgageRequest';

/** Of the down payment: a mortgage of up to 80 % of the price needs no insurance. */
const MULTIPLIER = 4;
const LONGEST_INSURED_AMORTIZATION = 25;

/** The largest mortgage that the household can carry, and the keys of what the member is to know about it. */
export function affordability(
  request: AffordabilityRequest,
  math: CalculatorMathService,
): { result: AffordabilityResult; notices: string[] } {
  const { downPayment, propertyTax, heatingCost, condominiumFee } = request;
  const { rate: annualRate, type } = chosenRate(request);
  const rate = math.calculateInterestRatePerPeriod(annualRate, math.getCompoundingPeriodsPerYear(type));
  const premiumRate = (loanToValue: number | undefined) => insuranceRate(request.insuranceRates, loanToValue);

  const income = math.calculateMonthlyValueFromAnnualValue(request.annualIncome);
  const housingCosts = math.calculateMonthlyHousingCosts(propertyTax, heatingCost, condominiumFee);
  const debtService = math.add(housingCosts, request.debtPayments);
  const maxPayment = math.calculateMaxMonthlyMortgagePayment(income, housingCosts, debtService);

  const years = request.amortizationPeriod?.value;
  const payments = math.calculateNumberOfPayments(years);
  const insuredPayments = math.calculateNumberOfPayments(math.lesser(LONGEST_INSURED_AMORTIZATION, years));

  const conventional = math.calculateMaxConventionalMortgageAmount(rate, payments, maxPayment, downPayment, MULTIPLIER);
  const overallCap = math.calculateTotalLoanAmount(insuredPayments, maxPayment, rate);

  // As much as the down payment allows, with the premium on top.
  const highRatioCap = math.calculateMaxHighRatioMortgage(downPayment);
  const highRatioPremium = math.calculateInsurancePremium(premiumRate(HIGHEST_LOAN_TO_VALUE), highRatioCap);
  const highRatioTotal = math.add(highRatioCap, highRatioPremium);

  // As much as the income allows, the premium included.
  const highRatioPayment = math.calculatePaymentAmount(highRatioTotal, payments, rate);
  const overallRatio = math.calculateLoanToValueRatio(overallCap, downPayment);
  const midRatioTotal = math.isOver500kRuleOn()
    ? math.selectMortgageAmount(highRatioCap, overallCap, highRatioPayment, maxPayment, overallRatio)
    : math.lesser(overallCap, highRatioCap);
  const midRatioRate = premiumRate(math.calculateLoanToValueRatio(midRatioTotal, downPayment));
  const midRatioNet = math.calculateNetMortgageAmount(midRatioTotal, midRatioRate);
  const midRatioPremium = math.calculateInsurancePremium(midRatioRate, midRatioNet);

  const insuredTotal = math.greaterUnder(overallCap, midRatioTotal, highRatioTotal);
  const isHighRatio = math.isEqual(insuredTotal, highRatioTotal);
  const maxMortgageAmount = math.greater(conventional, insuredTotal);
  const isInsured = math.notEqual(maxMortgageAmount, conventional);

  const insuredPremium = isHighRatio ? highRatioPremium : midRatioPremium;
  const insurancePremium = isInsured ? insuredPremium : 0;
  const netMortgageAmount = math.subtract(maxMortgageAmount, insurancePremium);

  const monthlyPayment = math.calculatePaymentAmount(maxMortgageAmount, isInsured ? insuredPayments : payments, rate);

  return {
    result: {
      actualMonthlyMortgageAmountOutput: monthlyPayment,
      maxMortgageAmount,
      insurancePremium,
      netMortgageAmount,
      maxHousePrice: math.add(netMortgageAmount, downPayment),
    },
    notices: noticesOf(isHighRatio, isInsured, math.countsPartOver500k(downPayment)),
  };
}

function noticesOf(isHighRatio: boolean, isInsured: boolean, countsPartOver500k: boolean): string[] {
  const insurance = isInsured ? ['MortgageAffordabilityInsuranceNotice.Label'] : [];
  if (!isHighRatio) return insurance;
  const basis = `MortgageAffordabilityMaxMortgageRecalculated${countsPartOver500k ? 'WithSomeOver500k' : ''}.Label`;
  return ['MortgageAffordabilityAmortizationWarning.Label', ...insurance, basis];
}

/** The premium's rate in the first band that reaches up to the ratio. */
function insuranceRate(tiers: InsuranceTier[], loanToValue = NaN): number | undefined {
  return tiers.toSorted((a, b) => a.min - b.min).find(({ max }) => max >= loanToValue)?.rate;
}
