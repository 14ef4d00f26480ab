/*
 * Breaks an answer one field at a time: `fieldsOf` lists the ways, `without` makes a copy with
 * null at one, and a throw from the shape marks that field as needed.
 */
import { Shape } from '@common/shape';

type Way = readonly string[];

/**
 * The fields without which the answer fails. Each is null in turn, those of records within it included:
 *
 *     expect(neededFields(accountDetails, DETAILS)).toEqual(['primary']);
 */
export function neededFields(shape: Shape<unknown>, answer: object): string[] {
  vi.spyOn(console, 'warn').mockReturnValue();
  const isNeeded = (way: Way): boolean => {
    try {
      shape(without(answer, way));
      return false;
    } catch {
      return true;
    }
  };
  return fieldsOf(answer)
    .filter(isNeeded)
    .map((way) => way.join('.'));
}

function fieldsOf(value: unknown, way: Way = []): Way[] {
  if (typeof value !== 'object' || value === null) return [];
  // `{ a: [5] }` gives `['a']` and `['a', '0']`: a parent comes before its own fields.
  return Object.entries(value).flatMap(([key, inner]) => [[...way, key], ...fieldsOf(inner, [...way, key])]);
}

function without(value: unknown, [key, ...further]: Way): unknown {
  const changed = further.length ? without((value as Record<string, unknown>)[key], further) : null;
  // Only copies change, so the next way starts from the full answer. Spreading an array would turn
  // it into a plain object.
  return Array.isArray(value) ? value.with(Number(key), changed) : { ...(value as object), [key]: changed };
}
