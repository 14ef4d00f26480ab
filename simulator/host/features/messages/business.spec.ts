/*
 * Tests what the bakery's signer sets off by approving transactions: money booked, a transfer
 * scheduled, or a refusal. The tests go through the same methods that the host offers, then look
 * at the balance, the lists or the schedule. Each test approves numbers that no other test uses,
 * and the one that empties the account comes last.
 */
import { book } from '../../activity';
import { allMembers } from '../../members';
import { Visit } from '../../visit';
import { scheduled } from '../scheduled';
import { business, transactionLists } from './business';

function bakery() {
  const member = allMembers().find(({ key }) => key === 'bakery')!;
  // Only these three fields are filled in, and the cast hides the rest. Code under test that needs
  // another one, such as say, would fail here.
  const visit = { member, bank: {}, language: 'en' } as Visit;
  const approve = (number: string) =>
    business.methods!['pendingTransactions']['approveTransaction'](visit, { given: [number] });
  return { visit, approve, account: member.memberships[0].accounts[0] };
}

const refusedWith = (status: number) => expect.objectContaining({ status }) as Error;

it('books a payment with its charge at the last approval, and only once', () => {
  const { approve, account } = bakery();
  const before = account.balance;
  approve('70102');
  expect(() => approve('70102')).toThrow(refusedWith(409));
  // 1280 for the payment and 1.50 for the charge. The second approval was refused before it booked
  // anything, so the sum is taken once.
  expect(before - account.balance).toBeCloseTo(1281.5);
});

it('passes a transaction that needs a third signature on to the others, and moves no money', () => {
  const { visit, approve, account } = bakery();
  const before = account.balance;
  approve('70104');
  // The partner and the signer make two of three signatures. It comes before 70109, which waits
  // for others too.
  expect(transactionLists(visit).transactionsForOthers[0].pendingTransactionNumber).toBe('70104');
  expect(account.balance).toBe(before);
});

it('schedules an approved later transfer, and calls off what an approved deletion names', () => {
  const { visit, approve } = bakery();
  ['70105', '70106', '70107'].forEach(approve);
  // The array must match in length as well, so a leftover Lakeside Telecom payment would fail the
  // test.
  expect(scheduled.methods!['billsTransfers']['get'](visit, { transfers: '1', billpayments: '1' })).toMatchObject([
    { billPayee: { name: 'City Hydro' } },
    { destinationAccount: { name: 'Payroll' }, amount: { value: 750 }, recurs: { every: 3, unit: 'month' } },
    { destinationAccount: { name: 'Line of Credit' } },
  ]);
});

it('refuses what the account cannot bear, and lets it wait', () => {
  const { visit, approve, account } = bakery();
  book(account, { amount: -account.balance, lines: ['Withdrawal'] });
  // The refusal comes before the status or the history changes, which is why 70101 still leads the
  // signer's list.
  expect(() => approve('70101')).toThrow(refusedWith(534));
  expect(transactionLists(visit).transactionsForMe[0].pendingTransactionNumber).toBe('70101');
});
