/*
 * Builds a member's alert configuration for tests, either as the host sends it or as memberConfig
 * reads it. The contacts and accounts are exported, so that a test can compare against the same
 * values that went in.
 */
import { MemberConfig, memberConfig } from '../services/memberConfig';

export const EMAIL = { emailId: 3, email: 'anna@example.com', enabled: true };
/** It has the same id as the address. */
export const PHONE = { phoneId: 3, number: '6045550143', enabled: true };
export const CHEQUING = { aliasId: 1, alias: 'CH', description: 'Chequing', membership: '10', category: 'DEPOSIT' };
/**
 * Differs from the other accounts on purpose of the data: its membership is a number where theirs
 * are strings, and its description holds an escaped ampersand.
 */
export const SAVINGS = {
  aliasId: 2,
  alias: 'SA',
  description: 'R&amp;D Savings',
  membership: 101,
  category: 'DEPOSIT',
};
/**
 * Among the allowed accounts of the withdrawal alert, but of a category that is not among its
 * allowed categories.
 */
export const LOAN = { aliasId: 3, alias: 'LO', description: 'Loan', membership: '10', category: 'LOAN' };

const LOGIN = { alertType: { typeName: 'ONLINE_LOGIN' } };
const WITHDRAWAL = {
  alertType: { typeName: 'WITHDRAWL_EXCEEDING' },
  allowedAccounts: [CHEQUING, SAVINGS, LOAN],
  allowedCategories: ['DEPOSIT'],
  alertTypeAttributeKeys: [
    { keyName: 'AMOUNT_LIMIT', defaultValue: 500, allowNegative: false, minValue: 0 },
    { keyName: 'TRANSACTION_TYPE', optionValues: ['CHEQUES', 'ATM', 'POS', 'ELECTRONIC_DRAFTS'] },
    { keyName: 'ALERT_FREQUENCY', optionValues: ['DAILY', 'WEEKLY'], defaultValue: 'WEEKLY' },
    { keyName: 'IS_URGENT', defaultValue: false },
  ],
};

/** A member who has accepted the agreement and has two contacts, unless the test says otherwise. */
export function configuration(alertsConfig?: object, brandConfig?: object): MemberConfig {
  // Goes through the real reader, so tests work with the same shape as the app.
  return memberConfig(configurationAtHost(alertsConfig, brandConfig));
}

/** The same before it was read. */
export function configurationAtHost(alertsConfig: object = {}, brandConfig: object = {}): object {
  const contacts = { emails: [EMAIL], phones: [PHONE] };
  const accountAliases = [CHEQUING, SAVINGS, LOAN];
  // What the test passes is spread last and replaces a whole key: { emails: [] } leaves no address
  // but keeps the phone. By default there are two contacts under a limit of 3, so one more fits.
  return {
    alertsConfig: {
      ...contacts,
      accountAliases,
      alertConfigs: [],
      isDisclaimerAccepted: true,
      lang: 'en',
      ...alertsConfig,
    },
    brandConfig: { maxNumContacts: 3, phoneCarrierCodes: [113, 999], canSetAccountAlias: true, ...brandConfig },
    alertGroups: [
      { id: 0, isAllGroup: false, alertTypeInfos: [LOGIN] },
      { id: 5, isAllGroup: false, isKVRTOnly: true, alertTypeInfos: [WITHDRAWAL] },
      { id: 9, isAllGroup: true, alertTypeInfos: [LOGIN, WITHDRAWAL] },
    ],
  };
}
