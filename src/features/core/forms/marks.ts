import { signal } from '@angular/core';
import { Problem } from './problem';

/** Marks on the fields of a form. A field shows its mark only while it is pristine: until the member changes it. */
export class Marks {
  private readonly marked = signal<readonly Problem[]>([]);

  /** Takes names of fields, or problems, whose message is then said at the field. */
  add(fields: readonly (string | Problem | undefined)[]): void {
    const added = fields.flatMap((field) => (typeof field === 'string' ? { field } : (field ?? [])));
    this.marked.update((marked) => [...marked, ...added]);
  }

  /** Of the fields named, or of all. */
  clear(fields?: readonly string[]): void {
    this.marked.update((marked) => (fields ? marked.filter(({ field = '' }) => !fields.includes(field)) : []));
  }

  on(name: string): Problem[] {
    return this.marked().filter(({ field }) => field === name);
  }
}
