/*
 * Checks how the host's records are made distinct, ordered, searched and sent back. The first four
 * tests call pure functions on small literals. The last one takes `ServiceBillPayment` through a
 * whole payment against a `FakeHost`, from reading the accounts to paying from one of them.
 */
import { TestBed } from '@angular/core/testing';
import { isPartial } from '@common/shape';
import { FakeHost } from '@testing/fakeHost';
import { distinctMemberships, distinctPayees } from './billRecords';
import { EMPTY_FORM, payBillRequest } from './payment';
import { ServiceBillPayment } from './serviceBillPayment';
import { searchTerm, vendorsNamed, vendorsOf } from './vendorSearch';

it('asks once for each member number, those without leading zeros first', () => {
  // The expected order is that of the keys of a JavaScript object: whole numbers first and
  // ascending, so 4 and 30, then other texts such as "007" in the order in which they came.
  const groups = ['007', '30', '4', '30'].map((memberNumber) => ({
    membership: { memberNumber, memberName: '' },
    accountList: [],
  }));
  expect(distinctMemberships(groups).map(({ memberNumber }) => memberNumber)).toEqual(['4', '30', '007']);
});

it('lists a payee once, as the first membership has it, and whole-number ids first', () => {
  const payee = (id: string | number, description: string) => ({ id, description, vendorAccountNumber: '' });
  // The number 30 and the text "30" count as one id, so "again" is dropped. "__proto__" is here
  // because assigning to that key of a plain object sets its prototype and adds no entry.
  const lists = [
    [payee('A7', 'c'), payee(30, 'b'), payee('__proto__', 'd')],
    [payee('30', 'again'), payee(4, 'a')],
  ];
  expect(distinctPayees(lists).map(({ description }) => description)).toEqual(['a', 'b', 'c', 'd']);
});

it('orders found vendors without regard to case, and those of a category by character code', () => {
  const vendors = [
    { description: 'Bay GAS', categoryId: 1 },
    { description: 'air gas', categoryId: 1 },
    { description: 'Hydro', categoryId: 2 },
  ];
  // In lower case "air gas" comes before "bay gas", although by character code "B" (66) comes
  // before "a" (97).
  expect(vendorsNamed(vendors, 'Gas')).toEqual([vendors[1], vendors[0]]);
  // Here the codes decide, so "Bay GAS" is first. The reversed input shows that the order comes
  // from sorting.
  expect(vendorsOf(vendors.toReversed(), { id: 1, description: '' })).toEqual([vendors[0], vendors[1]]);
});

it('searches by 3 to 40 characters, blanks around them aside', () => {
  const longest = 'x'.repeat(40);
  // The first text has four characters, but only two once it is trimmed. The last has 41, one too
  // many.
  expect([' ab ', ' abc ', longest, `${longest}x`].map(searchTerm)).toEqual([undefined, 'abc', longest, undefined]);
});

it('pays from and to records that lack what is only shown, and sends them as they came', async () => {
  const membership = { memberNumber: 12, memberName: null };
  const account = { number: 7, description: null, balance: '12.50', type: 'C' };
  const payee = { id: 4, description: 'Hydro', vendorAccountNumber: null, nickname: null };
  const host = new FakeHost()
    .answers('mobileBillPayAccounts.get', [{ membership, accountList: [{ balance: 1 }, account] }, null])
    .answers('mobileBillPayPayee.get', [payee, { id: null }])
    .answers('mobileBillPayPayBill.add', {});
  TestBed.configureTestingModule({ providers: [host.provider] });
  const service = TestBed.inject(ServiceBillPayment);

  // The null group, the account without a number and the payee without an id are left out.
  // `isPartial` must still be true of the payees after `distinctPayees` has built a new list.
  const [group, ...others] = await service.getAccounts();
  const payees = distinctPayees([await service.getPayees(group.membership)]);
  expect([others, isPartial(group.accountList), isPartial(payees)]).toEqual([[], true, true]);
  // The query holds the number 12 and the null name as the host gave them, not as the readers in
  // `billRecords` present them.
  expect(host.asked.at(-1)).toEqual(['mobileBillPayPayee.get', { query: membership }]);

  const form = { fromAccount: group.accountList[0], payee: payees[0], amount: 5, entryDate: '2027-03-05' };
  const request = payBillRequest({ ...EMPTY_FORM, ...form }, new Date());
  // An answer without a body still counts as paid, with an empty confirmation number.
  expect(await service.payBill(request!)).toBe('');
  expect(host.asked.at(-1)).toMatchObject(['mobileBillPayPayBill.add', { query: { fromAccount: account, payee } }]);
});
