/*
 * Checks the function that turns scheduled items into the card, without services or a host. The
 * items are built from one default, a bill of $5.00, in which a test replaces what matters to it.
 */
import { ScheduledItem, billsTransfersOf } from './billsTransfersTransformer';

/**
 * Months count from zero, so 4 is May. The late hour would show a shift to UTC: west of Greenwich
 * the date would become May 06.
 */
const MAY_5 = new Date(2018, 4, 5, 23, 30);
const item = (fields: Partial<ScheduledItem>): ScheduledItem => ({
  transactionType: 'BILL',
  amount: { formattedValue: '$5.00' },
  scheduledDate: MAY_5,
  ...fields,
});
const hydro = item({ billPayee: { name: 'Hydro', account: '44' } });
const savings = item({ transactionType: 'TRANSFER', destinationAccount: { name: 'Savings' } });

it('shows the first three scheduled items and counts all', () => {
  const card = billsTransfersOf([savings, hydro, hydro, hydro, hydro], 'BILL');
  expect(card).toMatchObject({ hasBillsAndTransfers: true, transactionError: 0, totalTransactions: 5 });
  expect(card.billsAndTransfers).toHaveLength(3);
  expect(card.billsAndTransfers.slice(0, 2)).toEqual([
    { payee: { name: 'Savings', account: '' }, amount: '$5.00', date: 'on May 05', showQuery: 'show=transfer' },
    { payee: { name: 'Hydro', account: '44' }, amount: '$5.00', date: 'on May 05', showQuery: 'show=bill' },
  ]);
});

// The comparison minds upper and lower case, and what is no bill counts as a transfer.
it('takes for a bill only what the host calls by that very word', () => {
  expect(billsTransfersOf([item({ transactionType: 'bill' })], 'BILL').billsAndTransfers[0].showQuery).toBe(
    'show=transfer',
  );
});

it('has no card when nothing is scheduled', () =>
  expect(billsTransfersOf([], 'BILL').hasBillsAndTransfers).toBe(false));
