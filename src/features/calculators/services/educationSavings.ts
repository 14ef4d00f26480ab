import { sum } from '@common/sum';
import { CalculatorMessage, FieldRecord } from './calculatorRequest';

type EducationField =
  'childCurrentAge' | 'ageStartSchool' | 'yearsAtSchool' | 'respAnnualTuition' | 'roomAndBoard' | 'inflation';
type SavingsField =
  'netFamilyIncome' | 'currentEduSavings' | 'annualRateOfReturn' | 'contributionAmount' | 'contributionFrequency';
export type RespField = EducationField | SavingsField;

/** The first step sends the fields of the education, the second one all. Amounts are dollars, rates percent a year. */
export interface RespRequest extends Partial<Record<RespField, FieldRecord>> {
  calcStep: 'educationInfo' | 'savingsInfo';
  /** The errors mark their inputs through `hasError` and name no field. */
  errAry: CalculatorMessage[];
  /** Always empty: this calculator warns of nothing. */
  warAry?: CalculatorMessage[];
  result?: RespResult;
}

export interface RespResult {
  /** With what was saved at the start. */
  totalSelfContribution: number;
  totalGovContribution: number;
  totalInterest: number;
  totalSchoolCost: number;
  /** All that was paid in, granted and earned. */
  totalRespBalance: number;
  /** After the last school year; below 0 when the savings fall short. */
  leftOver: number;
  /** Whole dollars a contribution, where the savings leave nothing over. */
  suggestContributionAmount?: number;
}

/** A request made ready for the projection. Its `contributionAmount` is that of a whole year. */
export type RespPlan = RespRequest &
  Record<RespField, FieldRecord<number>> & {
    incomeContributionRange: GrantTable;
    /** At today's prices. */
    yearCostAtSchool: number;
    /** Until the studies begin. */
    yearsContribution: number;
    /** The last age with a grant. */
    ageLimitForCesg: number;
    /** All grants of the projection so far. */
    totalCesgContribution: number;
    totalSchoolCost: number;
    result: RespResult;
  };

export interface GrantTable {
  /** Of all grants together. */
  CesgGrantLimit: number;
  contributionRange: {
    /** The value of an income choice. */
    income: number;
    /** Shares of the year's contribution, each with its yearly maximum. */
    rate: { rate: number; maxGrant: number }[];
  }[];
}

/** A contribution suits when it leaves no more than this after the studies. */
const HIGHEST_LEFT_OVER = 10;

/** Projects the plan year by year, until the studies end. */
export function calculateResp(plan: RespPlan): void {
  const rate = plan.annualRateOfReturn.value / 100;
  const inflation = plan.inflation.value / 100;
  let balance = plan.currentEduSavings.value;
  let totalInterest = 0;

  plan.totalCesgContribution = 0;
  for (let year = 1; year <= plan.yearsContribution; year++) {
    balance += plan.contributionAmount.value + getGovContribution(year, plan);
    totalInterest += balance * rate;
    balance += balance * rate;
  }

  plan.totalSchoolCost = 0;
  for (let year = 1; year <= plan.yearsAtSchool.value; year++) {
    const cost = plan.yearCostAtSchool * (1 + inflation) ** (plan.yearsContribution + year - 1);
    plan.totalSchoolCost += cost;
    balance -= cost;
    const interest = Math.max(0, balance * rate);
    totalInterest += interest;
    balance += interest;
  }

  const { totalCesgContribution: totalGovContribution, totalSchoolCost } = plan;
  const totalSelfContribution = plan.currentEduSavings.value + plan.yearsContribution * plan.contributionAmount.value;
  const totalRespBalance = totalSelfContribution + totalGovContribution + totalInterest;
  plan.result = {
    ...plan.result,
    totalSelfContribution,
    totalGovContribution,
    totalInterest,
    totalSchoolCost,
    totalRespBalance,
    leftOver: balance,
  };
}

/** The grant on the contribution of one year, within what earlier grants leave of the limit. It counts as paid. */
export function getGovContribution(period: number, plan: RespPlan): number {
  const { CesgGrantLimit, contributionRange } = plan.incomeContributionRange;
  const tier = contributionRange.find(({ income }) => income === plan.netFamilyIncome.value);
  if (!tier || plan.childCurrentAge.value + period - 1 > plan.ageLimitForCesg) return 0;

  const shares = tier.rate.map(({ rate, maxGrant }) => Math.min(plan.contributionAmount.value * rate, maxGrant));
  const wanted = sum(shares);
  const grant = Math.min(wanted, CesgGrantLimit - plan.totalCesgContribution);
  plan.totalCesgContribution += grant;
  return grant;
}

/** Changes the contribution of a projected plan to one that pays for the studies and leaves next to nothing. */
export function getBalancedContribution(plan: RespPlan): void {
  const { contributionAmount } = plan;
  const contribute = (amount: number) => {
    contributionAmount.value = amount;
    calculateResp(plan);
  };
  if (plan.totalSchoolCost === 0) {
    contribute(0);
    return;
  }

  let lowest = 1;
  let highest = plan.totalSchoolCost / plan.yearsContribution + 0.1;
  while (plan.result.leftOver < 0 || plan.result.leftOver > HIGHEST_LEFT_OVER) {
    if (highest <= lowest + 1) {
      contribute(lowest);
      if (plan.result.leftOver < 0) contribute(highest);
      return;
    }

    const before = [lowest, highest];
    if (plan.result.leftOver > 0) highest = Math.ceil(contributionAmount.value);
    else lowest = Math.floor(contributionAmount.value);
    // With a fraction at the top, as in 999 to 1000.1, the middle may round back to the bound it came from.
    if (lowest === before[0] && highest === before[1]) highest = Math.ceil(highest);
    contribute((lowest + highest) / 2);
  }
}
