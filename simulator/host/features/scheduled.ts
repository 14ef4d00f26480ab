/*
 * Keeps what each member has arranged to pay or transfer later, and shows it as data for the app
 * and as a page. Items are added and called off through schedule and unschedule, which change one
 * list per member that stays in order of date. The method and the page both read it through a step
 * that adds formatted amounts. Nothing here carries a payment out.
 */
import { accountsOf } from '../accounts';
import { heldOf } from '../approvals';
import { dayFromToday } from '../days';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Markup, dayName, page, row, rows } from '../layout';
import { Member } from '../members';
import { money } from '../money';
import { Visit } from '../visit';

export interface Recurrence {
  readonly every: number;
  readonly unit: 'day' | 'week' | 'month';
  readonly until: number;
}

interface Scheduled {
  readonly transactionType: 'BILL' | 'TRANSFER';
  readonly billPayee?: { readonly name: string; readonly account: string };
  readonly destinationAccount?: { readonly name: string };
  readonly amount: number;
  readonly scheduledDate: number;
  /** For a payment that recurs: every so many days, weeks or months, until a day. */
  readonly recurs?: Recurrence;
}

export const scheduled: HostFeature = {
  methods: {
    billsTransfers: {
      // Each kind needs its own flag with the text 1; with neither flag the answer is empty.
      get: (visit, { transfers, billpayments }) =>
        scheduledItems(visit).filter(
          ({ transactionType }) => (transactionType === 'BILL' ? billpayments : transfers) === '1',
        ),
    },
  },
  pages: { '/OnlineBanking/Scheduled': { get: (c) => c.html(scheduledPage(c.var.visit, c.req.query('show'))) } },
};

export function schedule(member: Member, item: Scheduled): void {
  arranged(member).push(item);
  // Sorted in place after the addition, so readers need not sort and unschedule meets the soonest
  // match first.
  arranged(member).sort((a, b) => a.scheduledDate - b.scheduledDate);
}

/** Calls off what is arranged for that payee or account. */
export function unschedule(member: Member, name: string): void {
  // Removes one item, so a second one for the same name stays. A recurring payment is a single
  // item and goes with all its repeats. An unknown name changes nothing.
  const at = arranged(member).findIndex((item) => receiverOf(item) === name);
  if (at >= 0) arranged(member).splice(at, 1);
}

/**
 * The amount is left out of the type because stored items hold a number there and displayed ones
 * an object.
 */
function receiverOf({ billPayee, destinationAccount }: Omit<Scheduled, 'amount'>): string {
  return billPayee?.name ?? destinationAccount?.name ?? '';
}

/** What the member has arranged for the next weeks, the soonest first. */
function scheduledItems({ member, language }: Visit) {
  return arranged(member).map((item) => ({
    ...item,
    amount: { value: item.amount, formattedValue: money(item.amount, language) },
  }));
}

function scheduledPage(visit: Visit, show?: string): Markup {
  const { say } = visit;
  // The kind in small letters, bill or transfer, selects; without it both are shown. Held payments
  // are listed on the page in either case.
  const items = scheduledItems(visit).filter(({ transactionType }) => !show || transactionType.toLowerCase() === show);
  const lines = items.map((item) =>
    row({
      title: receiverOf(item),
      about: dayName(visit, new Date(item.scheduledDate)) + recurrenceText(visit, item.recurs),
      value: item.amount.formattedValue,
    }),
  );
  return page(visit, say('Scheduled', 'Prévus'), [
    ...heldList(visit),
    rows(lines, say('Nothing is scheduled.', 'Rien n’est prévu.')),
  ]);
}

function recurrenceText(visit: Visit, recurs?: Recurrence): string {
  if (!recurs) return '';
  // The locale's unit format supplies the plural: 2 and week give 2 weeks in English.
  const period = recurs.every.toLocaleString(visit.language, { style: 'unit', unit: recurs.unit, unitDisplay: 'long' });
  const end = dayName(visit, new Date(recurs.until));
  return visit.say(`, then every ${period} until ${end}`, `, puis à intervalle de ${period} jusqu’au ${end}`);
}

function heldList({ member, language, say }: Visit): Markup[] {
  const waiting = say('Waiting for approval', 'En attente d’approbation');
  const lines = heldOf(member).map(({ to, number, amount }) =>
    row({ title: to, about: `${waiting} · ${number}`, value: money(amount, language) }),
  );
  return lines.length ? [rows(lines, '')] : [];
}

const arranged = kept((member: Member): Scheduled[] => {
  // The first account is passed over, so a member with a single account starts with nothing
  // arranged, and transfers go to the next two at most.
  const [, ...others] = accountsOf(member);
  if (!others.length) return [];
  const bills = [
    {
      transactionType: 'BILL',
      billPayee: { name: 'City Hydro', account: '4410' },
      amount: 118.42,
      scheduledDate: Number(dayFromToday(3)),
    },
    {
      transactionType: 'BILL',
      billPayee: { name: 'Lakeside Telecom', account: '90021' },
      amount: 85,
      scheduledDate: Number(dayFromToday(9)),
    },
  ] as const;
  const transfers = others.slice(0, 2).map(
    ({ name }, i) =>
      ({
        transactionType: 'TRANSFER',
        destinationAccount: { name },
        amount: 250,
        scheduledDate: Number(dayFromToday(6 + 8 * i)),
      }) as const,
  );
  // Bills fall 3 and 9 days ahead, transfers 6 and 14, so the joined list has to be sorted to give
  // 3, 6, 9, 14.
  return [...bills, ...transfers].sort((a, b) => a.scheduledDate - b.scheduledDate);
});
