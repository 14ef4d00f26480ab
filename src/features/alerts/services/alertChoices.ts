import { Properties } from '@common/properties';
import { AlertEntry } from './alertEntries';
import { Contact, contactsOf, isSameContact } from './contacts';
import { AccountAlias, AlertConfig, AttributeKey } from './memberConfig';

/** Something that the member ticks for an alert. */
export interface Selectable {
  readonly selected: boolean;
}

export type ContactChoice = Contact & Selectable;

export interface AccountChoice extends Selectable {
  readonly accountInfo: AccountAlias;
}

export interface TransactionTypeChoice extends Selectable {
  readonly transactionTypeKey: string;
  readonly label: string;
}

/** These mean one thing for a deposit and another for a withdrawal, and have a text for each. */
const NAMED_BY_ALERT = ['ATM', 'OTHER'];

/** A saved alert keeps its contacts, also those switched off. A new one gets the only contact that is switched on. */
export function contactChoices(contacts: readonly Contact[], saved: AlertConfig | null): ContactChoice[] {
  const switchedOn = contacts.filter(({ enabled }) => enabled);
  const preselected = switchedOn.length === 1 ? switchedOn : [];
  const chosen = saved ? contactsOf(saved) : preselected;
  return contacts.map((contact) => ({ ...contact, selected: chosen.some((one) => isSameContact(one, contact)) }));
}

function filterAllowedAccounts(accounts: readonly AccountAlias[], categories: readonly unknown[]): AccountAlias[] {
  return accounts.filter(({ category }) => !categories.length || categories.includes(category));
}

export function generateAccounts({ allowedAccounts, allowedCategories, alertConfigs }: AlertEntry): AccountChoice[] {
  const chosen = alertConfigs?.accountAliases.map(({ aliasId }) => aliasId) ?? [];
  const offered = filterAllowedAccounts(allowedAccounts, allowedCategories);
  return offered.map((accountInfo) => ({ accountInfo, selected: chosen.includes(accountInfo.aliasId) }));
}

export function generateTransactionTypes(entry: AlertEntry, texts: Properties, brand: string): TransactionTypeChoice[] {
  const isOfTypes = ({ keyName }: AttributeKey) => keyName === 'TRANSACTION_TYPE';
  const offered = entry.alertTypeAttributeKeys.findLast(isOfTypes)?.optionValues ?? [];
  const chosen = String(entry.alertConfigs?.attributes?.['TRANSACTION_TYPE'] ?? '').split(',');
  return offered.map((key) => ({
    transactionTypeKey: key,
    label: texts.getText(labelKey(key, entry.alertTypeName, brand)),
    selected: chosen.includes(key),
  }));
}

function labelKey(key: string, alertTypeName: string, brand: string): string {
  const prefix = key === 'ELECTRONIC_DRAFTS' && brand === 'zendry_mb_ca' ? 'Zendry.' : '';
  const name = NAMED_BY_ALERT.includes(key) ? `${key}.${alertTypeName}` : key;
  return `${prefix}TransactionType.${name}.Label`;
}

export function selectedOf<T extends Selectable>(choices: readonly T[]): T[] {
  return choices.filter(({ selected }) => selected);
}

/** What a field says of its choices: the only one by name, else how many. */
export function summary<T extends Selectable>(
  choices: readonly T[],
  nameOf: (choice: T) => string,
  words: { readonly none: string; readonly all: string; readonly some: string },
): string {
  const selected = selectedOf(choices);
  if (!selected.length) return words.none;
  if (selected.length === 1) return nameOf(selected[0]);
  return selected.length === choices.length ? words.all : `${selected.length} ${words.some}`;
}
