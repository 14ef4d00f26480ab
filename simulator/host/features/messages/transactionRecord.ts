/*
 * Turns a pending transaction into the record that the lists and decisions send. Stored day counts
 * become dates relative to today, and the amount and the history's actions follow the language of
 * the visit. It changes nothing in the transaction.
 */
import { dayFromToday, dayText } from '../../days';
import { inCents, money } from '../../money';
import { Visit } from '../../visit';
import { Pending, Step } from './pending';

const DAYS_TO_APPROVE = 7;

const IN_FRENCH: Record<Step['action'], string> = {
  Created: 'Créée',
  Approved: 'Approuvée',
  Rejected: 'Rejetée',
  Recalled: 'Rappelée',
};

/** A transaction as the host sends it. */
export function transactionRecord({ language }: Visit, pending: Pending) {
  const { number, from, to, amount, charge = 0, startsInDays, recurs, history } = pending;
  // The age is that of the first step, so the history must not be empty.
  const [{ daysAgo }] = history;
  // A reason has no field of its own and is put after the name in brackets.
  const historyEntry = ({ action, user, daysAgo, reason }: Step) => ({
    action: language === 'fr' ? IN_FRENCH[action] : action,
    date: day(-daysAgo),
    user: reason ? `${user} (${reason})` : user,
  });
  // Entered 2 days ago leaves 5 days; entered 20 days ago gives -13, a date in the past.
  const dueInDays = DAYS_TO_APPROVE - daysAgo;
  // Without an end day, the transaction expires on the last day for approval.
  return {
    pendingTransactionNumber: number,
    transactionType: pending.type,
    transactionStatus: pending.status,
    timeInMilliseconds: dayFromToday(-daysAgo).setHours(12),
    shortDescription: `<strong>${money(amount, language)}</strong> · ${from.name}`,
    amount,
    charge,
    total: charge && inCents(amount + charge),
    fromAccount: from.name,
    memberNumber: from.accountNumber,
    toAccount: nameOf(to),
    memo: pending.memo,
    notifications: pending.notifications,
    question: pending.question,
    confirmationNumber: pending.status === 'APPROVED' ? `C${number}` : undefined,
    effectiveDate: startsInDays === undefined ? null : day(startsInDays),
    expiryDate: day(pending.endsInDays ?? dueInDays),
    approvalByStatus: day(dueInDays),
    ...recurs,
    neededApprovers: pending.neededApprovers,
    pendingTransactionHistoryList: history.map(historyEntry),
  };
}

export function nameOf(to: Pending['to']): string {
  return typeof to === 'string' ? to : to.name;
}

function day(daysFromToday: number): string {
  return dayText(dayFromToday(daysFromToday));
}
