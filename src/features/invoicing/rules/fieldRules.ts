import { ValidatorFn } from '@angular/forms';
import { rule } from '@core/forms';

/** A rule for a text, which an empty field passes. */
export function textRule(name: string, holds: (text: string) => boolean): ValidatorFn {
  return rule(name, (text: string | null) => !text || holds(text));
}

/** A number above the first limit and below the second. Anything else fails it, an empty field too. */
export function strictlyBetween(low: number, high: number): ValidatorFn {
  return rule('range', (value: unknown) => typeof value === 'number' && value > low && value < high);
}

/** For a field that says one thing at a time: only the first rule that is broken counts. */
export function firstOf(...rules: ValidatorFn[]): ValidatorFn[] {
  return [(control) => rules.map((one) => one(control)).find(Boolean) ?? null];
}
