export type EstimatorName = 'invest' | 'borrow' | 'dividends';
export type EntryName = 'amount' | 'interestRate' | 'allocationRate' | 'share' | 'dividendRate';

/** What an estimator holds. Entries are texts, since their rules judge how a number is written. */
export interface EstimatorRecord extends Partial<Record<EntryName, string | null>> {
  readonly balance?: number;
  readonly availableBalance?: number;
  readonly result?: string;
  /** The sum that the result was made from. */
  readonly resultOf?: string | null;
}

export interface EstimatorField {
  readonly entry: EntryName;
  readonly id: string;
  /** The label's key. With ".errorMessage" it is the key of what is said of a wrong entry. */
  readonly label: string;
  readonly pattern: RegExp;
  readonly isRate: boolean;
  /** The key of the rate with which the field starts. */
  readonly startsWith?: string;
}

const WHOLE_DOLLARS = /^[1-9]\d{0,8}$/;
const DOLLARS_AND_CENTS = /^[1-9]\d{0,8}(\.\d{0,2})?$/;
const PERCENTAGE = /^[1-9]\d{0,2}(\.\d{0,2})?$/;

function dollars(entry: EntryName, id: string, label: string, pattern: RegExp): EstimatorField {
  return { entry, id, label, pattern, isRate: false };
}

function rate(entry: EntryName, startsWith?: string): EstimatorField {
  return { entry, id: entry, label: `calculator.${entry}`, pattern: PERCENTAGE, isRate: true, startsWith };
}

/** Each is a sum of dollars, followed by the rates that are taken of it. */
export const FIELDS: Record<EstimatorName, readonly EstimatorField[]> = {
  invest: [
    dollars('amount', 'investmentAmount', 'calculator.investAmount', WHOLE_DOLLARS),
    rate('interestRate'),
    rate('allocationRate', 'calculator.defaultInvestmentAllocationRate'),
  ],
  borrow: [
    dollars('amount', 'loanAmount', 'calculator.loanMortgageAmount', WHOLE_DOLLARS),
    rate('interestRate'),
    rate('allocationRate', 'calculator.defaultLoanAllocationRate'),
  ],
  dividends: [
    dollars('share', 'memberRewardBalance', 'calculator.balanceAmount', DOLLARS_AND_CENTS),
    rate('dividendRate', 'calculator.defaultDividendRate'),
  ],
};

export function validEntry(record: EstimatorRecord, { entry, pattern }: EstimatorField): string | undefined {
  const typed = record[entry] ?? '';
  return pattern.test(typed) ? typed : undefined;
}

/** The record with which a form opens: a wrong entry is gone, and a rate that has a default is never empty. */
export function opened(
  name: EstimatorName,
  record: EstimatorRecord,
  defaultOf: (key: string) => number,
): EstimatorRecord {
  const entries = { ...record };
  for (const field of FIELDS[name]) {
    const start = field.startsWith && String(defaultOf(field.startsWith) || 1);
    entries[field.entry] = validEntry(record, field) ?? start;
  }
  return entries;
}

/** The rewards of one year, with two decimals. */
export function estimate(name: EstimatorName, record: EstimatorRecord): string {
  const [sum, ...rates] = FIELDS[name].map(({ entry }) => Number(record[entry]));
  return rates.reduce((part, percentage) => (part * percentage) / 100, sum).toFixed(2);
}

/** The record with its result, which stays on view while the sum is edited. */
export function calculated(name: EstimatorName, record: EstimatorRecord): EstimatorRecord {
  return { ...record, result: estimate(name, record), resultOf: record[FIELDS[name][0].entry] };
}

/** What of the member's rewards is not available is their share. What the record holds already stays. */
export function withBalances(record: EstimatorRecord, balances: EstimatorRecord): EstimatorRecord {
  const balance = record.balance || balances.balance;
  const availableBalance = record.availableBalance || balances.availableBalance;
  if (balance === undefined || availableBalance === undefined) return record;
  const share = Number(record.share) ? record.share : String(Math.round((balance - availableBalance) * 100) / 100);
  return { ...record, balance, availableBalance, share };
}
