/*
 * Holds the rules for the fields of a business and of a customer, and beside them the keys of the
 * messages for a broken rule. Rules and messages meet by the field's name and then by the rule's
 * name, so a rule that is renamed needs its message renamed too. A single key in place of a map
 * serves for the whole field.
 */
import { maxLength, pattern, required } from '@core/forms';
import { Texts } from '../services/texts';
import { firstOf, textRule } from './fieldRules';
import { craValidator } from './validators';

// A field of the business may say two things at once; one of a customer says only the first.

const STREET = { pattern: 'validationMsgInvalidCharacters', maxlength: 'validationMax100Chars' };
const CONTACT_MESSAGES = {
  address1: STREET,
  address2: STREET,
  city: STREET,
  postalCode: 'validationMsgPostalCode',
  phone1: { pattern: 'validationMsgPhoneNumbers', maxlength: 'validationMax12Numbers' },
};

export const BUSINESS_MESSAGES = {
  name: { required: 'businessNameRequiredError', maxlength: 'validationMax80Chars' },
  defaultMemo: 'errorMsgMemo',
  craNumber: 'accountSettingsInvalidCraNumber',
};
/**
 * An empty address and a malformed one read the same, though two different rules find them.
 */
export const BUSINESS_CONTACT_MESSAGES = {
  ...CONTACT_MESSAGES,
  email: {
    maxlength: 'validationMax60Chars',
    required: 'validationMsgInvalidEmail',
    pattern: 'validationMsgInvalidEmail',
  },
};

export const CUSTOMER_MESSAGES = { name: { required: 'customerNameRequired', maxlength: 'validationMax100Chars' } };
export const CUSTOMER_CONTACT_MESSAGES = {
  ...CONTACT_MESSAGES,
  email: { maxlength: 'validationMax100Chars', pattern: 'validationMsgInvalidEmail' },
};

/** The host's settings name the limits and the patterns. */
function settingsOf(texts: Texts) {
  return {
    // The limit comes from the settings, while messages such as "Max 100 characters." spell the
    // number out, so the two have to change together.
    limit: (key: string) => maxLength(texts.getNumber(key)),
    matching: (key: string) => pattern(texts.get(key)),
  };
}

/**
 * A text rule wants true for a text that holds, and craValidator gives something truthy for one
 * that it turns down, hence the negation. An empty number passes.
 */
export function businessRules(texts: Texts) {
  const { limit } = settingsOf(texts);
  return {
    name: [required, limit('validationBusinessNameLength')],
    defaultMemo: [limit('maxMemoLength')],
    craNumber: [textRule('craNumber', (text) => !craValidator(text))],
    fiscalYearEndDay: [],
    fiscalYearEndMonth: [],
  };
}

export function businessContactRules(texts: Texts) {
  const { limit, matching } = settingsOf(texts);
  const street = [matching('validationRegexAlphaNum'), limit('validationMaxLength')];
  return {
    address1: street,
    address2: street,
    city: street,
    province: [],
    postalCode: [matching('validationRegexPostalCode')],
    phone1: [matching('validationPhone'), limit('validationPhoneMaxLength')],
    email: [limit('validationEmailLength'), required, matching('validationRegexEmail')],
  };
}

export function customerRules(texts: Texts) {
  return { name: firstOf(required, settingsOf(texts).limit('validationMaxLength')) };
}

export function customerContactRules(texts: Texts) {
  const { limit, matching } = settingsOf(texts);
  // The length is tried first: 101 commas break both rules, and the customer's form speaks of the
  // length alone.
  const street = firstOf(limit('validationMaxLength'), matching('validationRegexAlphaNum'));
  // The phone's own check goes by the name 'pattern' so that it finds the message of that name. It
  // is stricter than the rule of the business, which accepts 0123456789.
  return {
    address1: street,
    address2: street,
    city: street,
    province: [],
    postalCode: [matching('validationRegexPostalCode')],
    phone1: firstOf(limit('validationPhoneMaxLength'), textRule('pattern', isNumberText)),
    email: firstOf(limit('validationMaxLength'), matching('validationRegexEmail')),
  };
}

/** Written back as a number it stays the same, which a leading zero does not. */
function isNumberText(text: string): boolean {
  // "6045551234", "0" and "1.5" pass; "0123", "1.50" and "604-555" do not.
  return /^(0|[1-9]\d*)(\.\d*[1-9])?$/.test(text);
}
