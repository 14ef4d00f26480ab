/*
 * Checks what each shape accepts, what it makes of it and what it refuses, then how misfits are
 * reported and how left-out rows are remembered. The tests share one silenced spy on
 * `console.warn`, emptied before each, so that a test can compare the whole log.
 */
import {
  Shape,
  answerFrom,
  boolean,
  date,
  dictionary,
  either,
  flag,
  id,
  isPartial,
  joined,
  json,
  lenient,
  list,
  nullable,
  number,
  oneOf,
  optional,
  record,
  rows,
  rowsThatFit,
  shownText,
  text,
} from './shape';

describe('the shape of an answer', () => {
  const log = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  beforeEach(() => log.mockClear());

  // A field that reads as undefined is deleted from its record, so an optional null leaves {},
  // while `nullable` keeps the null of `a` and adds no `b`. `rowsThatFit` turns [null] into an
  // empty list, where `rows` would fail.
  it.each<[what: string, shape: Shape<unknown>, given: unknown, read: unknown]>([
    ['a number as text', number, '-12.50', -12.5],
    ['digits as text', text, 42, '42'],
    ['an id as it came', list(id), [42, '42'], [42, '42']],
    ['flags as text', list(boolean), ['false', 'true', false], [false, true, false]],
    [
      'whatever counts as yes',
      list(flag),
      [1, 'true', 'Yes', null, '0', 'FALSE', 'no'],
      [true, true, true, false, false, false, false],
    ],
    ['a day as a local one', date, '2018-03-05', new Date(2018, 2, 5)],
    ['a day with a time', date, '2018-03-05T10:00:00Z', new Date(Date.UTC(2018, 2, 5, 10))],
    ['a date value', date, new Date(5), new Date(5)],
    ['a date of a library', date, { valueOf: () => 5, _isUTC: false }, new Date(5)],
    ['a day in words', date, 'Feb 1, 2026 12:00:00 AM', new Date(2026, 1, 1)],
    ['a day with slashes', date, '2026/01/16', new Date(2026, 0, 16)],
    ['milliseconds', list(date), [1000, '1000'], [new Date(1000), new Date(1000)]],
    ['null as absent', record({ a: optional(text) }), { a: null }, {}],
    ['null as the fallback', optional(list(text), []), null, []],
    ['null and absent apart', record({ a: nullable(date), b: nullable(date) }), { a: null }, { a: null }],
    ['the second of two', either(list(text), record({ all: list(text) })), { all: [1] }, { all: ['1'] }],
    ['words that are only shown', list(shownText), ['A', 1, null, {}], ['A', '1', '', '']],
    ['the rows that fit', rows(text), ['A', null, 'B'], ['A', 'B']],
    ['no rows at all', rows(text), [], []],
    ['one list of several without a row that fits', rowsThatFit(text), [null], []],
    ['a broken detail as absent', record({ a: lenient(date) }), { a: 'soon' }, {}],
    ['JSON within a text', json(list(number)), '["1"]', [1]],
    ['keys of the host', dictionary(number), { a: '1' }, { a: 1 }],
  ])('reads %s', (_, shape, given, read) => {
    // A fallback is cloned, and in the tests' context a clone's `Array` is not the one of a literal.
    expect(structuredClone(shape(given))).toStrictEqual(structuredClone(read));
  });

  // Several of these would pass a plain conversion: `Number` reads '' as 0 and '0x10' as 16, but
  // the decimal pattern refuses both. As a date, 1e20 is a number beyond the range of `Date`, and
  // so gives an invalid one. A list of rows fails only when it has entries and none of them fits.
  it.each<[what: string, shape: Shape<unknown>, misfits: unknown[]]>([
    ['a number', number, ['', ' ', '12 dollars', '0x10', NaN, null, true, [1]]],
    ['a text', text, [undefined, null, {}, true]],
    ['JSON', json(list(number)), ['', '[1', '{}', [1]]],
    ['a flag', boolean, [undefined, 0, 'yes', ['true']]],
    ['a date', date, [null, true, {}, [5], '', 'Suite 5', '2018-02-30', '2018-13-01T10:00', 1e20]],
    ['a choice', oneOf('L', 'U'), ['l', undefined]],
    ['a list', list(text), [{}, null, 'ab', [null]]],
    ['rows', rows(text), [{}, null, 'ab', [null], [{}, null]]],
    ['a record', record({ a: optional(text) }), [[], null, '<html>', { a: {} }]],
  ])('takes nothing else for %s', (_, shape, misfits) => {
    // The second argument names the misfit in the report, since one test runs through several.
    for (const misfit of misfits) expect(() => shape(misfit), String(misfit)).toThrow();
  });

  it('lets other fields through, and leaves the answer as it was', () => {
    const answer = { amount: '5', hostId: { of: 'the host' }, __status: 207 };
    // `record` writes its results into a shallow copy: the amount becomes 5 there and stays '5' in
    // the answer, and fields without a shape are carried over.
    expect(record({ amount: number })(answer)).toEqual({ ...answer, amount: 5 });
    expect(answer.amount).toBe('5');
  });

  // `then` hands the shape the value alone, and no source was noted for this answer, so the way
  // begins with a dot. The 1 in it is the index of the second account, which has no balance.
  it('fails as no answer does, and says where', async () => {
    const accounts = record({ accounts: list(record({ balance: number })) });
    await expect(Promise.resolve({ accounts: [{ balance: 1 }, {}] }).then(accounts)).rejects.toEqual({
      __status: 0,
      body: {},
      error: '000 Unexpected answer: .accounts.1.balance',
    });
  });

  // In the first row the name and the date are logged, yet the row stays, as both are read
  // leniently. Its kind 'a' fails as a number without a word, because `either` mutes the log
  // during its first try, and then fits as a text. The second row lacks its id and is dropped
  // there, before its other fields are read. The third only leaves fields out, so nothing is
  // logged.
  it('logs each misfit with its method and path, never its value, and what is merely absent not at all', () => {
    const payee = record({ id, name: shownText, since: lenient(date), kind: either(number, text) });
    const payees = [{ id: 1, name: { first: 'Anna' }, since: 'secret', kind: 'a' }, { kind: 1 }, { id: 3, kind: 2 }];
    rows(payee)(answerFrom('mobileBillPayPayee', payees));
    expect(log.mock.calls.flat()).toEqual([
      '000 Unexpected answer: mobileBillPayPayee.0.name',
      '000 Unexpected answer: mobileBillPayPayee.0.since',
      '000 Unexpected answer: mobileBillPayPayee.1.id',
    ]);
  });

  // An array's own methods build their result with the class of the array they are called on, so
  // the mark survives `filter` and `map` even when the remaining rows are all sound. `joined`
  // flattens a plain outer array, which loses the class, so it has to look at each list and mark
  // the result anew.
  it('remembers that rows were left out, in whatever is made of the list', () => {
    const whole = rows(text)(['A', 'B']);
    const partial = rows(text)(['A', null, 'B']);
    expect(isPartial(whole.map(String))).toBe(false);
    expect(isPartial(partial.filter((one) => one === 'B').map(String))).toBe(true);
    expect(isPartial(joined([whole, partial]))).toBe(true);
    expect(isPartial(joined([whole, whole]))).toBe(false);
  });
});
