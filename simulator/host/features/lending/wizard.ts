/*
 * Takes a loan application from its creation to its submission. createApplication replaces the
 * member's loan with a new one, whose form comes filled from the file; the save operations then
 * each replace one section of it. They go through sectionIn, which checks the section's
 * `reference` and, by way of formOf, that the loan is still at `new-application`.
 * submitApplicationForm looks for gaps and moves the loan on, after which the form can no longer
 * be changed here.
 */
import { randomUUID } from 'node:crypto';
import { refusal } from '../../answer';
import { sendCode } from '../../inbox';
import { Operation, Query } from '../../method';
import { Visit } from '../../visit';
import { beginAt, confirmByMail, fieldsOf, loanAt, moveTo, recordIn } from './loan';
import { Fields, Form } from './onFile';
import { loanDecision } from './scenarios';

/**
 * 20 minutes, or 1,200,000 ms.
 */
const CODE_LASTS_MS = 20 * 60_000;
const doubts = ({ say }: Visit) => [
  say('The loan amount is too high for the income you gave.', 'Le montant est trop élevé pour le revenu déclaré.'),
  say('We could not verify your address.', 'Nous n’avons pas pu vérifier votre adresse.'),
];

/**
 * Every use checks the stage again and throws a 409 outside `new-application`.
 */
const formOf = (visit: Visit): Form => loanAt(visit, 'new-application').form;

/** From a new application to its submission. */
export const wizard: Record<string, Operation> = {
  createApplication(visit) {
    // Called only for its refusal: a loan under way must not be replaced, but a funded one may.
    loanAt(visit, 'not-exist', 'funded');
    beginAt(visit.member, 'new-application');
  },

  loadApplicationForm: formOf,

  saveLoanInfo(visit, query) {
    const section = sectionIn(visit, query, 'loanInfo');
    // Number.isInteger converts nothing, so the text '7500' is refused as well as 7500.5. offerFor
    // later calculates with both numbers.
    if (!Number.isInteger(section['loanAmount']) || !Number.isInteger(section['termLength']))
      throw refusal(400, ['The amount and the term must be whole numbers.']);
    formOf(visit).loanInfo = section;
  },

  savePersonalInfo(visit, query) {
    formOf(visit).personalInfo = sectionIn(visit, query, 'personalInfo');
  },

  saveAddressInfo(visit, query) {
    const section = sectionIn(visit, query, 'addressInfo');
    // The current address is required: without one, fieldsOf answers 400. The previous one may be
    // left out.
    const currentAddress = storedAddress(withTimeValue(section['currentAddress'], 'dateSince'));
    const previousAddress = section['previousAddress'] ? storedAddress(section['previousAddress']) : undefined;
    // The section is spread first, so that the completed addresses replace the ones that were
    // sent.
    formOf(visit).addressInfo = { ...section, currentAddress, previousAddress };
    // The app gets the ids back; an address sent with its id keeps it at the next save.
    return {
      currentAddressHostId: currentAddress['hostId'],
      parsedCurrentAddress: currentAddress['parsedAddress'],
      previousAddressHostId: previousAddress?.['hostId'],
      parsedPreviousAddress: previousAddress?.['parsedAddress'],
    };
  },

  saveEmploymentInfo(visit, query) {
    const section = sectionIn(visit, query, 'employmentInfo');
    // Works as for the addresses: the current job is required, and a missing id is filled in.
    const currentEmployment = stored(withTimeValue(section['currentEmployment'], 'employmentSince'));
    const previousEmployment = section['previousEmployment'] ? stored(section['previousEmployment']) : undefined;
    formOf(visit).employmentInfo = { ...section, currentEmployment, previousEmployment };
    return {
      currentEmploymentHostId: currentEmployment['hostId'],
      previousEmploymentHostId: previousEmployment?.['hostId'],
    };
  },

  saveEmailInfo(visit, query) {
    formOf(visit).emailInfo = sectionIn(visit, query, 'emailInfo');
  },

  generateEmailValidationPin(visit, query) {
    const address = sectionIn(visit, query, 'emailInfo')['emailAddress'];
    if (typeof address !== 'string' || !address.includes('@')) throw refusal(400, ['That is no email address.']);
    const code = sendCode(visit.bank, { to: address, text: 'Your code for the loan application', digits: 4 });
    // A new request overwrites the pending change, so only the latest code counts.
    loanAt(visit, 'new-application').emailChange = { address, code, until: Date.now() + CODE_LASTS_MS };
  },

  validateEmailValidationPin(visit, query) {
    const { emailChange, form } = loanAt(visit, 'new-application');
    // The code is a text and the comparison is strict, so a pin sent as a number fails. A wrong or
    // late pin gives `success: false` rather than an error.
    const success = !!emailChange && emailChange.code === recordIn(query)['pin'] && Date.now() < emailChange.until;
    // The address is the one the code was sent to, not one from this request.
    if (success) form.emailInfo['emailAddress'] = emailChange.address;
    return { success };
  },

  submitApplicationForm(visit, query) {
    const loan = loanAt(visit, 'new-application');
    // In the refused scenario the form is not looked at, so even a complete one gets the doubts.
    const objections = loanDecision.of(visit.bank) === 'refused' ? doubts(visit) : gapsIn(loan.form, recordIn(query));
    if (objections.length) throw refusal(400, objections);
    confirmByMail(visit, loan, 'We have your loan application.');
    return moveTo(loan, 'pending-pre-approval');
  },
};

