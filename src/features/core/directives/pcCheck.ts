import { Directive } from '@angular/core';
import { AbstractControl, NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

const PASSCODE = /^\d{4,12}$/;

/** The second entry of a new passcode: it must repeat the form's field "set_passcode". */
@Directive({ selector: '[pcCheck]', providers: [{ provide: NG_VALIDATORS, useExisting: PcCheck, multi: true }] })
export class PcCheck implements Validator {
  validate(entry: AbstractControl): ValidationErrors | null {
    const first: unknown = entry.parent?.get('set_passcode')?.value;
    return typeof first === 'string' && PASSCODE.test(first) && entry.value === first ? null : { noMatch: true };
  }
}
