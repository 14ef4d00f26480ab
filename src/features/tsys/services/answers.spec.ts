/*
 * Pins down which fields of the host's answers are indispensable, by listing the paths without
 * which a sample answer can't be read. A field that becomes required by mistake shows up here as
 * an extra path.
 */
import { neededFields } from '@testing/neededFields';
import { accountDetails, transactions } from './answers';

const DAY = { month: 'JANUARY', dayOfMonth: 3, year: 2018 };

it('an account needs no more than the word whether the member is its primary card holder', () => {
  const holder = (cardHolderId: string) => ({ cardHolderId, cardHolderName: 'Anna', status: 'Active' });
  const details = {
    primary: true,
    customerId: '1',
    currentBalance: 20,
    paymentDue: DAY,
    rewardsEligible: true,
    transactionFilterInfo: { statementPeriods: [DAY], cardHolders: [holder('1'), holder('2')] },
  };
  expect(neededFields(accountDetails, details)).toEqual(['primary']);
});

it('a transaction needs no more than its card holder, without which it is left out', () => {
  const tea = { cardHolderId: '1', transactionDate: DAY, description: 'Tea', amount: 5, creditFlag: false };
  // With two entries, one that can't be read is left out and the other stands. With a single entry
  // nothing would remain, so its card holder id becomes necessary to the whole answer.
  expect(neededFields(transactions, { creditCardsTransactions: [tea, tea] })).toEqual(['creditCardsTransactions']);
  expect(neededFields(transactions, { creditCardsTransactions: [tea] })).toEqual([
    'creditCardsTransactions',
    'creditCardsTransactions.0',
    'creditCardsTransactions.0.cardHolderId',
  ]);
});