function sectionIn(visit: Visit, query: Query, name: keyof Form): Fields {
  const section = recordIn(query);
  // formOnFile put the same reference into each section. As a saved section replaces the old one
  // whole, this check also keeps the reference there for the next save.
  if (section['reference'] !== formOf(visit)[name]['reference'])
    throw refusal(400, ['This belongs to no application of yours.']);
  return section;
}

/** Dates come as texts, and go out as milliseconds. */
function withTimeValue(sent: unknown, field: string): Fields {
  const record = fieldsOf(sent);
  const date = record[field];
  // '2020-01-31' becomes 1580428800000, midnight UTC. A number passes unchanged, so a section can
  // be loaded and sent back as it was.
  return typeof date === 'string' ? { ...record, [field]: Date.parse(date) } : record;
}

function stored(sent: unknown): Fields {
  const record = fieldsOf(sent);
  // `||` gives a new id for an empty text too, not just for a missing one.
  return { ...record, hostId: record['hostId'] || randomUUID() };
}

function storedAddress(sent: unknown): Fields {
  const address = stored(sent);
  const street = ['unitType', 'unitNumber', 'streetNumber', 'streetName', 'streetType', 'streetDirection'];
  const rural = [
    'siteLotGroup',
    'siteLotGroupNumber',
    'deliveryType',
    'deliveryNumber',
    'stationType',
    'stationNumber',
  ];
  // Hyphens separate words, so '12', 'old-mill' and 'street' end as '12 Old Mill Street'. Empty
  // pieces must go, as the next step reads each word's first letter.
  const words = [...street, ...rural].flatMap((field) => String(address[field] || '').split('-')).filter(Boolean);
  const parsedAddress = words.map((word) => word[0].toUpperCase() + word.slice(1)).join(' ');
  return { ...address, parsedAddress };
}

function gapsIn(form: Form, consents: Fields): string[] {
  // Any falsy value counts as missing, an income of 0 included. The consent has to be exactly
  // true; the text 'true' is not enough.
  const needed: [given: unknown, what: string][] = [
    [form.loanInfo['loanPurpose'], 'The purpose of the loan'],
    [form.personalInfo['mobilePhoneNumber'], 'Your mobile number'],
    [form.addressInfo.currentAddress['housingStatus'], 'Your housing situation'],
    [form.employmentInfo.currentEmployment['annualIncome'], 'Your income'],
    [form.emailInfo['emailAddress'], 'Your email address'],
    [consents['creditConsent'] === true, 'Your consent to a credit report'],
  ];
  return needed.filter(([given]) => !given).map(([, what]) => `${what} is missing.`);
}
