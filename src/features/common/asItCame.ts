import { Shape } from './shape';

const ORIGIN = Symbol('how the host gave it');

/** Each field of a record as the host gave it, and as a shape has read it. */
interface Origin {
  readonly given: ReadonlyMap<string, unknown>;
  readonly read: ReadonlyMap<string, unknown>;
}
interface HasOrigin {
  readonly [ORIGIN]?: Origin;
}

/**
 * For a record that goes back to the host. Its copies remember how it came, so that `asItCame` can undo the reading:
 *
 *     const tax = returned(record({ name: shownText, amount: number }));
 *     asItCame({ ...tax({ name: 123, amount: '7.50' }), name: 'GST' }); // { name: 'GST', amount: '7.50' }
 */
export function returned<T extends object>(shape: Shape<T>): Shape<T> {
  return (value, at) => {
    const read = shape(value, at);
    const given = Object.entries(value ?? {});
    // What could not be read stays a field, or a copy would have lost it.
    const unread = Object.fromEntries(given.filter(([name]) => !(name in read)).map(([name]) => [name, undefined]));
    const origin = { given: new Map(given), read: new Map(Object.entries(read)) };
    return { ...unread, ...read, [ORIGIN]: origin };
  };
}

/** For a copy that names its fields: `{ ...originOf(tax), taxId, name }`. */
export function originOf(record: object): HasOrigin {
  const { [ORIGIN]: origin }: HasOrigin = record;
  return { [ORIGIN]: origin };
}

/**
 * What the app sends: each field that still is what was read goes as the host gave it, or not at all if it gave none.
 * A record or a list within is gone through in the same way, so the records that matter there are `returned` too.
 */
export function asItCame(sent: object): object {
  const { [ORIGIN]: origin } = originOf(sent);
  const fields = Object.entries(sent).flatMap(([name, value]) => {
    const given = origin?.given.get(name);
    const isChanged = !origin || !Object.is(value, origin.read.get(name));
    if (isChanged || (hasFields(value) && hasFields(given))) return [[name, valueAsItCame(value)]];
    return origin.given.has(name) ? [[name, given]] : [];
  });
  return Object.fromEntries(fields) as object;
}

function valueAsItCame(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(valueAsItCame);
  return hasFields(value) ? asItCame(value) : value;
}

function hasFields(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !(value instanceof Date);
}
