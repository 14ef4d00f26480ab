import { returned } from '@common/asItCame';
import {
  Shape,
  anything,
  boolean,
  dictionary,
  either,
  flag,
  id,
  lenient,
  list,
  number,
  optional,
  record,
  rows,
  rowsThatFit,
  shownText,
  text,
} from '@common/shape';

// Contacts and accounts go back to the host within an alert.
const emailContact = returned(record({ emailId: number, email: shownText, enabled: lenient(boolean) }));
const phoneContact = returned(record({ phoneId: number, number: shownText, enabled: lenient(boolean) }));
const accountAlias = returned(
  record({ aliasId: id, alias: shownText, description: shownText, membership: shownText, category: anything }),
);

/** The value of an attribute. One that has no place here may hold anything. */
const setting = either(id, () => undefined);

const alertConfig = record({
  alertConfigId: id,
  type: text,
  emails: whateverFits(emailContact),
  phones: whateverFits(phoneContact),
  accountAliases: whateverFits(record({ aliasId: id })),
  attributes: lenient(dictionary(setting)),
});

const attributeKey = record({
  keyName: shownText,
  optionValues: whateverFits(text),
  defaultValue: setting,
  allowNegative: lenient(boolean),
  minValue: lenient(number),
});

const alertTypeInfo = record({
  alertType: record({ typeName: text }),
  allowedAccounts: optional(rows(accountAlias), []),
  allowedCategories: optional(list(anything), []),
  alertTypeAttributeKeys: optional(list(attributeKey), []),
});

const alertGroup = record({
  id,
  isAllGroup: lenient(boolean),
  isKVRTOnly: lenient(boolean),
  alertTypeInfos: optional(rows(alertTypeInfo), []),
});

/** What the member has set up, what the credit union allows, and the alerts that it offers. */
export const memberConfig = record({
  alertsConfig: record({
    emails: optional(rowsThatFit(emailContact), []),
    phones: optional(rowsThatFit(phoneContact), []),
    accountAliases: optional(rowsThatFit(accountAlias), []),
    // Without one of them its type would seem inactive, and be added again.
    alertConfigs: list(alertConfig),
    isDisclaimerAccepted: flag,
    /** The member is a small business. */
    isKVRTUser: lenient(boolean),
    lang: shownText,
  }),
  brandConfig: record({
    maxNumContacts: lenient(number),
    phoneCarrierCodes: whateverFits(id),
    canSetLanguage: flag,
    supportedLanguages: whateverFits(text),
    canSetAccountAlias: flag,
  }),
  alertGroups: rows(alertGroup),
});

/** For a list within a record that is of use without it. */
function whateverFits<T>(row: Shape<T>): Shape<T[]> {
  return (value, at) => lenient(rows(row))(value, at) ?? [];
}

export type MemberConfig = ReturnType<typeof memberConfig>;
export type EmailContact = ReturnType<typeof emailContact>;
export type PhoneContact = ReturnType<typeof phoneContact>;
export type AccountAlias = ReturnType<typeof accountAlias>;
export type AlertConfig = ReturnType<typeof alertConfig>;
export type AttributeKey = ReturnType<typeof attributeKey>;
export type AlertTypeInfo = ReturnType<typeof alertTypeInfo>;
export type AlertGroup = ReturnType<typeof alertGroup>;
