import type { CalculatorMathService } from './CalculatorMathService';
import { HIGHEST_LOAN_TO_VALUE } from './mortgageArithmetic';
import { AffordabilityRequest, AffordabilityResult, InsuranceTier, chosenRate } from './mortgageRequest';

/** A mortgage of up to 80 % of the price needs no insurance. */
const CONVENTIONAL_MULTIPLIER = 4;
const LONGEST_INSURED_AMORTIZATION = 25;

/** The largest mortgage that the household can carry, and the keys of what the member is to know about it. */
export function affordability(
  request: AffordabilityRequest,
  math: CalculatorMathService,
): { result: AffordabilityResult; notices: string[] } {
  const { downPayment } = request;
  const { rate: annualRate, type } = chosenRate(request);
  const rate = math.calculateInterestRatePerPeriod(annualRate, math.getCompoundingPeriodsPerYear(type));
  const premiumRate = (loanToValue: number | undefined) => insuranceRate(request.insuranceRates, loanToValue);

  const income = math.calculateMonthlyValueFromAnnualValue(request.annualIncome);
  const housingCosts = math.calculateMonthlyHousingCosts(
    request.propertyTax,
    request.heatingCost,
    request.condominiumFee,
  );
  const debtService = math.add(housingCosts, request.debtPayments);
  const maxPayment = math.calculateMaxMonthlyMortgagePayment(income, housingCosts, debtService);

  const years = request.amortizationPeriod?.value;
  const payments = math.calculateNumberOfPayments(years);
  const insuredPayments = math.calculateNumberOfPayments(math.lesser(LONGEST_INSURED_AMORTIZATION, years));

  const conventional = math.calculateMaxConventionalMortgageAmount(
    rate,
    payments,
    maxPayment,
    downPayment,
    CONVENTIONAL_MULTIPLIER,
  );
  const overallCap = math.calculateTotalLoanAmount(insuredPayments, maxPayment, rate);

  // As much as the down payment allows, with the premium on top.
  const highRatioCap = math.calculateMaxHighRatioMortgage(downPayment);
  const highRatioPremium = math.calculateInsurancePremium(premiumRate(HIGHEST_LOAN_TO_VALUE), highRatioCap);
  const highRatioTotal = math.add(highRatioCap, highRatioPremium);

  // As much as the income allows, the premium included.
  const midRatioTotal = math.isOver500kRuleOn()
    ? math.selectMortgageAmount(
        highRatioCap,
        overallCap,
        math.calculatePaymentAmount(highRatioTotal, payments, rate),
        maxPayment,
        math.calculateLoanToValueRatio(overallCap, downPayment),
      )
    : math.lesser(overallCap, highRatioCap);
  const midRatioRate = premiumRate(math.calculateLoanToValueRatio(midRatioTotal, downPayment));
  const midRatioPremium = math.calculateInsurancePremium(
    midRatioRate,
    math.calculateNetMortgageAmount(midRatioTotal, midRatioRate),
  );

  const insuredTotal = math.greaterUnder(overallCap, midRatioTotal, highRatioTotal);
  const isHighRatio = math.isEqual(insuredTotal, highRatioTotal);
  const maxMortgageAmount = math.greater(conventional, insuredTotal);
  const isInsured = math.notEqual(maxMortgageAmount, conventional);

  const insuredPremium = isHighRatio ? highRatioPremium : midRatioPremium;
  const insurancePremium = isInsured ? insuredPremium : 0;
  const netMortgageAmount = math.subtract(maxMortgageAmount, insurancePremium);

  const notices: string[] = [];
  if (isHighRatio) notices.push('MortgageAffordabilityAmortizationWarning.Label');
  if (isInsured) notices.push('MortgageAffordabilityInsuranceNotice.Label');
  if (isHighRatio)
    notices.push(
      math.countsPartOver500k(downPayment)
        ? 'MortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Label'
        : 'MortgageAffordabilityMaxMortgageRecalculated.Label',
    );

  return {
    result: {
      actualMonthlyMortgageAmountOutput: math.calculatePaymentAmount(
        maxMortgageAmount,
        isInsured ? insuredPayments : payments,
        rate,
      ),
      maxMortgageAmount,
      insurancePremium,
      netMortgageAmount,
      maxHousePrice: math.add(netMortgageAmount, downPayment),
    },
    notices,
  };
}

/** The premium's rate in the first band that reaches up to the ratio. */
function insuranceRate(tiers: InsuranceTier[], loanToValue = NaN): number | undefined {
  return tiers.toSorted((a, b) => a.min - b.min).find(({ max }) => max >= loanToValue)?.rate;
}
