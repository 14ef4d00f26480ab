import {
  anything,
  boolean,
  dictionary,
  id,
  lenient,
  list,
  nullable,
  number,
  optional,
  record,
  text,
} from '@common/shape';

// Contacts and accounts go back to the host within an alert, so their fields stay as they came.
const emailContact = record({ emailId: number, email: text, enabled: nullable(boolean) });
const phoneContact = record({ phoneId: number, number: text, enabled: nullable(boolean) });
const accountAlias = record({
  aliasId: id,
  alias: nullable(text),
  description: text,
  membership: id,
  category: anything,
});

const alertConfig = record({
  alertConfigId: number,
  type: text,
  emails: optional(list(emailContact), []),
  phones: optional(list(phoneContact), []),
  accountAliases: optional(list(record({ aliasId: id })), []),
  // An attribute that is unknown here may hold anything, and must not cost the member all alerts.
  attributes: optional(dictionary(lenient(id)), {}),
});

const attributeKey = record({
  keyName: text,
  optionValues: optional(list(text), []),
  defaultValue: lenient(id),
  allowNegative: optional(boolean),
  minValue: optional(number),
});

const alertTypeInfo = record({
  alertType: record({ typeName: text }),
  allowedAccounts: optional(list(accountAlias), []),
  allowedCategories: optional(list(anything), []),
  alertTypeAttributeKeys: optional(list(attributeKey), []),
});

const alertGroup = record({
  id: number,
  isAllGroup: optional(boolean),
  isKVRTOnly: optional(boolean),
  alertTypeInfos: optional(list(alertTypeInfo), []),
});

/** What the member has set up, what the credit union allows, and the alerts that it offers. */
export const memberConfig = record({
  alertsConfig: record({
    emails: list(emailContact),
    phones: list(phoneContact),
    accountAliases: list(accountAlias),
    alertConfigs: list(alertConfig),
    isDisclaimerAccepted: optional(boolean, false),
    /** The member is a small business. */
    isKVRTUser: optional(boolean),
    lang: optional(text),
  }),
  brandConfig: record({
    maxNumContacts: number,
    phoneCarrierCodes: optional(list(id), []),
    canSetLanguage: optional(boolean, false),
    supportedLanguages: optional(list(text), []),
    canSetAccountAlias: optional(boolean, false),
  }),
  alertGroups: list(alertGroup),
});

export type MemberConfig = ReturnType<typeof memberConfig>;
export type EmailContact = ReturnType<typeof emailContact>;
export type PhoneContact = ReturnType<typeof phoneContact>;
export type AccountAlias = ReturnType<typeof accountAlias>;
export type AlertConfig = ReturnType<typeof alertConfig>;
export type AttributeKey = ReturnType<typeof attributeKey>;
export type AlertTypeInfo = ReturnType<typeof alertTypeInfo>;
export type AlertGroup = ReturnType<typeof alertGroup>;
