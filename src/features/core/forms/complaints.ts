import { WritableSignal, linkedSignal } from '@angular/core';
import { Problem } from './problem';

/**
 * What is wrong with a form that is judged when it is sent, by the screen or by the host. What concerns one field of the
 * record is said until the member changes that field.
 */
export function complaints<P extends Problem = Problem>(record: () => object): WritableSignal<readonly P[]> {
  return linkedSignal<object, readonly P[]>({
    source: record,
    computation: (now, before) => before?.value.filter(({ field }) => isSame(field, before.source, now)) ?? [],
  });
}

function isSame(field: string | undefined, before: object, now: object): boolean {
  return field === undefined || Object.is(Reflect.get(before, field), Reflect.get(now, field));
}
