import { Shape, boolean, date, either, id, nullable, number, record, text } from '@common/shape';

/** What a field cannot show counts as not yet entered, so that the member is asked for it. */
function entry<T>(shape: Shape<T>): Shape<T | null | undefined> {
  return either(nullable(shape), () => null);
}

/** With null the host says that it has nothing on file yet. What lacks a section altogether is no application. */
function section<T>(shape: Shape<T>, empty: NoInfer<T>): Shape<T> {
  return (value, at) => shape(value === null ? empty : value, at);
}

const words = entry(text);
/** Digits may come as a number, and go back as they came. */
const digits = entry(id);
const dollars = entry(number);
const yesOrNo = entry(boolean);
const day = entry(date);
/** One of a list that a setting gives: a text, a number, or yes or no. */
const choice = entry(either(id, boolean));
const hostId = entry(id);

const loanInfo = record({
  loanAmount: dollars,
  loanPurpose: choice,
  termLength: entry(number),
  thirdPartyUse: yesOrNo,
});

const personalInfo = record({
  firstName: words,
  lastName: words,
  dateOfBirth: entry(id),
  primaryPhoneNumber: digits,
  mobilePhoneNumber: digits,
  workPhoneNumber: digits,
  pep: yesOrNo,
  pedp: yesOrNo,
  hio: yesOrNo,
  usCitizen: choice,
  usTaxIdType: choice,
  usTaxIdNumber: digits,
  foreignCitizen: choice,
  foreignTaxResidency: choice,
  foreignTaxIdType: choice,
  foreignTaxIdNumber: digits,
});

export const ADDRESS_FIELDS = {
  hostId,
  parsedAddress: words,
  isRural: yesOrNo,
  deliveryType: choice,
  deliveryNumber: digits,
  stationType: choice,
  stationNumber: digits,
  siteLotGroup: choice,
  siteLotGroupNumber: digits,
  unitType: choice,
  unitNumber: digits,
  streetNumber: digits,
  streetName: words,
  streetType: choice,
  streetDirection: choice,
  city: words,
  province: choice,
  postalCode: words,
  country: choice,
};
const address = record(ADDRESS_FIELDS);
const currentAddress = record({ ...ADDRESS_FIELDS, housingStatus: choice, housingCost: dollars, dateSince: day });

const EMPLOYMENT_FIELDS = {
  hostId,
  employmentType: words,
  employerName: words,
  employerAddress: words,
  employerCity: words,
  employerProvince: choice,
  employerPostalCode: words,
};
const employment = record(EMPLOYMENT_FIELDS);
const currentEmployment = record({
  ...EMPLOYMENT_FIELDS,
  occupationCode: choice,
  jobTitle: words,
  annualIncome: dollars,
  employmentSince: day,
});

const addressInfo = record({ currentAddress: section(currentAddress, {}), previousAddress: nullable(address) });
const employmentInfo = record({
  currentEmployment: section(currentEmployment, {}),
  previousEmployment: nullable(employment),
});
const emailInfo = record({ emailAddress: words });

/** Each section goes back to the host whole, with the fields that no screen knows. */
export const application = record({
  loanInfo: section(loanInfo, {}),
  personalInfo: section(personalInfo, {}),
  addressInfo: section(addressInfo, { currentAddress: {} }),
  employmentInfo: section(employmentInfo, { currentEmployment: {} }),
  emailInfo: section(emailInfo, {}),
});

export type Application = ReturnType<typeof application>;
export type Address = ReturnType<typeof address>;
export type Employment = ReturnType<typeof employment>;
