import { Properties } from '@common/properties';
import { Choice } from '@core/forms/choice';
import { AlertEntry } from './alertEntries';
import { AttributeKey } from './memberConfig';

/** One setting of an alert, such as its frequency. */
export interface AttributeField {
  readonly data: AttributeKey;
  readonly label: string;
  readonly options: readonly Choice<string>[];
}

/** Only the fields that the alert's type has. */
export type AttributeFields = Partial<Record<(typeof FIELDS)[KnownKey]['name'], AttributeField>>;

/** What the member has chosen or typed, by the host's name for it. The transaction types are a list of their own. */
export type AttributeValues = Partial<Record<Exclude<KnownKey, 'TRANSACTION_TYPE'>, string | number | null>>;

type KnownKey = keyof typeof FIELDS;

const FIELDS = {
  ALERT_FREQUENCY: { name: 'alertFrequency', label: () => 'ManageAlertsDetails.Frequency.Label' },
  AMOUNT_LIMIT: { name: 'amountLimit', label: (type: string) => `${type}.AMOUNT_LIMIT.Label` },
  BALANCE_TYPE: { name: 'balanceType', label: () => 'ManageAlertsDetails.SendMe.Label' },
  TRANSACTION_TYPE: { name: 'transactionType', label: () => 'ManageAlertsDetails.transactionType.Label' },
} as const;

export function generateAttributes(entry: AlertEntry, texts: Properties): AttributeFields {
  const fields: AttributeFields = {};
  for (const data of entry.alertTypeAttributeKeys) {
    const { keyName, optionValues } = data;
    if (!isKnown(keyName)) continue;
    const { name, label } = FIELDS[keyName];
    const options = optionValues.map((value) => ({ value, label: texts.getText(`${keyName}.${value}.Label`) }));
    fields[name] = { data, label: texts.getText(label(entry.alertTypeName)), options };
  }
  return fields;
}

/** What was saved, else what the host proposes. */
export function firstValues({ alertConfigs }: AlertEntry, fields: AttributeFields): AttributeValues {
  const candidates = ({ data }: AttributeField) => [alertConfigs?.attributes?.[data.keyName], data.defaultValue];
  const optionOf = (field?: AttributeField) =>
    field && candidates(field).find((key) => field.options.some(({ value }) => value === key));
  const amountOf = (field?: AttributeField) => field && candidates(field).find((amount) => amount !== undefined);
  return {
    ALERT_FREQUENCY: optionOf(fields.alertFrequency),
    AMOUNT_LIMIT: amountOf(fields.amountLimit),
    BALANCE_TYPE: optionOf(fields.balanceType),
  };
}

function isKnown(keyName: string): keyName is KnownKey {
  return Object.hasOwn(FIELDS, keyName);
}
