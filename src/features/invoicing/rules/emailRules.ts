/*
 * Checks the fields of the e-mail that carries an invoice, splits a typed list into its addresses,
 * and writes the text that the message starts with.
 */
import { maxLength, rule } from '@core/forms';
import { BusinessUser } from '../services/records';
import { Texts } from '../services/texts';
import { firstOf, textRule } from './fieldRules';
import { emailValidator } from './validators';

const ADDRESS_MESSAGES = {
  required: 'validationMsgEmailRequired',
  maxlength: 'validationMax60Chars',
  address: 'validationMsgInvalidEmail',
};
export const EMAIL_MESSAGES = {
  from: ADDRESS_MESSAGES,
  to: ADDRESS_MESSAGES,
  cc: ADDRESS_MESSAGES,
  invoiceMsgBody: 'validationMsgMessage',
};

export function emailRules(texts: Texts) {
  const filled = rule('required', Boolean);
  // The limit holds for a whole list, commas included.
  const limit = maxLength(texts.getNumber('validationEmailLength'));
  const addresses = textRule('address', (typed) => addressesOf(typed).every(emailValidator));
  return {
    from: firstOf(filled, limit, textRule('address', emailValidator)),
    to: firstOf(filled, limit, addresses),
    cc: firstOf(limit, addresses),
    invoiceSubject: [],
    invoiceMsgBody: [maxLength(texts.getNumber('validationMessageLength'))],
  };
}

export function addressesOf(typed: string): string[] {
  // Splitting an empty text would give one empty address, which would make an empty cc invalid. A
  // trailing comma does leave an empty address, and fails.
  return typed ? typed.split(',').map((address) => address.trim()) : [];
}

/** Room for the member's own words, above the business's address. */
export function constructMsgBody(business?: Pick<BusinessUser, 'name' | 'restInvoiceContact'>): string {
  const { address1, address2, city, province } = business?.restInvoiceContact ?? {};
  // An empty second line is left out, whereas any other missing part leaves a blank line, as join
  // writes undefined as nothing.
  const street = address2 ? [address1, address2] : [address1];
  return ['', '', business?.name, ...street, city, province].join('\n');
}
