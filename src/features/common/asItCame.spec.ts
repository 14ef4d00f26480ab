/*
 * Checks that a record read by a shape goes back to the host as it came, save for real changes,
 * also in nested lists and for absent fields.
 */
import { asItCame, originOf, returned } from './asItCame';
import { date, lenient, list, number, optional, record, shownText } from './shape';

const tax = returned(record({ name: shownText, amount: number }));
const line = returned(
  record({ rate: number, note: shownText, since: lenient(number), taxes: optional(list(tax), []) }),
);

// The samples hold values that do not fit their shape, such as "May" for a number; the warnings
// are kept out of the test's output.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => undefined));

it('sends a record back as it came, but for what has changed', () => {
  const came = {
    id: '7',
    rate: '12.50',
    note: 123,
    since: 'May',
    taxes: [{ name: null, amount: '5.0' }],
    of: { a: 1 },
  };
  const read = line(came);
  expect(read).toMatchObject({ rate: 12.5, note: '123', taxes: [{ name: '', amount: 5 }] });

  // A copy that names its fields needs originOf, or the unchanged amount would go back as 5
  // instead of "5.0".
  const taxes = read.taxes.map((one) => ({ ...originOf(one), amount: one.amount, name: 'GST' }));
  expect(asItCame({ ...read })).toEqual(came);
  expect(asItCame({ ...read, rate: 13, taxes })).toEqual({
    ...came,
    rate: 13,
    taxes: [{ amount: '5.0', name: 'GST' }],
  });
});

// The fields note and since were never given, so they stay out; taxes was read as an empty list
// and goes back as the null it was.
it('sends no field that neither the host nor the member has filled in', () => {
  const read = line({ rate: 1, taxes: null });
  expect(asItCame({ ...read, at: new Date(5) })).toEqual({ rate: 1, taxes: null, at: new Date(5) });
});

// The host's value is an object with valueOf, not a Date, and has to come back as given.
it('sends a date of a library as that date', () => {
  const since = { valueOf: () => 5 };
  expect(asItCame(returned(record({ since: date }))({ since }))).toEqual({ since });
});
