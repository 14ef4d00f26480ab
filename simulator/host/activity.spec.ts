/*
 * Checks that booking changes the balance and adds one transaction, without rewriting older ones.
 */
import { accountsOf } from './accounts';
import { activityOf, book } from './activity';
import { allMembers } from './members';

it('books on top of an account’s past, which stays as it was', () => {
  // Two calls of `allMembers` give separate accounts, so the second still shows the unbooked past.
  const [[account], [untouched]] = [accountsOf(allMembers()[0]), accountsOf(allMembers()[0])];
  book(account, { amount: -18.07, lines: ['Bill payment', '<b>Gas & Light'] });

  const [booked, ...past] = activityOf(account);
  // 4218.07 less 18.07.
  expect(account.balance).toBe(4200);
  expect(booked).toMatchObject({
    runningBalance: { value: 4200 },
    descriptionsText: 'Bill payment<br>&lt;b&gt;Gas &amp; Light',
  });
  expect(past).toEqual(activityOf(untouched));
  expect(past.map(({ transactionId }) => transactionId)).not.toContain(booked.transactionId);
});
