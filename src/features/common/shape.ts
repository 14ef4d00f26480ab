import { noAnswer } from '@platform/zqsdk/http';
import { localDay } from './localDay';

/**
 * What a service needs of an answer. A shape is a function: it gives the answer back typed, or fails as no answer does.
 *
 *     const payee = record({ id, description: shownText, nickname: optional(text) });
 *     type Payee = ReturnType<typeof payee>;
 *
 *     this.$sdkAdapter.callSDKGet('mobileBillPayPayee').then(rows(payee));
 *
 * A fault costs only what depends on it. So name a field strictly only where the app acts on it, read what is merely
 * shown with `shownText` or `lenient`, and what members read or choose from with `rows`. `list` is for entries of which
 * none may be missing: those of a sum, or of a ballot.
 *
 * `at` is the way to the value, such as "mobileBillPayPayee.0.id"; the log and the failure's `error` name it.
 */
export type Shape<T> = (value: unknown, at?: string) => T;

type Fields = Record<string, Shape<unknown>>;
type Omissible<F extends Fields> = { [K in keyof F]: undefined extends ReturnType<F[K]> ? K : never }[keyof F];
type Flat<T> = { [K in keyof T]: T[K] };
type RecordOf<F extends Fields> = Flat<
  { [K in Exclude<keyof F, Omissible<F>>]: ReturnType<F[K]> } & { [K in Omissible<F>]?: ReturnType<F[K]> }
>;

const DECIMAL = /^[-+]?\d*\.?\d+$/;
const DAY = /^\d{4}-\d\d-\d\d$/;
const YEAR = /(?<!\d)\d{4}(?!\d)/;
const DAY_WITH_TIME = /^\d{4}-\d\d-\d\d[T ]\d\d:/;

const sources = new WeakMap<object, string>();
/** While one shape of several is tried, a misfit is no news. */
let trials = 0;

/** Remembers which method of the host gave the answer, so that a misfit can be found. */
export function answerFrom<T>(source: string, answer: T): T {
  if (typeof answer === 'object' && answer !== null) sources.set(answer, source);
  // It carries no name to its shape, so the log has it beside the misfit.
  else if (answer !== undefined) console.debug(`${source} answers with ${answer === null ? 'null' : typeof answer}`);
  return answer;
}

function wayTo(value: unknown, at?: string): string {
  return at ?? sources.get(value as object) ?? '';
}

/** Never names the value, which may be the member's. */
function misfit(at = ''): never {
  const failure = noAnswer(at ? `Unexpected answer: ${at}` : 'Unexpected answer');
  if (!trials) console.warn(failure.error);
  throw failure;
}

/** A text or a number, as it came: the host wants it back that way. */
export const id: Shape<string | number> = (value, at) =>
  typeof value === 'string' || (typeof value === 'number' && Number.isFinite(value)) ? value : misfit(at);

/** A number becomes its digits. */
export const text: Shape<string> = (value, at) => String(id(value, at));

/** For words that are only shown: empty when there are none that can be read. */
export const shownText: Shape<string> = (value, at) => lenient(text)(value, at) ?? '';

/** It may come as a text, such as "12.50". */
export const number: Shape<number> = (value, at) =>
  typeof value === 'string' && !DECIMAL.test(value) ? misfit(at) : Number(id(value, at));

/** It may come as "true" or "false". */
export const boolean: Shape<boolean> = (value, at) => String(oneOf(true, false, 'true', 'false')(value, at)) === 'true';

const NO = /^\s*(|0|false|no|n|off)\s*$/i;

/** What counts as yes: the host may write a flag as 1, "true" or "Yes", and leave it out for no. */
export const flag: Shape<boolean> = (value) => Boolean(value) && !NO.test(String(value));

/**
 * From milliseconds, a date value of any library, a day alone, which begins where the device is, or whatever the browser
 * reads that names a year.
 */
export const date: Shape<Date> = (value, at) => {
  const moment: unknown = (value ?? '').valueOf();
  const found = typeof moment === 'number' ? new Date(moment) : dateOf(text(value, at));
  return found && !Number.isNaN(found.getTime()) ? found : misfit(at);
};

function dateOf(given: string): Date | undefined {
  if (DECIMAL.test(given)) return new Date(Number(given));
  // Safari reads no blank before the time.
  if (DAY_WITH_TIME.test(given)) return new Date(given.replace(' ', 'T'));
  return DAY.test(given) || !YEAR.test(given) ? localDay(given) : new Date(given);
}

export const anything: Shape<unknown> = (value) => value;

export function oneOf<const T extends readonly unknown[]>(...allowed: T): Shape<T[number]> {
  return (value, at) => (allowed.includes(value) ? value : misfit(at));
}

