/** What the member plans to save for a child's studies. Amounts are dollars, rates percent a year. */
export interface EducationPlan {
  childCurrentAge: number;
  /** Until the studies begin. */
  yearsContribution: number;
  yearsAtSchool: number;
  /** At today's prices. */
  yearCostAtSchool: number;
  inflation: number;
  currentEduSavings: number;
  annualRateOfReturn: number;
  yearlyContribution: number;
  /** The key of a grant tier. */
  netFamilyIncome: number;
  grants: GrantTable;
}

export interface GrantTable {
  /** Of all grants together. */
  CesgGrantLimit: number;
  contributionRange: {
    income: number;
    /** Shares of the year's contribution, each with its yearly maximum. */
    rate: { rate: number; maxGrant: number }[];
  }[];
}

export interface EducationProjection {
  /** With what was saved at the start. */
  totalSelfContribution: number;
  totalGovContribution: number;
  totalInterest: number;
  totalSchoolCost: number;
  /** All that was paid in, granted and earned. */
  totalRespBalance: number;
  /** After the last school year; below 0 when the savings fall short. */
  leftOver: number;
}

const LAST_AGE_WITH_GRANT = 17;
/** A contribution suits when it leaves no more than this after the studies. */
const HIGHEST_LEFT_OVER = 10;

/** The plan year by year, until the studies end. */
export function calculateResp(plan: EducationPlan): EducationProjection {
  const rate = plan.annualRateOfReturn / 100;
  const inflation = plan.inflation / 100;
  let balance = plan.currentEduSavings;
  let totalGovContribution = 0;
  let totalInterest = 0;
  let totalSchoolCost = 0;

  for (let year = 1; year <= plan.yearsContribution; year++) {
    const grant = getGovContribution(year, plan, totalGovContribution);
    totalGovContribution += grant;
    balance += plan.yearlyContribution + grant;
    totalInterest += balance * rate;
    balance += balance * rate;
  }

  for (let year = 1; year <= plan.yearsAtSchool; year++) {
    const cost = plan.yearCostAtSchool * (1 + inflation) ** (plan.yearsContribution + year - 1);
    totalSchoolCost += cost;
    balance -= cost;
    const interest = Math.max(0, balance * rate);
    totalInterest += interest;
    balance += interest;
  }

  const totalSelfContribution = plan.currentEduSavings + plan.yearsContribution * plan.yearlyContribution;
  return {
    totalSelfContribution,
    totalGovContribution,
    totalInterest,
    totalSchoolCost,
    totalRespBalance: totalSelfContribution + totalGovContribution + totalInterest,
    leftOver: balance,
  };
}

/** The grant on one year's contribution, within what earlier grants leave of the limit. */
export function getGovContribution(year: number, plan: EducationPlan, granted: number): number {
  const tier = plan.grants.contributionRange.find(({ income }) => income === plan.netFamilyIncome);
  if (!tier || plan.childCurrentAge + year - 1 > LAST_AGE_WITH_GRANT) return 0;
  const grant = tier.rate.reduce((sum, { rate, maxGrant }) => sum + Math.min(plan.yearlyContribution * rate, maxGrant), 0);
  return Math.min(grant, plan.grants.CesgGrantLimit - granted);
}

/** The yearly contribution that pays for the studies and leaves next to nothing. */
export function getBalancedContribution(plan: EducationPlan): number {
  const project = (yearlyContribution: number) => calculateResp({ ...plan, yearlyContribution });
  const { totalSchoolCost, ...own } = project(plan.yearlyContribution);
  if (totalSchoolCost === 0) return 0;

  let { leftOver } = own;
  let contribution = plan.yearlyContribution;
  let lowest = 1;
  let highest = totalSchoolCost / plan.yearsContribution + 0.1;
  while (leftOver < 0 || leftOver > HIGHEST_LEFT_OVER) {
    if (highest <= lowest + 1) return project(lowest).leftOver < 0 ? highest : lowest;

    const before = [lowest, highest];
    if (leftOver > 0) highest = Math.ceil(contribution);
    else lowest = Math.floor(contribution);
    // With a fraction at the top, as in 999 to 1000.1, the middle may round back to the bound it came from.
    if (lowest === before[0] && highest === before[1]) highest = Math.ceil(highest);

    contribution = (lowest + highest) / 2;
    leftOver = project(contribution).leftOver;
  }
  return contribution;
}
