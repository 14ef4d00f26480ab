import { dayFromToday, dayText } from '../../days';
import { Member, MemberKey } from '../../members';

export type Fields = Record<string, unknown>;

export interface Form {
  loanInfo: Fields;
  personalInfo: Fields;
  addressInfo: { currentAddress: Fields; previousAddress?: Fields } & Fields;
  employmentInfo: { currentEmployment: Fields; previousEmployment?: Fields } & Fields;
  emailInfo: Fields;
}

interface Person {
  readonly lastName: string;
  readonly age?: number;
  /** How long the member has had the address and the job. */
  readonly months: number;
}

/** A business has no date of birth, Noah is too young, and Olivia is new in town. */
const PEOPLE: Record<MemberKey, Person> = {
  anna: { lastName: 'Lindqvist', age: 41, months: 75 },
  bakery: { lastName: 'Ltd.', months: 120 },
  florist: { lastName: 'Inc.', months: 30 },
  noah: { lastName: 'Tremblay', age: 18, months: 200 },
  maximilian: { lastName: 'von Hohenberg-Fitzgerald', age: 67, months: 300 },
  olivia: { lastName: 'Okafor', age: 29, months: 7 },
};

const ADDRESS = {
  hostId: 'address-1',
  parsedAddress: '418 Alder Street',
  isRural: false,
  streetNumber: '418',
  streetName: 'Alder',
  streetType: 'street',
  city: 'Nelson',
  province: 'BC',
  postalCode: 'V1L4E5',
  country: 'Canada',
};

const JOB = {
  hostId: 'employment-1',
  employmentType: 'full-time',
  occupationCode: 'health-service',
  employerName: 'Lakeside Clinic',
  jobTitle: 'Nurse',
  employerAddress: '3 View Road',
  employerCity: 'Nelson',
  employerProvince: 'BC',
  employerPostalCode: 'V1L2V1',
};

/** A new application, filled with what the credit union knows. Each section's `reference` must come back with it. */
export function formOnFile({ key, nickname, number, email }: Member): Form {
  const { lastName, age, months } = PEOPLE[key];
  const since = dayFromToday(-30 * months).getTime();
  const dateOfBirth = age ? dayText(dayFromToday(-366 * age - 40)) : null;
  const reference = `application-${number}`;
  const form: Form = {
    loanInfo: { reference, loanAmount: 0, loanPurpose: null, termLength: null },
    personalInfo: { reference, firstName: nickname, lastName, dateOfBirth, primaryPhoneNumber: '2505550142' },
    addressInfo: { reference, currentAddress: { ...ADDRESS, dateSince: since } },
    employmentInfo: { reference, currentEmployment: { ...JOB, employmentSince: since } },
    emailInfo: { reference, emailAddress: email },
  };
  return key === 'maximilian' ? withGaps(form) : form;
}

/** An old file: a postal code with a space, no employment and no e-mail address. */
function withGaps(form: Form): Form {
  form.addressInfo.currentAddress['postalCode'] = 'V1L 4E5';
  form.employmentInfo.currentEmployment = {};
  form.emailInfo['emailAddress'] = null;
  return form;
}
