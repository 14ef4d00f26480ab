/*
 * Checks a form entry against a bound value by the whole number at the start of each. Angular
 * hands over a callback, which the effect calls when the bound value changes, so the entry is
 * judged again without being touched.
 */
import { Directive, effect, input } from '@angular/core';
import { AbstractControl, NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

/** The entry must begin with the same whole number as the given value. */
@Directive({ selector: '[equalTo]', providers: [{ provide: NG_VALIDATORS, useExisting: EqualTo, multi: true }] })
export class EqualTo implements Validator {
  private changed?: () => void;

  readonly equalTo = input.required<unknown>();

  constructor() {
    effect(() => {
      // This read makes the effect depend on the input.
      this.equalTo();
      this.changed?.();
    });
  }

  validate(entry: AbstractControl): ValidationErrors | null {
    // '12.50' matches 12. Text without a leading number gives NaN, which equals nothing, so an
    // empty entry fails.
    return wholeNumber(entry.value) === wholeNumber(this.equalTo()) ? null : { equalTo: true };
  }

  registerOnValidatorChange(changed: () => void): void {
    this.changed = changed;
  }
}

function wholeNumber(value: unknown): number {
  return parseInt(String(value), 10);
}
