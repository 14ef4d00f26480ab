/*
 * Turns an application into what the summary shows: one sentence about the loan, and rows of label
 * and value for the person, the address and the employment. Each group of rows takes its texts
 * from the step where the fields were entered, through the helpers that `rowsOf` binds to that
 * step.
 */
import { escapeMarkup } from '@common/escapeMarkup';
import { withColon } from '@common/spoken';
import { Application } from './application';
import { specialEmploymentTest } from './employment';
import {
  ADDRESS_INFO,
  EMPLOYMENT_INFO,
  LOAN_INFO,
  PERSONAL_INFO,
  SUMMARY,
  lendingProperties,
} from './lendingProperties';
import { personalDetails } from './personalDetails';

interface Row {
  readonly label: string;
  /**
   * Passed on as it came, so it may be a number or null as well as text.
   */
  readonly value: unknown;
}

/** The application as the member reads it before submitting. Call it while the screen is constructed. */
export function applicationSummary({ loanInfo, personalInfo, addressInfo, employmentInfo }: Application) {
  return {
    loanSentence: loanSentence(loanInfo),
    personal: personalRows(personalInfo),
    address: addressRows(addressInfo),
    employment: employmentRows(employmentInfo),
  };
}

/** Markup, with the values in bold. */
function loanSentence({ loanPurpose, loanAmount, termLength }: Application['loanInfo']): string {
  // The sentence is markup, so values are escaped before they are put in. The purpose is stored as
  // a code and is first replaced by its label.
  const tokens = {
    loanPurpose: escapeMarkup(lendingProperties(LOAN_INFO).labelOf('Loan.Purpose', loanPurpose)),
    loanAmount: escapeMarkup(loanAmount),
    termLength: escapeMarkup(termLength),
  };
  return lendingProperties(SUMMARY).filled('Loan.Info.Summary.Label', tokens, { bold: true });
}

function personalRows(person: Application['personalInfo']): Row[] {
  const { texts, entered, chosen } = rowsOf(PERSONAL_INFO);
  const { name, born } = personalDetails(person);
  // The last three are yes-or-no values, so they go through `chosen` to be shown by a label
  // instead of true or false.
  return [
    // These two labels bring their own colon.
    { label: texts.get('Name.Label'), value: name },
    { label: texts.get('DOB.Label'), value: born },
    entered('Phone', person.primaryPhoneNumber),
    entered('Mobile', person.mobilePhoneNumber),
    entered('Work', person.workPhoneNumber),
    chosen('PEP', person.pep),
    chosen('PEDP', person.pedp),
    chosen('HIO', person.hio),
  ];
}

function addressRows({ currentAddress: address }: Application['addressInfo']): Row[] {
  const { texts, entered, chosen } = rowsOf(ADDRESS_INFO);
  // `join` renders null as nothing, so a missing street number does not appear as a word. The
  // housing row cannot use `chosen`, because its label is filed under `Housing.Situation` but its
  // options under `Housing.Status`.
  return [
    entered('Street.Address', [address.streetNumber, address.streetName].join(' ')),
    entered('City', address.city),
    chosen('Province', address.province),
    entered('Postal.Code', address.postalCode),
    chosen('Country', address.country),
    entered('Housing.Situation', texts.labelOf('Housing.Status', address.housingStatus)),
    entered('Housing.Cost', address.housingCost),
  ];
}

function employmentRows({ currentEmployment: job }: Application['employmentInfo']): Row[] {
  const { texts, entered, chosen } = rowsOf(EMPLOYMENT_INFO);
  const isSpecial = specialEmploymentTest(texts);
  // Built for every type of employment but used only for those with an employer. For a special
  // type, `withoutEmployer` puts the type's code into `employerName`, which would otherwise appear
  // here as an employer.
  const employer = [
    chosen('Occupation', job.occupationCode),
    entered('Employer.Name', job.employerName),
    entered('Employer.Address', job.employerAddress),
    entered('Employer.City', job.employerCity),
    chosen('Employer.Province', job.employerProvince),
    entered('Employer.Postal.Code', job.employerPostalCode),
  ];
  // A special type yields two rows, type and income; any other yields eight, with the six employer
  // rows between them.
  return [
    chosen('Employment.Type', job.employmentType),
    ...(isSpecial(job) ? [] : employer),
    entered('Annual.Income', job.annualIncome),
  ];
}

/** A row has the label of its step's field. What was chosen from a list is shown by the label it had there. */
function rowsOf(step: string) {
  const texts = lendingProperties(step);
  const entered = (field: string, value: unknown): Row => ({ label: withColon(texts.get(`${field}.Label`)), value });
  // One field name serves twice: `chosen('Province', code)` takes its label from `Province.Label`
  // and looks the code up among the options of `Province`.
  const chosen = (field: string, value: unknown): Row => entered(field, texts.labelOf(field, value));
  return { texts, entered, chosen };
}
