/*
 * Runs values through the rules of each form together with the table of its messages, and compares
 * the sentences a member would read. A rule whose name has no matching message would therefore
 * show up here as well as a wrong limit. Empty lists mean that the value is accepted.
 */
import { said, texts } from '../testing/fixtures';
import {
  BUSINESS_CONTACT_MESSAGES,
  CUSTOMER_CONTACT_MESSAGES,
  businessContactRules,
  customerContactRules,
} from './contactRules';
import { discountProblem } from './discount';
import { EMAIL_MESSAGES, constructMsgBody, emailRules } from './emailRules';
import { LINE_ITEM_MESSAGES, lineItemRules } from './lineItemRules';
import { TAX_MESSAGES, TAX_RULES } from './taxRules';

const CHARACTERS = 'Invalid characters.';
const MAX_100 = 'Max 100 characters.';
const MAX_60 = 'Max 60 characters.';
const EMAIL = 'Please enter a valid email address';
const PHONE = 'Please enter a valid phone number';
const POSTAL_CODE = 'Please enter a valid postal code';

describe('the contact of the business and of a customer', () => {
  it.each([
    { field: 'address1', typed: '12 Main St. #4', business: [], customer: [] },
    { field: 'city', typed: 'Montréal', business: [CHARACTERS], customer: [CHARACTERS] },
    { field: 'address2', typed: ','.repeat(101), business: [CHARACTERS, MAX_100], customer: [MAX_100] },
    { field: 'postalCode', typed: 'v6b1a1', business: [], customer: [] },
    { field: 'postalCode', typed: 'V6B 1A1', business: [POSTAL_CODE], customer: [POSTAL_CODE] },
    { field: 'postalCode', typed: 'D6B1A1', business: [POSTAL_CODE], customer: [POSTAL_CODE] },
    { field: 'phone1', typed: '0123456789', business: [], customer: [PHONE] },
    { field: 'phone1', typed: '604-555', business: [PHONE], customer: [PHONE] },
    { field: 'phone1', typed: '1'.repeat(13), business: ['Max 12 Numbers'], customer: ['Max 12 Numbers'] },
    { field: 'email', typed: '', business: [EMAIL], customer: [] },
    { field: 'email', typed: 'a@b', business: [EMAIL], customer: [EMAIL] },
    { field: 'email', typed: `${'a'.repeat(56)}@b.ca`, business: [MAX_60], customer: [] },
    { field: 'email', typed: 'a'.repeat(101), business: [MAX_60, EMAIL], customer: [MAX_100] },
  ] as const)('$field $typed', ({ field, typed, business, customer }) => {
    // The rows are constant, so the field keeps its literal type and may index both the rules and
    // the messages.
    expect(said(businessContactRules(texts)[field], BUSINESS_CONTACT_MESSAGES[field], typed)).toEqual(business);
    expect(said(customerContactRules(texts)[field], CUSTOMER_CONTACT_MESSAGES[field], typed)).toEqual(customer);
  });
});

describe('the e-mail of an invoice', () => {
  it.each([
    ['to', 'a@b.ca, c@d.ca', []],
    ['to', '', ['Email Required']],
    ['to', 'wrong, c@d.ca', [EMAIL]],
    ['to', 'a@b.ca,', [EMAIL]],
    ['to', `${'a'.repeat(49)}@b.ca,c@d.ca`, [MAX_60]],
    ['cc', '', []],
    ['from', ' a@b.ca', [EMAIL]],
  ] as const)('%s "%s"', (field, typed, messages) => {
    expect(said(emailRules(texts)[field], EMAIL_MESSAGES[field], typed)).toEqual(messages);
  });

  it.each([
    ['', '\n\nAcme\n1 Main\n\nBC'],
    ['Unit 2', '\n\nAcme\n1 Main\nUnit 2\n\nBC'],
  ])('is signed with the address, whose second line is "%s"', (address2, body) => {
    // There is no city, hence the blank line before the province. The postal code is given to show
    // that it stays out of the text.
    const restInvoiceContact = { address1: '1 Main', address2, province: 'BC', postalCode: 'V6B1A1' };
    expect(constructMsgBody({ name: 'Acme', restInvoiceContact })).toBe(body);
  });
});

// A quantity may be zero or below, as a rate may not fall below zero. A lone minus sign raises no
// message in the quantity. Its limits are themselves refused, at -9999999.99 as at 10000000. An
// empty quantity breaks two rules and says both; an empty rate has a single message.
describe('a line', () => {
  const QUANTITY = texts.get('addLineItemQuantityErr');
  const RATE = texts.get('addLineItemPriceRateErr');

  it.each([
    ['quantityOrHours', '-', []],
    ['quantityOrHours', 0, []],
    ['quantityOrHours', -9999999.99, [QUANTITY]],
    ['quantityOrHours', 10000000, [QUANTITY]],
    ['quantityOrHours', null, ['Quantity required field.', QUANTITY]],
    ['quantityOrHours', NaN, [QUANTITY]],
    ['priceRate', 0, []],
    ['priceRate', -1, [RATE]],
    ['priceRate', 10000000, [RATE]],
    ['priceRate', null, [RATE]],
    ['priceRate', NaN, [RATE]],
  ] as const)('%s %s', (field, value, messages) => {
    expect(said(lineItemRules(texts)[field], LINE_ITEM_MESSAGES[field], value)).toEqual(messages);
  });
});

// The limit itself is allowed: 100 passes and 100.01 does not. An empty entry counts as 0. NaN has
// to be caught before the limit, since no comparison with it holds and it would be reported as too
// large.
describe('a discount', () => {
  it.each([
    [null, true, undefined],
    [100, true, undefined],
    [100.01, true, "Percentage can't be more than 100"],
    [1_000_000, false, "Discount can't be more than 999999.99"],
    [NaN, true, CHARACTERS],
    [NaN, false, CHARACTERS],
  ])('of %s, in per cent: %s', (entry, percentage, message) => {
    const key = discountProblem(entry, percentage, texts);
    // An accepted entry has no key, and undefined is compared as it is instead of being looked up.
    expect(key && texts.get(key)).toBe(message);
  });
});

// "1e3", "0x1F" and two spaces look unlike numbers, yet Number() reads them as 1000, 31 and 0, and
// as names they are refused. "General Sales Tax%" has 18 characters and a sign that is not
// allowed, so it earns two messages. The percentage lies strictly between 0 and 100, and a missing
// one breaks two rules.
describe('a tax', () => {
  const SPECIAL = texts.get('businessTaxTitleSpecial');
  const NUMBER = 'Tax Name cannot be a number';
  const RANGE = texts.get('businessTaxPercentageInvalidNumber');

  it.each([
    ['name', 'TPS Québec-1', []],
    ['name', '', ['Tax Name requires minimum 2 characters']],
    ['name', '-GST', [SPECIAL]],
    ['name', 'GST-', [SPECIAL]],
    ['name', 'General Sales Tax%', [SPECIAL, 'Tax Name cannot exceed 15 characters']],
    ['name', '1e3', [NUMBER]],
    ['name', '0x1F', [NUMBER]],
    ['name', '  ', [NUMBER]],
    ['taxAmount', 99.99, []],
    ['taxAmount', 0, [RANGE]],
    ['taxAmount', 100, [RANGE]],
    ['taxAmount', NaN, [RANGE, 'Tax percentage is not a valid number']],
    ['taxAmount', null, [RANGE, 'Tax percentage is not a valid number']],
  ] as const)('%s "%s"', (field, value, messages) => {
    expect(said(TAX_RULES[field], TAX_MESSAGES[field], value)).toEqual(messages);
  });
});
