/*
 * Lists a business's pending transactions and lets the signer approve or reject them. Both
 * decisions first pass the same check, which finds the transaction and makes sure that it still
 * waits for this signer. An approval that completes the signatures carries the transaction out
 * before it is marked as approved. The lists are worked out anew from status and history, so a
 * decision moves a transaction from one list to another without further steps.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { carryOut } from './carryOut';
import { Pending, SIGNER, pendingOf } from './pending';
import { transactionRecord } from './transactionRecord';

const REFUSALS = [512, 513, 514, 515, 516, 517, 518, 519, 528, 529, 531, 532, 533, 534, 535, 537, 538, 539, 540];

/**
 * The keys are spelled as approveTransaction looks them up: 534 becomes refused534.
 */
const approval = scenario<string>({
  label: 'Approving a transaction',
  choices: {
    works: 'works',
    ...Object.fromEntries(REFUSALS.map((status) => [`refused${status}`, `refused with ${status}`])),
  },
});

export const business: HostFeature = {
  methods: {
    allTransactions: { get: transactionLists },
    pendingTransactions: { approveTransaction, rejectTransaction },
  },
  scenarios: { approval },
};

/**
 * At the start the seeds put 70101 to 70108 in the signer's list, 70109 in the others' and 70110
 * and 70111 among the unfulfilled. An approved transaction is in none of them.
 */
export function transactionLists(visit: Visit) {
  const listed = (belongs: (pending: Pending) => boolean) =>
    pendingOf(visit.member)
      .filter(belongs)
      .map((pending) => ({ ...transactionRecord(visit, pending), isRecurringType: !!pending.recurs }));
  return {
    transactionsForMe: listed(waitsForSigner),
    transactionsForOthers: listed((pending) => pending.status === 'PENDING' && !waitsForSigner(pending)),
    unfulfilledTransactions: listed(({ status }) => status !== 'PENDING' && status !== 'APPROVED'),
  };
}

function approveTransaction(visit: Visit, query: Query) {
  const { pending } = decisionOf(visit, query);
  const refusedWith = REFUSALS.find((status) => approval.of(visit.bank) === `refused${status}`);
  // The chosen refusal comes after the check, so an unknown or already decided transaction still
  // gives 404 or 409.
  if (refusedWith) throw refusal(refusedWith);

  // The 1 is the signature being given now, which is not in the history yet. With the partner's
  // approval there, 1 + 1 reaches 2 and carries out 70102, but falls short of the 3 that 70104
  // needs.
  if (approvers(pending).length + 1 >= pending.neededApprovers) {
    // This may throw for lack of funds, so it must run before the status and history change;
    // otherwise the transaction could not be tried again.
    carryOut(visit.member, pending);
    pending.status = 'APPROVED';
  }
  pending.history.push({ action: 'Approved', user: SIGNER, daysAgo: 0 });
  return transactionRecord(visit, pending);
}

function rejectTransaction(visit: Visit, query: Query) {
  const { pending, reason } = decisionOf(visit, query);
  // One rejection ends the transaction, however many signatures it needs.
  pending.status = 'REJECTED';
  pending.history.push({ action: 'Rejected', user: SIGNER, daysAgo: 0, reason });
  return transactionRecord(visit, pending);
}

/** A signer decides once, and only on what still waits. */
function decisionOf({ member }: Visit, { given }: Query): { pending: Pending; reason: string } {
  // The number comes first, then an optional reason. Anything but an array leaves the number
  // undefined, which matches nothing and ends in 404.
  const [number, reason = ''] = Array.isArray(given) ? given.map(String) : [];
  const pending = pendingOf(member).find((other) => other.number === number);
  if (!pending) throw refusal(404);
  if (!waitsForSigner(pending)) throw refusal(409);
  return { pending, reason };
}

function waitsForSigner(pending: Pending): boolean {
  return pending.status === 'PENDING' && !approvers(pending).includes(SIGNER);
}

function approvers({ history }: Pending): string[] {
  return history.filter(({ action }) => action === 'Approved').map(({ user }) => user);
}
