import { distinctMemberships, distinctPayees } from './billRecords';
import { searchTerm, vendorsNamed, vendorsOf } from './vendorSearch';

it('asks once for each member number, those without leading zeros first', () => {
  const groups = ['007', '30', '4', '30'].map((memberNumber) => ({ membership: { memberNumber }, accountList: [] }));
  expect(distinctMemberships(groups).map(({ memberNumber }) => memberNumber)).toEqual(['4', '30', '007']);
});

it('lists a payee once, as the first membership has it, and whole-number ids first', () => {
  const payee = (id: string | number, description: string) => ({ id, description, vendorAccountNumber: '' });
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
  expect(vendorsNamed(vendors, 'Gas')).toEqual([vendors[1], vendors[0]]);
  expect(vendorsOf(vendors.toReversed(), { id: 1, description: '' })).toEqual([vendors[0], vendors[1]]);
});

it('searches by 3 to 40 characters, blanks around them aside', () => {
  const longest = 'x'.repeat(40);
  expect([' ab ', ' abc ', longest, `${longest}x`].map(searchTerm)).toEqual([undefined, 'abc', longest, undefined]);
});
