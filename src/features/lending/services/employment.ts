import { ValidatorFn } from '@angular/forms';
import { pattern, required, when } from '@core/forms';
import { Employment } from './application';
import { POSTAL_CODE } from './entryRules';
import { LendingProperties } from './lendingProperties';

/** The special types of employment are those without an employer, such as "retired". */
export function specialEmploymentTest(settings: LendingProperties): (employment: Employment) => boolean {
  const specialEmploymentTypes = settings.list('Employment.Type.Special.Options');
  return ({ employmentType }) => specialEmploymentTypes.includes(employmentType ?? '');
}

/** For a special type the host takes the type's code in place of an employer. */
export function withoutEmployer<T extends Employment>(employment: T): T {
  return {
    ...employment,
    employerName: employment.employmentType,
    employerAddress: null,
    employerCity: null,
    employerProvince: null,
    employerPostalCode: null,
  };
}

export function unless(isSpecial: () => boolean, ...rules: ValidatorFn[]): ValidatorFn {
  return when(() => !isSpecial(), ...rules);
}

/** The fields that the current and the previous employment have in common, with their rules. */
export function employmentRules(isSpecial: () => boolean) {
  const ofEmployer = [unless(isSpecial, required)];
  return {
    employmentType: [required],
    employerName: ofEmployer,
    employerAddress: ofEmployer,
    employerCity: ofEmployer,
    employerProvince: ofEmployer,
    employerPostalCode: [unless(isSpecial, required, pattern(POSTAL_CODE))],
  };
}

export function employerAddressMessages(which: 'Current' | 'Previous') {
  return {
    employerAddress: `${which}.Employer.Address.Required.Error.Message`,
    employerCity: `${which}.Employer.City.Required.Error.Message`,
    employerProvince: `${which}.Employer.Province.Required.Error.Message`,
    employerPostalCode: {
      required: `${which}.Employer.Postal.Code.Required.Error.Message`,
      pattern: `${which}.Employer.Postal.Code.Invalid.Error.Message`,
    },
  };
}
