import { Signal, computed, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { Properties } from '@common/properties';
import { Screen } from '@navigation/screen';
import { Form } from './editing';
import { Problem } from './problem';

/** The key of a text for each rule, by the rule's name; or one key for whichever rule fails. */
export type MessageKeys = string | Readonly<Record<string, string>>;

export interface ProblemSettings<K> {
  /** Unless given, the screen's `TextProperties`. */
  readonly texts?: Pick<Properties, 'get'>;
  /** When a field begins to say what is wrong: once the member has left it, unless given. */
  readonly once?: 'left' | 'changed';
  /** Fields that do not wait until they are left, such as a date. */
  readonly eager?: readonly K[];
}

/** What is wrong with the form and due to be said, in the order of `keys`. Call it while a screen is constructed. */
export function problems<T extends object, K extends keyof T & string>(
  form: Form<T, K>,
  keys: Partial<Record<NoInfer<K>, MessageKeys>>,
  { texts = screenTexts(), once = 'left', eager = [] }: ProblemSettings<NoInfer<K>> = {},
): Signal<readonly Problem[]> {
  const fields = [...new Set([...Object.keys(keys), ...Object.keys(form.controls)])] as K[];

  const isDue = (field: K, { dirty, touched }: AbstractControl): boolean =>
    once === 'changed' ? dirty : touched || (dirty && eager.includes(field));

  const problemsOf = (field: K): Problem[] => {
    const control = form.field(field);
    if (!control?.invalid || !isDue(field, control)) return [];
    // The field itself says how it takes a number.
    if (Number.isNaN(control.value)) return [{ field }];
    const failed = failedKeys(control, keys[field]);
    return failed.length ? failed.map((key) => ({ field, message: texts.get(key) })) : [{ field }];
  };

  return computed(() => fields.flatMap(problemsOf));
}

function failedKeys(control: AbstractControl, keys: MessageKeys = {}): string[] {
  if (typeof keys === 'string') return [keys];
  return Object.entries(keys).flatMap(([rule, key]) => (control.hasError(rule) ? key : []));
}

function screenTexts(): Properties {
  const { TextProperties, _TextProperties } = inject(Screen).values;
  const texts = TextProperties ?? _TextProperties;
  if (texts instanceof Properties) return texts;
  throw new Error('This screen has no TextProperties: give problems() its texts.');
}
