import { CalculatorMathService, HIGHEST_LOAN_TO_VALUE } from './CalculatorMathService';
import { AffordabilityRequest, AffordabilityResult, InsuranceTier, chosenRate } from './mortgageRequest';

/** Of the down payment: a mortgage of up to 80 % of the price needs no insurance. */
const MULTIPLIER = 4;
const LONGEST_INSURED_AMORTIZATION = 25;

/** The largest mortgage that the household can carry, and the keys of what the member is to know about it. */
export function affordability(
  request: AffordabilityRequest,
  math: CalculatorMathService,
): { result: AffordabilityResult; notices: string[] } {
  const { rate: annualRate, type } = chosenRate(request);
  const rate = math.calculateInterestRatePerPeriod(Number(annualRate), math.getCompoundingPeriodsPerYear(type));
  const premiumRate = (loanToValue: number) => insuranceRate(request.insuranceRates, loanToValue);

  const downPayment = Number(request.downPayment);
  const income = math.calculateMonthlyValueFromAnnualValue(Number(request.annualIncome));
  const housingCosts = math.calculateMonthlyHousingCosts(
    Number(request.propertyTax),
    Number(request.heatingCost),
    Number(request.condominiumFee),
  );
  const debtService = housingCosts + Number(request.debtPayments);
  const maxPayment = math.calculateMaxMonthlyMortgagePayment(income, housingCosts, debtService);

  const years = Number(request.amortizationPeriod?.value);
  const payments = math.calculateNumberOfPayments(years);
  const insuredPayments = math.calculateNumberOfPayments(Math.min(LONGEST_INSURED_AMORTIZATION, years));

  const conventional = math.calculateMaxConventionalMortgageAmount(rate, payments, maxPayment, downPayment, MULTIPLIER);
  const overallCap = math.calculateTotalLoanAmount(insuredPayments, maxPayment, rate);

  // As much as the down payment allows, with the premium on top.
  const highRatioCap = math.calculateMaxHighRatioMortgage(downPayment);
  const highRatioPremium = math.calculateInsurancePremium(premiumRate(HIGHEST_LOAN_TO_VALUE), highRatioCap);
  const highRatioTotal = highRatioCap + highRatioPremium;

  // As much as the income allows, the premium included.
  const highRatioPayment = math.calculatePaymentAmount(highRatioTotal, insuredPayments, rate);
  const overallRatio = math.calculateLoanToValueRatio(overallCap, downPayment);
  const midRatioTotal = math.isOver500kRuleOn()
    ? math.selectMortgageAmount(highRatioCap, overallCap, highRatioPayment, maxPayment, overallRatio)
    : Math.min(overallCap, highRatioCap);
  const midRatioRate = premiumRate(math.calculateLoanToValueRatio(midRatioTotal, downPayment));
  const midRatioNet = math.calculateNetMortgageAmount(midRatioTotal, midRatioRate);
  const midRatioPremium = math.calculateInsurancePremium(midRatioRate, midRatioNet);

  const insuredTotal = math.greaterUnder(overallCap, midRatioTotal, highRatioTotal) ?? NaN;
  const isHighRatio = insuredTotal === highRatioTotal;
  const insuredPremium = isHighRatio ? highRatioPremium : midRatioPremium;
  const insuredNet = insuredTotal - insuredPremium;

  // An insurance is worth its premium only where it buys a dearer house: one of which less than 20 % is paid down.
  const isInsured = insuredNet > conventional;
  const maxMortgageAmount = isInsured ? insuredTotal : conventional;
  const netMortgageAmount = isInsured ? insuredNet : conventional;
  const monthlyPayment = math.calculatePaymentAmount(maxMortgageAmount, isInsured ? insuredPayments : payments, rate);

  // With the smallest down payment, 25 years count as reduced, too: without insurance more could have been chosen.
  const isReduced = isHighRatio ? years >= LONGEST_INSURED_AMORTIZATION : years > LONGEST_INSURED_AMORTIZATION;
  const basis = math.countsPartOver500k(downPayment) ? 'WithSomeOver500k' : '';
  const notices = [
    isReduced && 'MortgageAffordabilityAmortizationWarning.Label',
    'MortgageAffordabilityInsuranceNotice.Label',
    isHighRatio && `MortgageAffordabilityMaxMortgageRecalculated${basis}.Label`,
  ];

  return {
    result: {
      actualMonthlyMortgageAmountOutput: monthlyPayment,
      maxMortgageAmount,
      insurancePremium: isInsured ? insuredPremium : 0,
      netMortgageAmount,
      maxHousePrice: netMortgageAmount + downPayment,
    },
    notices: isInsured ? notices.filter((key) => key !== false) : [],
  };
}

/** The premium's rate in the first band that reaches up to the ratio; not a number where none does. */
function insuranceRate(tiers: readonly InsuranceTier[], loanToValue: number): number {
  return tiers.toSorted((a, b) => a.min - b.min).find(({ max }) => max >= loanToValue)?.rate ?? NaN;
}
