import { Shape, either, id, lenient, list, number, optional, record, text } from '@common/shape';

/** The database gives its flags as truth values or as 0 and 1. */
const flag: Shape<boolean> = (value) => [true, 'true', 1, '1'].some((yes) => yes === value);
const words = either(text, () => '');

/** The entries that can be read: one branch's odd phone number must not cost the member a whole page of places. */
function some<T>(entry: Shape<T>): Shape<T[]> {
  return (value) => (Array.isArray(value) ? value.flatMap((one) => lenient(entry)(one) ?? []) : []);
}

export const position = record({ lat: lenient(number), lon: lenient(number) });

const addressParts = record({ street: words, city: words, prov: words, pcode: words });
const address = either(addressParts, () => addressParts({}));

const day = record({
  dayOfWeek: either(number, () => 0),
  label: words,
  /** Opening and closing times, as "hh:mm". A day with unreadable ones is left out, not called closed. */
  hours: optional(list(record({ o: text, c: text })), []),
});

const branchRecord = record({
  name: words,
  address,
  branch: words,
  transit: words,
  phones: some(record({ info: words, num: text })),
  hours: some(record({ title: words, days: some(day) })),
  services: some(text),
});

const atmRecord = record({
  instId: lenient(text),
  inst: words,
  address,
  networks: some(text),
  flags: some(text),
  hours: lenient(text),
  langs: some(text),
});

export const placeRecord = record({
  uid: id,
  name: words,
  lat: lenient(number),
  lon: lenient(number),
  address,
  isBranch: flag,
  isAtm: flag,
  branches: some(branchRecord),
  atm: lenient(atmRecord),
});

export const creditUnionRecord = record({
  /** Without one, no ATM counts as the credit union's own. */
  instId: either(text, () => '-1'),
  atmNetworks: some(text),
  branchServices: some(text),
});

export type Address = ReturnType<typeof address>;
export type Day = ReturnType<typeof day>;
export type BranchRecord = ReturnType<typeof branchRecord>;
export type AtmRecord = ReturnType<typeof atmRecord>;
export type PlaceRecord = ReturnType<typeof placeRecord>;
export type Uid = PlaceRecord['uid'];
