import { computed } from '@angular/core';

/** A record that a form may change. Every writable signal is one. */
export interface Editable<T> {
  (): T;
  set(record: T): void;
}

/** One section of a larger record. Where the host may leave it out, `empty` stands in until something is entered. */
export function sectionOf<T, K extends keyof T>(record: Editable<T>, key: K): Editable<T[K]>;
export function sectionOf<T, K extends keyof T>(
  record: Editable<T>,
  key: K,
  empty: NonNullable<T[K]>,
): Editable<NonNullable<T[K]>>;
export function sectionOf<T, K extends keyof T>(record: Editable<T>, key: K, empty?: T[K]): Editable<T[K] | undefined> {
  const section = computed(() => record()[key] ?? empty);
  return Object.assign(section, { set: (value: T[K] | undefined) => record.set({ ...record(), [key]: value }) });
}
