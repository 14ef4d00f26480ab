import { currencyText } from '@common/money';
import {
  calculateAnnuityPayment,
  calculateFutureValue,
  calculateInflatedValue,
  calculatePresentValue,
  roundCents,
} from './timeValue';

/** Ages and years are whole numbers, amounts dollars a year, and rates fractions. */
export type RetirementPlan = [
  currentAge: number,
  retirementAge: number,
  retirementYears: number,
  desiredRetirementIncome: number,
  currentRetirementSavings: number,
  annualContribution: number,
  governmentPensionIncome: number,
  companyPensionIncome: number,
  otherIncome: number,
  rateBeforeRetirement: number,
  rateAfterRetirement: number,
  rateOfInflation: number,
];

export interface RetirementResult {
  /** At the retirement age. */
  saved: number;
  /** What is missing then; negative when more is saved than needed. */
  netTotal: number;
  /** The yearly contribution that would suffice. */
  minContribution: number;
  minContributionRounded: number;
  actualIncomeInRetirement: number;
  /** Beside the pensions and other income. */
  incomeNeededInRetirement: number;
  retirementAge: number;
  /** The income that is missing each year. */
  netIncome: number;
  /** What is left at the end; negative when the savings do not last. */
  surplus: number;
  isSuccessful: boolean;
}

/** One year of age. */
export interface RetirementRow {
  age: number;
  contribution: number;
  interest: number;
  withdrawal: number;
  /** At the end of the year. */
  balance: number;
  contributionText: string;
  interestText: string;
  withdrawalText: string;
  balanceText: string;
}

/** What the plan comes to. Only the required income and the government's pension grow with inflation. */
export function calculate(...plan: RetirementPlan): RetirementResult {
  const [currentAge, retirementAge, retirementYears, desiredIncome, savings, contribution, ...rest] = plan;
  const [governmentPension, companyPension, otherIncome, rateBefore, rateAfter, inflation] = rest;
  const yearsToSave = retirementAge - currentAge;

  const saved = calculateFutureValue(-contribution, -savings, rateBefore, yearsToSave);
  const requiredIncome = calculateInflatedValue(desiredIncome, inflation, yearsToSave);
  const income = companyPension + calculateInflatedValue(governmentPension, inflation, yearsToSave) + otherIncome;
  const incomeNeeded = requiredIncome - income;
  const capitalNeeded = calculatePresentValue(incomeNeeded, 0, rateAfter, retirementYears, false, inflation);
  const actualIncome = calculateAnnuityPayment(-saved, 0, retirementYears, rateAfter) + income;
  const minContribution = calculateAnnuityPayment(savings, -capitalNeeded, yearsToSave, rateBefore);

  return {
    saved: roundCents(saved),
    netTotal: roundCents(capitalNeeded - saved),
    minContribution,
    minContributionRounded: Math.ceil(minContribution),
    actualIncomeInRetirement: roundCents(actualIncome),
    incomeNeededInRetirement: roundCents(incomeNeeded),
    retirementAge,
    netIncome: roundCents(requiredIncome - actualIncome),
    surplus: roundCents(calculateFutureValue(incomeNeeded, -saved, rateAfter, retirementYears)),
    isSuccessful: capitalNeeded - saved <= 0,
  };
}

/** The balance at every age. Here withdrawals grow with inflation, and a debt bears no interest. */
export function generateDataTable(...plan: RetirementPlan): RetirementRow[] {
  const [currentAge, retirementAge, retirementYears, , savings, contribution] = plan;
  const [rateBefore, rateAfter, inflation] = plan.slice(-3);
  const { saved, incomeNeededInRetirement } = calculate(...plan);
  const rows: RetirementRow[] = [];

  let balance = savings;
  for (let age = currentAge; age < retirementAge; age++) {
    const interest = Math.max(0, balance * rateBefore);
    balance += contribution + interest;
    rows.push(row(age, balance, interest, contribution));
  }

  balance = saved;
  let withdrawal = incomeNeededInRetirement;
  for (let age = retirementAge; age < retirementAge + retirementYears; age++) {
    const interest = Math.max(0, balance * rateAfter);
    balance += interest - withdrawal;
    rows.push(row(age, balance, interest, 0, withdrawal));
    withdrawal *= 1 + inflation;
  }
  return rows;
}

function row(age: number, balance: number, interest: number, contribution: number, withdrawal?: number): RetirementRow {
  return {
    age,
    contribution,
    interest: roundCents(interest),
    withdrawal: roundCents(withdrawal ?? 0),
    balance: roundCents(balance),
    contributionText: currencyText(contribution),
    interestText: currencyText(interest),
    withdrawalText: withdrawal === undefined ? '' : currencyText(withdrawal),
    balanceText: currencyText(balance),
  };
}
