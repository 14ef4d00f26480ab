import { Properties } from '@common/properties';
import { flag } from '@common/shape';
import {
  HIGHEST_LOAN_TO_VALUE,
  calculateInsurancePremium,
  calculateInterestRatePerPeriod,
  calculateLoanToValueRatio,
  calculateMaxConventionalMortgageAmount,
  calculateMaxHighRatioMortgage,
  calculateMaxHighRatioMortgageOver500k,
  calculateMaxMonthlyMortgagePayment,
  calculateMonthlyHousingCosts,
  calculateMonthlyValueFromAnnualValue,
  calculateNetMortgageAmount,
  calculateNumberOfPayments,
  calculatePaymentAmount,
  calculateTotalLoanAmount,
  getCompoundingPeriodsPerYear,
  greaterUnder,
  selectMortgageAmount,
} from './mortgageArithmetic';
import { AffordabilityRequest, AffordabilityResult, InsuranceTier, chosenRate } from './mortgageRequest';

/** Of the down payment: a mortgage of up to 80 % of the price needs no insurance. */
const MULTIPLIER = 4;
const LONGEST_INSURED_AMORTIZATION = 25;

/** On, the part of a price over $500,000 asks for a larger down payment. */
const OVER_500K_SETTING = 'DefaultMortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Enabled';
const OVER_500K_DOWN_PAYMENT = 25000;

/** The largest mortgage that the household can carry, and the keys of what the member is to know about it. */
export function affordability(
  request: AffordabilityRequest,
  settings: Properties,
): { result: AffordabilityResult; notices: string[] } {
  const { rate: annualRate, type } = chosenRate(request);
  const rate = calculateInterestRatePerPeriod(Number(annualRate), getCompoundingPeriodsPerYear(type));
  const premiumRate = (loanToValue: number) => insuranceRate(request.insuranceRates, loanToValue);

  const downPayment = Number(request.downPayment);
  const income = calculateMonthlyValueFromAnnualValue(Number(request.annualIncome));
  const housingCosts = calculateMonthlyHousingCosts(
    Number(request.propertyTax),
    Number(request.heatingCost),
    Number(request.condominiumFee),
  );
  const debtService = housingCosts + Number(request.debtPayments);
  const maxPayment = calculateMaxMonthlyMortgagePayment(income, housingCosts, debtService);

  const years = Number(request.amortizationPeriod?.value);
  const payments = calculateNumberOfPayments(years);
  const insuredPayments = calculateNumberOfPayments(Math.min(LONGEST_INSURED_AMORTIZATION, years));

  const conventional = calculateMaxConventionalMortgageAmount(rate, payments, maxPayment, downPayment, MULTIPLIER);
  const overallCap = calculateTotalLoanAmount(insuredPayments, maxPayment, rate);

  // As much as the down payment allows, with the premium on top.
  const isOver500kRuleOn = flag(settings.getText(OVER_500K_SETTING));
  const isPartOver500k = isOver500kRuleOn && downPayment > OVER_500K_DOWN_PAYMENT;
  const highRatioCap = isPartOver500k
    ? calculateMaxHighRatioMortgageOver500k(downPayment)
    : calculateMaxHighRatioMortgage(downPayment);
  const highRatioPremium = calculateInsurancePremium(premiumRate(HIGHEST_LOAN_TO_VALUE), highRatioCap);
  const highRatioTotal = highRatioCap + highRatioPremium;

  // As much as the income allows, the premium included.
  const highRatioPayment = calculatePaymentAmount(highRatioTotal, insuredPayments, rate);
  const overallRatio = calculateLoanToValueRatio(overallCap, downPayment);
  const midRatioTotal = isOver500kRuleOn
    ? selectMortgageAmount(highRatioCap, overallCap, highRatioPayment, maxPayment, overallRatio)
    : Math.min(overallCap, highRatioCap);
  const midRatioRate = premiumRate(calculateLoanToValueRatio(midRatioTotal, downPayment));
  const midRatioNet = calculateNetMortgageAmount(midRatioTotal, midRatioRate);
  const midRatioPremium = calculateInsurancePremium(midRatioRate, midRatioNet);

  const insuredTotal = greaterUnder(overallCap, midRatioTotal, highRatioTotal);
  const isHighRatio = insuredTotal === highRatioTotal;
  const insuredPremium = isHighRatio ? highRatioPremium : midRatioPremium;
  const insuredNet = insuredTotal - insuredPremium;

  // An insurance is worth its premium only where it buys a dearer house: one of which less than 20 % is paid down.
  const isInsured = insuredNet > conventional;
  const maxMortgageAmount = isInsured ? insuredTotal : conventional;
  const netMortgageAmount = isInsured ? insuredNet : conventional;
  const monthlyPayment = calculatePaymentAmount(maxMortgageAmount, isInsured ? insuredPayments : payments, rate);

  const basis = isPartOver500k ? 'WithSomeOver500k' : '';
  const notices = [
    payments > insuredPayments && 'MortgageAffordabilityAmortizationWarning.Label',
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
