/*
 * Defines the transactions that wait for signatures and supplies a member's list of them. The list
 * joins those entered during the simulation with a seeded set for members that need approvals.
 * Both kinds are kept as objects that others change in place: a decision sets the status and adds
 * to the history, and the next call shows it.
 */
import { accountsOf } from '../../accounts';
import { Held, Terms, heldOf, needsApproval } from '../../approvals';
import { kept } from '../../kept';
import { Account, Member } from '../../members';

export interface Step {
  /**
   * Only 'Approved' steps count as signatures.
   */
  readonly action: 'Created' | 'Approved' | 'Rejected' | 'Recalled';
  readonly user: string;
  readonly daysAgo: number;
  readonly reason?: string;
}

/** A transaction of a business that takes several signatures. */
export interface Pending extends Terms {
  readonly number: string;
  readonly type: string;
  readonly from: Account;
  /** An account of the same business, or who is to be paid. */
  readonly to: Account | string;
  readonly amount: number;
  readonly notifications?: string;
  readonly question?: string;
  /**
   * Counts the approval of whoever entered the transaction, so 2 means one more signature.
   */
  readonly neededApprovers: number;
  /**
   * The first step must be the creation, since the record takes the age of the transaction from
   * it. The array itself grows with each decision.
   */
  readonly history: Step[];
  status: 'PENDING' | 'APPROVED' | 'REJECTED' | 'EXPIRED' | 'CANCELLED';
}

/** The signer who signs in for the business, and the partner who does not. */
export const SIGNER = 'Marie Leblanc';
const PARTNER = 'Sam Okafor';

/**
 * A seed must name type, payee and amount; what else it gives replaces the defaults.
 */
type Seed = Pick<Pending, 'type' | 'to' | 'amount'> & Partial<Pending>;

/**
 * The array is new on each call but the transactions in it are not. Held ones come first, in
 * reverse of the order in which heldOf gives them.
 */
export function pendingOf(member: Member): Pending[] {
  return [...heldOf(member).map(fromHeld).reverse(), ...seeded(member)];
}

/** Whoever enters a transaction has approved it. */
function enteredBy(user: string, daysAgo: number): Step[] {
  return [
    { action: 'Created', user, daysAgo },
    { action: 'Approved', user, daysAgo },
  ];
}

/**
 * Kept per held transaction, because a new object on each call would forget its approvals. Marie
 * has signed by entering it, so it waits for someone else.
 */
const fromHeld = kept((held: Held): Pending => ({
  ...held,
  neededApprovers: 2,
  history: enteredBy(SIGNER, 0),
  status: 'PENDING',
}));

const seeded = kept((member: Member): Pending[] => {
  if (!needsApproval(member)) return [];
  // The first account pays, and the second is the other side of the seeded transfers.
  const [from, payroll] = accountsOf(member);
  // The seed is spread last so that it overrides the defaults, as with the 3 signatures of 70104.
  // Numbers follow the position, so inserting a seed shifts those after it, which the tests name.
  // Ages go up in pairs: 70101 and 70102 are from today, 70103 and 70104 from yesterday.
  return seeds(payroll).map((seed, i) => ({
    number: String(70101 + i),
    from,
    neededApprovers: 2,
    history: enteredBy(PARTNER, Math.floor(i / 2)),
    status: 'PENDING',
    ...seed,
  }));
});

function seeds(payroll: Account): Seed[] {
  return [
    { type: 'PayBill', to: 'City Hydro', amount: 412.86 },
    {
      type: 'InteracE-Transfer',
      to: 'Millstone Flour',
      amount: 1280,
      charge: 1.5,
      memo: 'Invoice 2291',
      notifications: 'orders@millstone.example',
      question: 'Which street is the bakery on?',
    },
    { type: 'KVRTFulfillMoneyRequest', to: 'Valley Dairy', amount: 236.4 },
    { type: 'Transfer', to: payroll, amount: 5000, neededApprovers: 3 },
    {
      type: 'NewTransfer',
      to: payroll,
      amount: 750,
      startsInDays: 10,
      endsInDays: 365,
      recurs: { frequencyType: 'M', frequency: 3 },
    },
    { type: 'CancelBillPayment', to: 'Lakeside Telecom', amount: 85, startsInDays: 9 },
    { type: 'CancelTransfer', to: payroll, amount: 250, startsInDays: 6 },
    { type: 'StopCheque', to: 'Harbour Signs', amount: 640, charge: 12.5 },
    { type: 'PayBill', to: 'North Gas', amount: 198.2, history: enteredBy(SIGNER, 1) },
    {
      type: 'Transfer',
      to: payroll,
      amount: 900,
      status: 'CANCELLED',
      history: [...enteredBy(PARTNER, 9), { action: 'Recalled', user: PARTNER, daysAgo: 8 }],
    },
    { type: 'PayBill', to: 'City Water', amount: 74.1, status: 'EXPIRED', history: enteredBy(PARTNER, 20) },
  ];
}
