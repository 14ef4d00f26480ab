import { ValidatorFn } from '@angular/forms';
import { rule } from '@core/forms';

const FORMS = new Map<unknown, RegExp>([
  ['SSN', /^\d{9}$/],
  ['ITIN', /^\d{10}$/],
  ['EIN', /^\d{9}$/],
  ['GIIN', /^\d{11}[a-zA-Z]{2}\d{3}$/],
]);

/** A tax identification number must fit its kind. A kind that is not known here accepts no number. */
export function validId(kind: () => unknown): ValidatorFn {
  return rule('validId', (number: string | null) => number !== null && (FORMS.get(kind()) ?? /^$/).test(number));
}
