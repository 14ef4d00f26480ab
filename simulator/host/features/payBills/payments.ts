/*
 * Pays a bill now, arranges it for later or holds it for approval. The request is first turned
 * into an account, a payee, an amount and a day, then read for a recurrence. After that the
 * payment is held and refused, put on the schedule, or booked on the account. The checks come
 * before the first change, so a refused request leaves nothing behind, apart from one that is
 * held.
 */
import { accountsOf, available } from '../../accounts';
import { book } from '../../activity';
import { refusal } from '../../answer';
import { Terms, holdForApproval, needsApproval } from '../../approvals';
import { DAY_MS } from '../../days';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { inCents } from '../../money';
import { Visit } from '../../visit';
import { Recurrence, schedule } from '../scheduled';
import { payeesOf } from './payees';

const BILLS_CATEGORY = 33;
const RECURRING_FIELDS = ['frequency', 'frequencyType', 'expiryDate'];
/**
 * Type d, w or m means every single day, week or month; type 0 or 1 takes its number from the
 * frequency field. So type 1 with frequency 2 is every two weeks.
 */
const ADVERBS: Record<string, Recurrence['unit']> = { d: 'day', w: 'week', m: 'month' };
const NOUNS: Record<string, Recurrence['unit']> = { 0: 'day', 1: 'week' };

const paymentsOf = kept<Member, { count: number }>(() => ({ count: 0 }));

/** It answers 400 both to a wrong frequency and to a payment that it holds for approval. Nothing tells a repeated payment from a new one. */
export function payBill({ member }: Visit, query: Query) {
  const { account, payee, amount, day } = paymentOf(member, query);
  const recurs = recurrenceOf(query);
  const today = startOf(query['browserDate']);
  // A recurring payment goes to the schedule even when it starts today; a single one dated today
  // or earlier is paid at once.
  const isDeferred = recurs || day > today;
  // Comes before the test of funds, so a payment can be held without the account covering it.
  if (needsApproval(member)) {
    const terms = isDeferred ? termsOf(today, day, recurs) : {};
    holdForApproval(member, { type: 'PayBill', from: account, to: payee.description, amount, ...terms });
    throw refusal(400);
  }

  if (isDeferred) {
    const billPayee = { name: payee.description, account: payee.vendorAccountNumber };
    schedule(member, { transactionType: 'BILL', billPayee, amount, scheduledDate: day, recurs });
  } else {
    // Funds are tested for what leaves the account now; a scheduled payment is accepted whatever
    // the balance.
    if (amount > available(account)) throw refusal(409);
    book(account, { amount: -amount, lines: ['Bill payment', payee.description], categoryId: BILLS_CATEGORY });
  }
  // The count rises with each accepted payment, scheduled or booked, and is padded to three
  // digits: the first ends in 001.
  return { body: `B${member.number}${String(++paymentsOf(member).count).padStart(3, '0')}` };
}

function paymentOf(member: Member, query: Query) {
  const within = (record: string, field: string): unknown => (query[record] as Query | undefined)?.[field];
  const account = accountsOf(member).find(({ accountNumber }) => accountNumber === within('fromAccount', 'number'));
  const payee = payeesOf(member).list.find(({ id }) => id === within('payee', 'id'));
  const amount = inCents(Number(within('amount', 'value')));
  const day = startOf(query['entryDate']);
  // The amount is tested by a negated comparison so that NaN, from a missing or unreadable value,
  // is refused too.
  if (!account?.everyday || !payee || !(amount > 0) || Number.isNaN(day)) throw refusal(422);
  return { account, payee, amount, day };
}

function recurrenceOf(query: Query): Recurrence | undefined {
  // Presence counts, not content: one of these fields, even empty, makes the request a recurring
  // one that must be valid.
  if (!RECURRING_FIELDS.some((field) => field in query)) return undefined;
  const type = String(query['frequencyType']);
  const unit = ADVERBS[type] ?? NOUNS[type];
  const every = type in ADVERBS ? 1 : Number(query['frequency']);
  const until = startOf(query['expiryDate']);
  // A missing expiry date gives NaN, which makes this comparison false and leads to the refusal.
  const endsLater = until > startOf(query['entryDate']);
  if (!unit || !Number.isInteger(every) || every < 1 || !endsLater) throw refusal(400);
  return { every, unit, until };
}

/** The signers are told a recurrence by the first letter of its unit. */
function termsOf(today: number, start: number, recurs?: Recurrence): Terms {
  // Local midnights can lie 23 or 25 hours more or less unevenly apart where clocks change;
  // rounding turns 6.96 days back into 7.
  const daysUntil = (day: number): number => Math.round((day - today) / DAY_MS);
  return {
    startsInDays: daysUntil(start),
    recurs: recurs && { frequencyType: recurs.unit[0].toUpperCase(), frequency: recurs.every },
    endsInDays: recurs && daysUntil(recurs.until),
  };
}

function startOf(day: unknown): number {
  // A time without a zone is read as local, where a bare date would be read as UTC. Text that is
  // no date gives NaN, which callers must allow for.
  return new Date(`${String(day)}T00:00`).getTime();
}
