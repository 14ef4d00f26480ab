import { returned } from '@common/asItCame';
import { Shape, boolean, date, either, id, nullable, number, record, text } from '@common/shape';

/** What a field cannot show counts as not yet entered, so that the member is asked for it. */
function entry<T>(shape: Shape<T>): Shape<T | null | undefined> {
  return either(nullable(shape), () => null);
}

/** With null the host says that it has nothing on file yet. What lacks a section altogether is no application. */
function onFile<T>(shape: Shape<T>, empty: NoInfer<T>): Shape<T> {
  return (value, at) => shape(value === null ? empty : value, at);
}

/** It goes back to the host whole, with the fields that no screen knows. */
const section = <F extends Parameters<typeof record>[0]>(fields: F) => returned(record(fields));

const words = entry(text);
const dollars = entry(number);
const yesOrNo = entry(boolean);
const day = entry(date);
/** One of a list that a setting gives: a text, a number, or yes or no. */
const choice = entry(either(id, boolean));
const hostId = entry(id);

/** The SDK is handed a day as a date, so one that the member leaves as it is counts as having come that way. */
function withDay<T>(name: string, shape: Shape<T>): Shape<T> {
  const dated = record({ [name]: day });
  return (value, at) => shape(dated(value, at), at);
}

const loanInfo = section({
  loanAmount: dollars,
  loanPurpose: choice,
  termLength: entry(number),
  thirdPartyUse: yesOrNo,
});

const personalInfo = section({
  firstName: words,
  lastName: words,
  dateOfBirth: entry(either(id, date)),
  primaryPhoneNumber: words,
  mobilePhoneNumber: words,
  workPhoneNumber: words,
  pep: yesOrNo,
  pedp: yesOrNo,
  hio: yesOrNo,
  usCitizen: choice,
  usTaxIdType: choice,
  usTaxIdNumber: words,
  foreignCitizen: choice,
  foreignTaxResidency: choice,
  foreignTaxIdType: choice,
  foreignTaxIdNumber: words,
});

export const ADDRESS_FIELDS = {
  hostId,
  parsedAddress: words,
  isRural: yesOrNo,
  deliveryType: choice,
  deliveryNumber: words,
  stationType: choice,
  stationNumber: words,
  siteLotGroup: choice,
  siteLotGroupNumber: words,
  unitType: choice,
  unitNumber: words,
  streetNumber: words,
  streetName: words,
  streetType: choice,
  streetDirection: choice,
  city: words,
  province: choice,
  postalCode: words,
  country: choice,
};
const address = section(ADDRESS_FIELDS);
const currentAddress = withDay(
  'dateSince',
  section({ ...ADDRESS_FIELDS, housingStatus: choice, housingCost: dollars, dateSince: day }),
);

const EMPLOYMENT_FIELDS = {
  hostId,
  employmentType: words,
  employerName: words,
  employerAddress: words,
  employerCity: words,
  employerProvince: choice,
  employerPostalCode: words,
};
const employment = section(EMPLOYMENT_FIELDS);
const currentEmployment = withDay(
  'employmentSince',
  section({
    ...EMPLOYMENT_FIELDS,
    occupationCode: choice,
    jobTitle: words,
    annualIncome: dollars,
    employmentSince: day,
  }),
);

const addressInfo = section({ currentAddress: onFile(currentAddress, {}), previousAddress: nullable(address) });
const employmentInfo = section({
  currentEmployment: onFile(currentEmployment, {}),
  previousEmployment: nullable(employment),
});
const emailInfo = section({ emailAddress: words });

export const application = record({
  loanInfo: onFile(loanInfo, {}),
  personalInfo: onFile(personalInfo, {}),
  addressInfo: onFile(addressInfo, { currentAddress: {} }),
  employmentInfo: onFile(employmentInfo, { currentEmployment: {} }),
  emailInfo: onFile(emailInfo, {}),
});

export type Application = ReturnType<typeof application>;
export type Address = ReturnType<typeof address>;
export type Employment = ReturnType<typeof employment>;