/** Absent or null: either reads as undefined, or as the fallback. */
export function optional<T>(shape: Shape<T>): Shape<T | undefined>;
export function optional<T>(shape: Shape<T>, fallback: NoInfer<T>): Shape<T>;
export function optional<T>(shape: Shape<T>, fallback?: T): Shape<T | undefined> {
  return (value, at) => (value === undefined || value === null ? structuredClone(fallback) : shape(value, at));
}

/** Absent or null, and it stays as it came: where the two differ in meaning, or the record goes back to the host. */
export function nullable<T>(shape: Shape<T>): Shape<T | null | undefined> {
  return (value, at) => (value === undefined || value === null ? value : shape(value, at));
}

/** The first of the two that fits. */
export function either<A, B>(first: Shape<A>, second: Shape<B>): Shape<A | B> {
  return (value, at) => {
    trials++;
    try {
      return first(value, at);
    } catch {
      // The second one tells.
    } finally {
      trials--;
    }
    return second(value, at);
  };
}

/** For a detail that is not worth the whole answer: what is missing or does not fit reads as undefined. */
export function lenient<T>(shape: Shape<T>): Shape<T | undefined> {
  return (value, at) => {
    try {
      return value === undefined || value === null ? undefined : shape(value, at);
    } catch {
      return undefined;
    }
  };
}

/** A text that holds JSON, as a setting may. */
export function json<T>(shape: Shape<T>): Shape<T> {
  return (value, at) => shape(parsed(text(value, at), at), at);
}

function parsed(source: string, at?: string): unknown {
  try {
    return JSON.parse(source);
  } catch {
    return misfit(at);
  }
}

/** All entries, or a failure. */
export function list<T>(entry: Shape<T>): Shape<T[]> {
  return (value, at) => entriesOf(value, at).map(([one, way]) => entry(one, way));
}

/** For a list of which only the first entry is ever read: the others may be anything. */
export function onlyFirst<T>(entry: Shape<T>): Shape<T[]> {
  return (value, at) =>
    entriesOf(value, at)
      .slice(0, 1)
      .map(([one, way]) => entry(one, way));
}

/**
 * Rows to read or choose from: one that does not fit is left out, and `isPartial` tells the screen.
 * Where none of them fits, the answer fails.
 */
export function rows<T>(row: Shape<T>): Shape<T[]> {
  const fitting = rowsThatFit(row);
  return (value, at) => {
    const read = fitting(value, at);
    return isPartial(read) && !read.length ? misfit(wayTo(value, at)) : read;
  };
}

/** The same for one of several lists in an answer: the others stand also where none of its rows fits. */
export function rowsThatFit<T>(row: Shape<T>): Shape<T[]> {
  return (value, at) => {
    const given = entriesOf(value, at);
    const read = given.flatMap(([one, way]) => {
      try {
        return [row(one, way)];
      } catch {
        return [];
      }
    });
    return read.length === given.length ? read : PartialList.from(read);
  };
}

function entriesOf(value: unknown, at?: string): (readonly [entry: unknown, at: string])[] {
  const way = wayTo(value, at);
  return Array.isArray(value) ? value.map((entry: unknown, i) => [entry, `${way}.${i}`] as const) : misfit(way);
}

/** What an array's own `map`, `filter`, `flatMap`, `slice` and `concat` make of it is a partial list too. */
class PartialList<T> extends Array<T> {}

/** Whether rows of the host are missing, in a list of `rows` or in one made from it. */
export function isPartial(given: unknown): boolean {
  return given instanceof PartialList;
}

/** The rows of several lists, which are partial together when one of them is. */
export function joined<T>(lists: readonly (readonly T[])[]): T[] {
  return madeFrom(lists, lists.flat());
}

/** A list that was made from others by other means than the array's own. It is partial when one of them is. */
export function madeFrom<T>(sources: readonly (readonly unknown[])[], made: T[]): T[] {
  return sources.some(isPartial) ? PartialList.from(made) : made;
}

/** Fields that it does not name pass through untouched. */
export function record<F extends Fields>(fields: F): Shape<RecordOf<F>> {
  return (value, at) => {
    const way = wayTo(value, at);
    const read = { ...fieldsOf(value, way) };
    for (const [name, shape] of Object.entries(fields)) {
      const field = shape(read[name], `${way}.${name}`);
      if (field === undefined) delete read[name];
      else read[name] = field;
    }
    return read as RecordOf<F>;
  };
}

/** A record whose keys the host chooses. */
export function dictionary<T>(entry: Shape<T>): Shape<Record<string, T>> {
  return (value, at) => {
    const way = wayTo(value, at);
    return Object.fromEntries(
      Object.entries(fieldsOf(value, way)).map(([key, one]) => [key, entry(one, `${way}.${key}`)]),
    );
  };
}

function fieldsOf(value: unknown, at: string): Record<string, unknown> {
  const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value);
  return isRecord ? (value as Record<string, unknown>) : misfit(at);
}
