/*
 * Lists transactions in the form the app expects and stores the member's changes to them. Listing
 * goes through the ledger's entries, which already carry the edits, then filters and formats them.
 * Editing finds the booked transaction and changes only the edits kept beside it, so the next
 * listing and the sums pick them up.
 */
import { accountsOf } from '../../accounts';
import { Transaction, activityBetween, book } from '../../activity';
import { refusal } from '../../answer';
import { Member } from '../../members';
import { Query } from '../../method';
import { money } from '../../money';
import { Visit } from '../../visit';
import { categoryWithId, topCategoryOf } from './categories';
import { accountsAsked } from './groups';
import { Entry, editsOf, entriesOf } from './ledger';

const LONGEST_DESCRIPTION = 84;

export function transactionsOf({ member, language }: Visit, query: Query) {
  const { timeframe, toDate, filterType, searchValue } = query;
  // A specific month comes as year and month, and day 31 is added whatever the month: "2024-02"
  // becomes "2024-02-31", a text and not a calendar day.
  const lastDay = timeframe === 'specific-month' ? `${String(toDate)}-31` : toDate;
  // A search for 34 also finds entries in its subcategory 39, while a search for 39 finds only
  // those.
  const isWanted = ({ categoryId }: Entry): boolean =>
    filterType !== 'Category' || [categoryId, topCategoryOf(categoryId)].includes(Number(searchValue));
  const entries = entriesOf(member, { ...query, toDate: lastDay });
  return entries.filter(isWanted).map((entry) => toAnswer(entry, language));
}

export function editTransaction(member: Member, query: Query): void {
  const { accountId, transactionId, pfmId, categoryChanged, categoryId, descriptionChanged, userDescription } = query;
  // Takes the booked transactions, not entriesOf: entries are fresh copies, and the edits are kept
  // by the transaction itself.
  const booked = activityBetween(accountsAsked(member, { accountId }));
  const transaction = booked.find((one) => one.transactionId === transactionId && pfmIdOf(one) === pfmId);
  if (!transaction) throw refusal(404);
  if (!isEditable(transaction)) throw refusal(409);

  // Works on a copy, so a refused category or description leaves both edits as they were. Only the
  // last step writes them back, into the kept object.
  const edits = { ...editsOf(transaction) };
  if (categoryChanged) edits.categoryId = categoryWithId(categoryId).id;
  if (descriptionChanged) edits.userDescription = descriptionOf(userDescription);
  Object.assign(editsOf(transaction), edits);
}

/** Books a thousand small purchases on the member's first account. */
export function goOnASpree(member: Member): void {
  const [account] = accountsOf(member);
  // The amounts run from -1.00 to -2.49 and start over after 150 purchases. A member without
  // accounts gets none.
  for (let i = 0; account && i < 1000; i++)
    book(account, {
      amount: -(100 + (i % 150)) / 100,
      lines: ['Point of sale purchase', `Stall ${i + 1}`],
      categoryId: 36,
    });
}

function toAnswer(entry: Entry, language: Visit['language']) {
  const { amount, runningBalance, descriptions, effectiveDate } = entry;
  const withText = (sum: Entry['amount']) => ({ ...sum, text: money(sum.value, language, sum.currency) });
  const [kind, chequeNumber] = descriptions;
  // The spread must come first, as the fields below replace some of its own: dates turn into
  // milliseconds and amounts gain a formatted text.
  return {
    ...entry,
    pfmId: pfmIdOf(entry),
    state: isEditable(entry) ? 'VALID' : 'LOCKED',
    entryDate: noonOf(effectiveDate),
    effectiveDate: noonOf(effectiveDate),
    amount: withText(amount),
    runningBalance: withText(runningBalance),
    chequeDescription: kind === 'Cheque' ? (entry.userDescription ?? chequeNumber) : undefined,
    details: [],
  };
}

/** In milliseconds. Midnight would be the day before for a device further west. */
function noonOf(day: string): number {
  return new Date(`${day}T12:00`).getTime();
}

function pfmIdOf({ transactionId }: Transaction): string {
  return `pfm-${transactionId}`;
}

/** A refund stays with the purchase that it undoes. */
function isEditable({ descriptions }: Transaction): boolean {
  return descriptions[0] !== 'Refund';
}

function descriptionOf(given: unknown): string {
  // Blank texts are refused, and 84 characters is the most that passes. The text is kept as given,
  // with its outer spaces.
  if (typeof given !== 'string' || !given.trim() || given.length > LONGEST_DESCRIPTION) throw refusal(400);
  return given;
}
