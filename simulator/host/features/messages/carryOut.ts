/*
 * Carries out a transaction once its last signature is in. It takes one of three ways: calling off
 * something scheduled, scheduling a transfer for later, or booking the money now. It leaves the
 * status alone, and a refusal thrown here reaches the approval, which then records nothing.
 */
import { available } from '../../accounts';
import { book } from '../../activity';
import { refusal } from '../../answer';
import { dayFromToday } from '../../days';
import { Member } from '../../members';
import { Recurrence, schedule, unschedule } from '../scheduled';
import { Pending } from './pending';
import { nameOf } from './transactionRecord';

const INSUFFICIENT_FUNDS = 534;
const CANCELLATIONS = ['CancelBillPayment', 'CancelTransfer'];
const UNITS: Readonly<Record<string, Recurrence['unit']>> = { D: 'day', W: 'week', M: 'month' };

/** What the account's activity calls the transactions that move money. */
const BOOKED_AS: Readonly<Partial<Record<string, string>>> = {
  PayBill: 'Bill payment',
  'InteracE-Transfer': 'Interac e-Transfer',
  KVRTFulfillMoneyRequest: 'Interac e-Transfer',
  Transfer: 'Transfer',
  NewTransfer: 'Transfer',
};

/** What the last approval sets going. */
export function carryOut(member: Member, pending: Pending): void {
  // Cancellations must be tested first: the seeded ones have a start day too, and would otherwise
  // be scheduled as new transfers.
  if (CANCELLATIONS.includes(pending.type)) unschedule(member, nameOf(pending.to));
  else if (pending.startsInDays) scheduleTransfer(member, pending);
  else moveMoney(pending);
}

function scheduleTransfer(member: Member, { to, amount, startsInDays = 0, endsInDays = 0, recurs }: Pending): void {
  // This matters only for a recurring transfer. 70105 starts in 10 days and repeats every 3 months
  // until day 365.
  const until = Number(dayFromToday(endsInDays));
  schedule(member, {
    transactionType: 'TRANSFER',
    destinationAccount: { name: nameOf(to) },
    amount,
    scheduledDate: Number(dayFromToday(startsInDays)),
    recurs: recurs && { every: recurs.frequency, unit: UNITS[recurs.frequencyType], until },
  });
}

function moveMoney({ type, from, to, amount, charge = 0 }: Pending): void {
  const kind = BOOKED_AS[type];
  // Types without an entry, such as StopCheque, move no money.
  if (!kind) return;
  // Checked before the first booking, so a refusal leaves no half-made payment. 1280 with a charge
  // of 1.50 needs 1281.50; exactly that much is enough.
  if (amount + charge > available(from)) throw refusal(INSUFFICIENT_FUNDS);
  book(from, { amount: -amount, lines: [kind, nameOf(to)] });
  if (charge) book(from, { amount: -charge, lines: ['Service charge'] });
  // A plain name is a payee outside the business, with no account here to credit. An own account
  // receives the amount without the charge.
  if (typeof to !== 'string') book(to, { amount, lines: [kind, from.name] });
}
