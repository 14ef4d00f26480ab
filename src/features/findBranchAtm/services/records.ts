import { Shape, id, lenient, list, number, optional, record, text } from '@common/shape';

/** The database gives its flags as truth values or as 0 and 1. */
const flag: Shape<boolean> = (value) => [true, 'true', 1, '1'].some((yes) => yes === value);
const words = optional(text, '');
const some = <T>(entry: Shape<T>): Shape<T[]> => optional(list(entry), []);

export const position = record({ lat: lenient(number), lon: lenient(number) });

const address = optional(record({ street: words, city: words, prov: words, pcode: words }), {
  street: '',
  city: '',
  prov: '',
  pcode: '',
});

const day = record({
  dayOfWeek: optional(number, 0),
  label: words,
  /** Opening and closing times, as "hh:mm". */
  hours: some(record({ o: words, c: words })),
});

const branchRecord = record({
  name: words,
  address,
  branch: words,
  transit: words,
  phones: some(record({ info: words, num: words })),
  hours: some(record({ title: words, days: some(day) })),
  services: some(text),
});

const atmRecord = record({
  instId: optional(text),
  inst: words,
  address,
  networks: some(text),
  flags: some(text),
  hours: lenient(text),
  langs: some(text),
});

export const placeRecord = record({
  uid: optional(id, ''),
  name: words,
  lat: lenient(number),
  lon: lenient(number),
  address,
  isBranch: flag,
  isAtm: flag,
  branches: some(branchRecord),
  atm: optional(atmRecord),
});

export const creditUnionRecord = record({ instId: text, atmNetworks: some(text), branchServices: some(text) });

export type Address = ReturnType<typeof address>;
export type Day = ReturnType<typeof day>;
export type BranchRecord = ReturnType<typeof branchRecord>;
export type AtmRecord = ReturnType<typeof atmRecord>;
export type PlaceRecord = ReturnType<typeof placeRecord>;
export type Uid = PlaceRecord['uid'];
