import { pattern, required, when } from '@core/forms';
import { Employment } from './application';
import { POSTAL_CODE } from './entryRules';
import { LendingProperties } from './lendingProperties';

/** The special types of employment are those without an employer, such as "retired". */
export function specialEmploymentTest(settings: LendingProperties): (employment: Employment) => boolean {
  const specialTypes = settings.list('Employment.Type.Special.Options');
  return ({ employmentType }) => specialTypes.includes(employmentType ?? '');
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

/** The fields that the current and the previous employment have in common, with their rules. */
export function employmentRules(hasEmployer: () => boolean) {
  return {
    employmentType: [required],
    employerName: [when(hasEmployer, required)],
    employerAddress: [when(hasEmployer, required)],
    employerCity: [when(hasEmployer, required)],
    employerProvince: [when(hasEmployer, required)],
    employerPostalCode: [when(hasEmployer, required, pattern(POSTAL_CODE))],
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
