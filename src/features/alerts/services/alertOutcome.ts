/*
 * Turns a half-filled alert form into the data to send and a list of errors. outcomeOf collects
 * the ticked accounts and contacts, has judge weigh the attributes one at a time, and calls the
 * draft valid when no error was added. The data is built even when there are errors, so a caller
 * has to look at valid before using it.
 */
import { AttributeFields, AttributeValues } from './alertAttributes';
import { AccountChoice, ContactChoice, TransactionTypeChoice, selectedOf } from './alertChoices';
import { AlertEntry } from './alertEntries';
import { AttributeKey } from './memberConfig';
import { AlertToSave } from './serviceAlert';

/** An alert as the member has filled it in so far. */
export interface AlertDraft {
  readonly data: AlertEntry | undefined;
  readonly contacts: readonly ContactChoice[];
  readonly accounts: readonly AccountChoice[];
  readonly transactionTypes: readonly TransactionTypeChoice[];
  readonly attributes: AttributeFields;
  readonly values: AttributeValues;
}

export type AlertError =
  | { readonly type: 'general'; readonly reason?: undefined }
  | { readonly type: 'accounts'; readonly reason: 'no_account' }
  | { readonly type: 'attributes'; readonly reason: string };

export interface AlertOutcome {
  readonly valid: boolean;
  readonly errors: readonly AlertError[];
  readonly data: {
    readonly selectedEmails: AlertToSave['emails'];
    readonly selectedPhones: AlertToSave['phones'];
    readonly selectedAccounts: AlertToSave['accountAliases'];
    readonly attributes: AlertToSave['attributes'];
  };
}

/** One attribute: what is sent for it, and how many rules it breaks. */
interface Judged {
  readonly value?: string | number;
  readonly faults: number;
}

/**
 * Number alone would be too generous: it reads "0x10" as 16 and "1e3" as 1000. This takes "5",
 * "5.", ".5" and "-5", but no grouping commas.
 */
const DECIMAL = /^[-+]?(\d+\.?\d*|\.\d+)$/;

/** Finds every error. An alert without contacts has none: the host keeps it as incomplete. */
export function outcomeOf(draft: AlertDraft): AlertOutcome {
  const errors: AlertError[] = draft.data ? [] : [{ type: 'general' }];

  const selectedAccounts = selectedOf(draft.accounts).map(({ accountInfo }) => accountInfo);
  // An alert type that allows no accounts at all asks for none, so an empty selection is an error
  // only when the list has something in it.
  const lacksAccount = draft.data?.allowedAccounts.length && !selectedAccounts.length;
  if (lacksAccount) errors.push({ type: 'accounts', reason: 'no_account' });

  const attributes: Record<string, string | number> = {};
  for (const { data: key } of Object.values(draft.attributes)) {
    const { value, faults } = judge(key, draft);
    // A missing choice leaves its key out altogether, while a faulty amount is still kept as
    // entered.
    if (value !== undefined) attributes[key.keyName] = value;
    // One error for each broken rule, so the same reason can occur twice: -5 with negatives
    // forbidden and a minimum of 0 gives two.
    errors.push(...Array<AlertError>(faults).fill({ type: 'attributes', reason: key.keyName }));
  }

  const selectedEmails = recordsOf(draft.contacts, 'Email');
  const selectedPhones = recordsOf(draft.contacts, 'Phone');
  return { valid: !errors.length, errors, data: { selectedEmails, selectedPhones, selectedAccounts, attributes } };
}

/** An empty amount reads as 0; one that is no decimal number as undefined. */
export function readAmount(entered: string | number): number | undefined {
  const text = String(entered).trim();
  return !text || DECIMAL.test(text) ? Number(text) : undefined;
}

function judge(key: AttributeKey, { values, transactionTypes }: AlertDraft): Judged {
  switch (key.keyName) {
    case 'AMOUNT_LIMIT':
      // A null or absent amount becomes an empty string, which reads as 0 and is sent as an empty
      // string.
      return judgeAmount(values.AMOUNT_LIMIT ?? '', key);
    case 'ALERT_FREQUENCY':
    case 'BALANCE_TYPE':
      return needed(values[key.keyName]);
    default:
      // String joins the ticked keys with commas, as in "CHEQUES,POS". With nothing ticked it
      // gives an empty string, which needed counts as a fault.
      return needed(String(selectedOf(transactionTypes).map(({ transactionTypeKey }) => transactionTypeKey)));
  }
}

function judgeAmount(value: string | number, { allowNegative, minValue }: AttributeKey): Judged {
  const amount = readAmount(value);
  if (amount === undefined) return { value, faults: 1 };
  // Only an explicit false forbids negative amounts; a flag the host left out allows them.
  const isNegative = allowNegative === false && amount < 0;
  const isTooLow = minValue !== undefined && amount < minValue;
  return { value, faults: Number(isNegative) + Number(isTooLow) };
}

function needed(value: string | number | null | undefined): Judged {
  return value ? { value, faults: 0 } : { faults: 1 };
}

/** The host's own records: it refuses one that carries the form's mark. Most switches are as they came. */
function recordsOf(contacts: readonly ContactChoice[], wanted: ContactChoice['type']): ContactChoice['record'][] {
  const ofType = selectedOf(contacts).filter(({ type }) => type === wanted);
  // A record whose switch is null counts as off, and goes back untouched while the contact is off.
  // Only a real change makes a copy with the new switch.
  return ofType.map(({ record, enabled }) => (enabled === !!record.enabled ? record : { ...record, enabled }));
}
