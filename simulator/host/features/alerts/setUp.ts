/*
 * Defines what the host keeps of a member's alerts and builds its starting state. setUpOf makes
 * the contacts and nicknames first, then, for members who already use alerts, a few alerts that
 * point to those same objects. The other alert modules change the result in place and rely on a
 * later call for the same member finding those changes. Copying a contact or an account on the way
 * would break that link.
 */
import { kept } from '../../kept';
import { Account, Member, MemberKey } from '../../members';

export interface Email {
  readonly emailId: number;
  readonly email: string;
  enabled: boolean;
}

export interface Phone {
  readonly phoneId: number;
  readonly number: string;
  enabled: boolean;
}

export interface AccountAlias {
  /**
   * The account number read as a number, so leading zeros are lost.
   */
  readonly aliasId: number;
  alias: string;
  readonly description: string;
  readonly membership: string;
  readonly category: 'CHEQUING' | 'SAVINGS' | 'LOAN';
}

/** It holds the member's very contacts and accounts, and so follows their changes. */
export interface AlertConfig {
  readonly alertConfigId: number;
  readonly type: string;
  /**
   * This list and phones can be replaced, since removing a contact filters them. The accounts of
   * an alert change only when the whole alert is replaced.
   */
  emails: Email[];
  phones: Phone[];
  readonly accountAliases: readonly AccountAlias[];
  readonly attributes: Readonly<Record<string, unknown>>;
}

/** What the host keeps of a member's alerts. */
export interface SetUp {
  emails: Email[];
  phones: Phone[];
  readonly accountAliases: readonly AccountAlias[];
  alertConfigs: AlertConfig[];
  isDisclaimerAccepted: boolean;
  lang: string;
}

/**
 * Counts emails and phones together.
 */
export const MAX_CONTACTS = 5;

/** How many addresses and phones those have who use alerts already. The others have never been here. */
const ESTABLISHED: Partial<Record<MemberKey, { emails: number; phones: number }>> = {
  anna: { emails: 2, phones: 1 },
  bakery: { emails: 1, phones: 0 },
  maximilian: { emails: 3, phones: 2 },
};

export const setUpOf = kept((member: Member): SetUp => {
  // Undefined for a member who is new to alerts: they start without contacts or alerts, and must
  // accept the disclaimer first.
  const counts = ESTABLISHED[member.key];
  const addresses = [
    member.email,
    `${member.key}.work@example.org`,
    `${member.nickname.toLowerCase()}.of.the.long.name@family.example.ca`,
  ];
  const numbers = ['6045550143', '7785550188'];
  const setUp: SetUp = {
    // The second address is switched off.
    emails: addresses.slice(0, counts?.emails ?? 0).map((email, i) => ({ emailId: i + 1, email, enabled: i !== 1 })),
    phones: numbers.slice(0, counts?.phones ?? 0).map((number, i) => ({ phoneId: i + 1, number, enabled: true })),
    accountAliases: aliasesOf(member),
    alertConfigs: [],
    isDisclaimerAccepted: !!counts,
    lang: 'en',
  };
  // The first alerts are built from the finished set-up, so that they take its own contact
  // objects.
  return counts ? { ...setUp, alertConfigs: firstAlerts(setUp, member.business) } : setUp;
});

function aliasesOf(member: Member): AccountAlias[] {
  // Flattened before numbering, so the count runs on across memberships: a chequing account, a
  // savings account and a loan become CH1, SA2 and LO3.
  const accounts = member.memberships.flatMap(({ name, accounts }) => accounts.map((account) => ({ name, account })));
  return accounts.map(({ name, account }, i) => ({
    aliasId: Number(account.accountNumber),
    alias: `${categoryOf(account).slice(0, 2)}${i + 1}`,
    description: `${account.name} &nbsp;${account.accountNumber.slice(-2)}`,
    membership: name,
    category: categoryOf(account),
  }));
}

function categoryOf({ loan, everyday }: Account): AccountAlias['category'] {
  // Tested first, so a loan is a LOAN even if it is also marked everyday.
  if (loan) return 'LOAN';
  return everyday ? 'CHEQUING' : 'SAVINGS';
}

function firstAlerts({ emails, phones, accountAliases }: SetUp, isBusiness: boolean): AlertConfig[] {
  // slice yields an empty list where there is no contact, so a member without phones simply gets
  // alerts by email.
  const plain = { emails: emails.slice(0, 1), phones: [], accountAliases: [], attributes: {} };
  const onChequing = { ...plain, phones: phones.slice(0, 1), accountAliases: accountAliases.slice(0, 1) };
  // The types differ, as a member may have one alert of each, and the ids run from 1 to 4.
  // ONLINE_LOGIN goes to the second address, the one switched off; bakery has a single address, so
  // there its list is empty.
  return [
    { ...plain, type: isBusiness ? 'PENDING_APPROVAL' : 'PAC_CHANGE' },
    { ...onChequing, type: 'BALANCE_BELOW', attributes: { AMOUNT_LIMIT: '500' } },
    {
      ...onChequing,
      type: 'DEPOSIT_EXCEEDING',
      attributes: { AMOUNT_LIMIT: '1000', TRANSACTION_TYPE: 'CHEQUES,OTHER' },
    },
    { ...plain, type: 'ONLINE_LOGIN', emails: emails.slice(1, 2) },
  ].map((alert, i) => ({ ...alert, alertConfigId: i + 1 }));
}
