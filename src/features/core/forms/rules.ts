import { AbstractControl, ValidatorFn, Validators } from '@angular/forms';
import { isShown } from './shownControl';

/** Their failures are named "min", "max", "maxlength" and "pattern". An empty field passes them. */
export const { min, max, maxLength, pattern } = Validators;

/** A rule of the screen's own. It may read signals, and is tried again when they change. */
export function rule<T>(name: string, holds: (value: T) => boolean): ValidatorFn {
  return (control) => (holds(control.value as T) ? null : { [name]: true });
}

/** `false` and 0 are answers; blanks and what is not a number are none. */
export const required = rule('required', (value: unknown) => {
  if (typeof value === 'string') return value.trim() !== '';
  return Array.isArray(value) ? value.length > 0 : value !== null && value !== undefined && !Number.isNaN(value);
});

/** For a consent. Its failure is named "required". */
export const ticked = rule('required', (value: unknown) => value === true);

/** Rules that hold only under a condition, which may read signals. */
export function when(applies: (control: AbstractControl) => boolean, ...rules: ValidatorFn[]): ValidatorFn {
  const all = Validators.compose(rules);
  return (control) => (all && applies(control) ? all(control) : null);
}

/** Rules that hold only while the template shows the control. Its value stays in the record. */
export function whileShown(...rules: ValidatorFn[]): ValidatorFn {
  return when(isShown, ...rules);
}
