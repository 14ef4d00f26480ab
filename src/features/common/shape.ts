import { noAnswer } from '@platform/zqsdk/http';
import { localDay } from './localDay';

/**
 * What a service needs of an answer. A shape is a function: it gives the answer back typed, or fails as no answer does.
 *
 *     const payee = record({ id, description: text, nickname: optional(text) });
 *     type Payee = ReturnType<typeof payee>;
 *
 *     this.$sdkAdapter.callSDKGet('mobileBillPayPayee').then(list(payee));
 *
 * `at` is the way to the value, such as ".0.id"; the failure's `error` names it.
 */
export type Shape<T> = (value: unknown, at?: string) => T;

type Fields = Record<string, Shape<unknown>>;
type Omissible<F extends Fields> = { [K in keyof F]: undefined extends ReturnType<F[K]> ? K : never }[keyof F];
type Flat<T> = { [K in keyof T]: T[K] };
type RecordOf<F extends Fields> = Flat<
  { [K in Exclude<keyof F, Omissible<F>>]: ReturnType<F[K]> } & { [K in Omissible<F>]?: ReturnType<F[K]> }
>;

const DECIMAL = /^[-+]?\d*\.?\d+$/;
const DAY_WITH_TIME = /^\d{4}-\d\d-\d\d[T ]\d\d:/;

function misfit(at = ''): never {
  throw noAnswer(`Unexpected answer${at}`);
}

/** A text or a number, as it came: the host wants it back that way. */
export const id: Shape<string | number> = (value, at) =>
  typeof value === 'string' || (typeof value === 'number' && Number.isFinite(value)) ? value : misfit(at);

/** A number becomes its digits. */
export const text: Shape<string> = (value, at) => String(id(value, at));

/** It may come as a text, such as "12.50". */
export const number: Shape<number> = (value, at) =>
  typeof value === 'string' && !DECIMAL.test(value) ? misfit(at) : Number(id(value, at));

/** It may come as "true" or "false". */
export const boolean: Shape<boolean> = (value, at) => String(oneOf(true, false, 'true', 'false')(value, at)) === 'true';

/** From milliseconds, from a day with a time, or from a day alone, which begins where the device is. */
export const date: Shape<Date> = (value, at) => {
  const found = dateOf(id(value, at));
  return found && !Number.isNaN(found.getTime()) ? found : misfit(at);
};

function dateOf(given: string | number): Date | undefined {
  if (typeof given === 'number' || DECIMAL.test(given)) return new Date(Number(given));
  // Safari reads no blank before the time.
  return DAY_WITH_TIME.test(given) ? new Date(given.replace(' ', 'T')) : localDay(given);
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
    try {
      return first(value, at);
    } catch {
      return second(value, at);
    }
  };
}

/** For a detail that is not worth the whole answer: what does not fit reads as undefined. */
export function lenient<T>(shape: Shape<T>): Shape<T | undefined> {
  return either(shape, () => undefined);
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

export function list<T>(entry: Shape<T>): Shape<T[]> {
  return (value, at = '') => (Array.isArray(value) ? value.map((one, i) => entry(one, `${at}.${i}`)) : misfit(at));
}

/** Fields that it does not name pass through untouched. */
export function record<F extends Fields>(fields: F): Shape<RecordOf<F>> {
  return (value, at = '') => {
    const read = { ...fieldsOf(value, at) };
    for (const [name, shape] of Object.entries(fields)) {
      const field = shape(read[name], `${at}.${name}`);
      if (field === undefined) delete read[name];
      else read[name] = field;
    }
    return read as RecordOf<F>;
  };
}

/** A record whose keys the host chooses. */
export function dictionary<T>(entry: Shape<T>): Shape<Record<string, T>> {
  return (value, at = '') =>
    Object.fromEntries(Object.entries(fieldsOf(value, at)).map(([key, one]) => [key, entry(one, `${at}.${key}`)]));
}

function fieldsOf(value: unknown, at: string): Record<string, unknown> {
  const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value);
  return isRecord ? (value as Record<string, unknown>) : misfit(at);
}
