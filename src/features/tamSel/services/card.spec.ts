/*
 * Runs the card helpers on small tables of input and expected output. Cards are mostly built by
 * cardsOf from answers shaped like the host's, so the tests of locks and of the sent JSON cover
 * the reading of the answer as well.
 */
import { isPartial } from '@common/shape';
import { MaskPan } from '../filters/maskPan';
import { LOCK_TYPES, cardsOf, locksOf } from './card';
import { withoutRestrictedChars } from './restrictedChars';
import { TamselCardJsonService } from './TamselCardJsonService';

/** "CRD:L ATM:U" as the host lists it. */
const entries = (locks: string) =>
  locks.split(' ').map((lock) => ({ lockType: lock.slice(0, 3), lockStatus: lock.slice(4) }));

// The first entry of a type wins: "ATM:U ATM:L" stays off, "POS:L POS:U" is on. A small "l" or an
// empty status counts as off, and an unknown type such as WEB is dropped.
it.each([
  ['', []],
  ['INT:L CRD:L', ['CRD', 'INT']],
  ['CRD:U ATM:l POS:', []],
  ['ATM:U ATM:L POS:L POS:U', ['POS']],
  ['WEB:L', []],
])('reads the locks "%s" as %j', (given, on) => {
  const [{ locks }] = cardsOf([{ PAN: '1', locks: entries(given) }]);
  // Comparing entries instead of objects also checks that the locks come in the order of
  // LOCK_TYPES.
  expect(Object.entries(locks)).toEqual(LOCK_TYPES.map((type) => [type, { locked: on.some((one) => one === type) }]));
});

it('numbers the cards in the host’s order, and takes none without a number of its own', () => {
  const cards = cardsOf(['58190007', '12'].map((PAN) => ({ PAN, locks: [], kind: 'debit' })));
  expect(cards).toMatchObject([
    { id: 1, shorthand: '0007', kind: 'debit' },
    { id: 2, shorthand: '12' },
  ]);
  // Missing locks do not cost a card its place, but a missing number does, and isPartial then
  // tells that the list is incomplete.
  const some = cardsOf([{ PAN: '12', locks: null }, { PAN: null }]);
  expect([some.map(({ PAN }) => PAN), isPartial(some)]).toEqual([['12'], true]);
});

// An unchanged nickname becomes undefined, which JSON.stringify omits, while an emptied one is
// sent as "". In the last row CRD goes off and ATM goes on, so both are sent, in the order of
// LOCK_TYPES.
it.each([
  ['Blue', 'CRD:L', '{"PAN":"7","locks":[]}'],
  ['', 'CRD:L', '{"PAN":"7","nickname":"","locks":[]}'],
  ['"a\\', 'CRD:L', String.raw`{"PAN":"7","nickname":"\"a\\","locks":[]}`],
  ['Blue', 'ATM:L', '{"PAN":"7","locks":[{"type":"CRD","value":"U"},{"type":"ATM","value":"L"}]}'],
])('sends of a locked card "Blue" that became "%s" with %s only the changes', (nickname, locks, sent) => {
  const [loaded] = cardsOf([{ PAN: '7', nickname: 'Blue', locks: entries('CRD:L') }]);
  const edited = { ...loaded, nickname, locks: locksOf(entries(locks)) };
  expect(new TamselCardJsonService().assembleCardJson(edited, loaded)).toBe(sent);
});

it.each([
  ['a|b\\c"d;e,f&g=h<i>j', 'abcdefghij'],
  ['Zoé’s card #1 ☂', 'Zoé’s card #1 ☂'],
  ['a👍🏽b🇨🇦c', 'abc'],
  ['a\u2764\uFE0Fb\u2702\u20E0c', 'abc'],
  ['a🏃🏿\u200D\u2640\uFE0Fb👩\u200D👩\u200D👧c', 'abc'],
])('cleans the name %s', (typed, cleaned) => {
  expect(withoutRestrictedChars(typed)).toBe(cleaned);
});

// A number of 16 digits gives 12 stars and its last four digits. At 40 digits the stars stop at 30
// instead of 36.
it.each([
  [undefined, ''],
  ['12', ' 12'],
  ['1234', ' 1234'],
  ['5819000010011618', '************ 1618'],
  ['9'.repeat(40), `${'*'.repeat(30)} 9999`],
])('masks the number %s', (PAN, masked) => {
  expect(new MaskPan().transform(PAN)).toBe(masked);
});
