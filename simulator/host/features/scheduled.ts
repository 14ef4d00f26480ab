import { accountsOf } from '../accounts';
import { dayFromToday } from '../days';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Markup, dayName, page, row, rows } from '../layout';
import { Member } from '../members';
import { money } from '../money';
import { Visit } from '../visit';

interface Scheduled {
  readonly transactionType: 'BILL' | 'TRANSFER';
  readonly billPayee?: { readonly name: string; readonly account: string };
  readonly destinationAccount?: { readonly name: string };
  readonly amount: number;
  readonly scheduledDate: number;
}

export const scheduled: HostFeature = {
  methods: {
    billsTransfers: {
      get: (visit, { transfers, billpayments }) =>
        scheduledItems(visit).filter(
          ({ transactionType }) => (transactionType === 'BILL' ? billpayments : transfers) === '1',
        ),
    },
  },
  pages: { '/OnlineBanking/Scheduled': { get: (c) => c.html(scheduledPage(c.var.visit, c.req.query('show'))) } },
};

/** What the member has arranged for the next weeks, the soonest first. */
function scheduledItems({ member, language }: Visit) {
  return arranged(member).map((item) => ({
    ...item,
    amount: { value: item.amount, formattedValue: money(item.amount, language) },
  }));
}

function scheduledPage(visit: Visit, show?: string): Markup {
  const { say } = visit;
  const items = scheduledItems(visit).filter(({ transactionType }) => !show || transactionType.toLowerCase() === show);
  return page(
    visit,
    say('Scheduled', 'Prévus'),
    rows(
      items.map(({ billPayee, destinationAccount, scheduledDate, amount }) =>
        row({
          title: billPayee?.name ?? destinationAccount?.name ?? '',
          about: dayName(visit, new Date(scheduledDate)),
          value: amount.formattedValue,
        }),
      ),
      say('Nothing is scheduled.', 'Rien n’est prévu.'),
    ),
  );
}

const arranged = kept((member: Member): Scheduled[] => {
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
  return [...bills, ...transfers].sort((a, b) => a.scheduledDate - b.scheduledDate);
});
