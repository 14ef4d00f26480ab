/*
 * Lists the types of alert, grouped, and works out which of them a member is offered. The static
 * tables say which account categories a type watches and which attributes it takes; alertGroupsOf
 * joins them with the member's accounts from the set-up. Its result goes to the client and also
 * serves as the rule book when an alert is saved, so a change here alters both what is shown and
 * what is accepted.
 */
import { Member } from '../../members';
import { AccountAlias, setUpOf } from './setUp';

export interface AttributeKey {
  readonly keyName: string;
  readonly optionValues: readonly string[];
  /**
   * Goes out with the catalogue; the check of a saved alert does not fill it in for a missing
   * value.
   */
  readonly defaultValue?: string | number;
  readonly allowNegative?: boolean;
  /**
   * Without it, any number passes as a limit.
   */
  readonly minValue?: number;
}

/** The categories of account that a type watches, and what the member may set. */
interface Offer {
  /**
   * Without it, the type is not bound to accounts and is offered whatever accounts the member has.
   */
  readonly categories?: readonly AccountAlias['category'][];
  readonly keys?: readonly AttributeKey[];
}

const FREQUENCY = { keyName: 'ALERT_FREQUENCY', optionValues: ['DAILY', 'WEEKLY', 'MONTHLY'], defaultValue: 'WEEKLY' };
const BALANCE = { keyName: 'BALANCE_TYPE', optionValues: ['ACTUAL', 'AVAILABLE'], defaultValue: 'ACTUAL' };
/**
 * It has no minimum, so a limit below zero, such as -50, is accepted for BALANCE_BELOW.
 * optionValues is empty because limits are compared as numbers.
 */
const LOWEST = { keyName: 'AMOUNT_LIMIT', optionValues: [], defaultValue: 100 };
const HIGHEST = { ...LOWEST, defaultValue: 500, allowNegative: false, minValue: 0 };
/**
 * It shares its keyName with DEBITS but not its options: 'POS' is accepted for withdrawals and
 * refused for deposits.
 */
const CREDITS = { keyName: 'TRANSACTION_TYPE', optionValues: ['CHEQUES', 'ATM', 'INTER_MEMBER_TRANSFERS', 'OTHER'] };
const DEBITS = {
  keyName: 'TRANSACTION_TYPE',
  optionValues: [
    'CHEQUES',
    'ATM',
    'POS',
    'ELECTRONIC_DRAFTS',
    'INTER_MEMBER_TRANSFERS',
    'ONLINE_BILL_PAYMENT',
    'PRE_AUTHORIZED_DEBITS',
    'FEES',
    'OTHER',
  ],
};

const ANY_ACCOUNT: Offer = { categories: ['CHEQUING', 'SAVINGS', 'LOAN'] };
const DEPOSITS: Offer = { categories: ['CHEQUING', 'SAVINGS'] };
const SAVINGS: Offer = { categories: ['SAVINGS'] };
const LOANS: Offer = { categories: ['LOAN'] };

/** A group's place in this list is its id. */
const GROUPS: readonly Readonly<Record<string, Offer>>[] = [
  {
    BILL_PAYMENT_VENDER_ACCT_ADDED: {},
    INCRAUTH_CHALLENGE_RESET: {},
    PAC_CHANGE: {},
    ONLINE_ACCT_LOCKED: {},
    INCRAUTH_LOCKED: {},
    ONLINE_LOGIN: {},
    EMT_RECIPIENT_ADDED: {},
    INTERAC_ONLINE_PAYMENT_MADE: {},
    OIR_RECIPIENT_ADDED: {},
  },
  {
    BALANCE_REPORT: { ...ANY_ACCOUNT, keys: [FREQUENCY, BALANCE] },
    GENERIC_BALANCE_REPORT: { ...ANY_ACCOUNT, keys: [FREQUENCY] },
    BALANCE_BELOW: { ...DEPOSITS, keys: [LOWEST] },
    DEPOSIT_EXCEEDING: { ...DEPOSITS, keys: [HIGHEST, CREDITS] },
    WITHDRAWL_EXCEEDING: { ...DEPOSITS, keys: [HIGHEST, DEBITS] },
    INSUFFICIENT_FUNDS: DEPOSITS,
    ATM_BALANCE_INQUIRY: {},
  },
  {
    RECURRING_TRX_WARNING: DEPOSITS,
    RECURRING_PAYMENT_FAILED: DEPOSITS,
    RECURRING_TRANSFER_FAILED: DEPOSITS,
    LOAN_MORTGAGE_DUE: LOANS,
    LOAN_MORTGAGE_MATURING: LOANS,
  },
  { TERM_MATURING: SAVINGS, RRSP_MATURING: SAVINGS, RRIF_MATURING: SAVINGS, TFSA_MATURING: SAVINGS },
  { EPM: {}, EVENT: {}, DEPOSIT_BOX_DUE: {} },
  { PENDING_APPROVAL: {}, PENDING_EXPIRY: {} },
];
/**
 * The place of the last group in GROUPS. It must follow if the groups are moved.
 */
const SMALL_BUSINESS = 5;

export type AlertTypeInfo = ReturnType<typeof typeInfo>;

/** What is offered to this member: no type for which they have no account, and to a small business its own group. */
export function alertGroupsOf(member: Member) {
  const { accountAliases } = setUpOf(member);
  // Ids are given before the filter, so a group keeps its id when others are dropped. A member
  // with no loan loses the two loan types, and a group left without types goes altogether.
  const groups = GROUPS.map((offers, id) => ({
    id,
    isAllGroup: false,
    isKVRTOnly: id === SMALL_BUSINESS,
    alertTypeInfos: Object.entries(offers)
      .map(([typeName, offer]) => typeInfo(typeName, offer, accountAliases))
      .filter((info) => !info.allowedCategories || watchable(info).length),
  })).filter(({ isKVRTOnly, alertTypeInfos }) => alertTypeInfos.length && (member.business || !isKVRTOnly));
  // Taken from the filtered groups, so the group of all types holds nothing that the member is not
  // offered.
  const alertTypeInfos = groups.flatMap((group) => group.alertTypeInfos);
  return [...groups, { id: GROUPS.length, isAllGroup: true, isKVRTOnly: false, alertTypeInfos }];
}

export function watchable({ allowedAccounts, allowedCategories }: AlertTypeInfo): AccountAlias[] {
  return allowedAccounts.filter(({ category }) => allowedCategories?.includes(category));
}

/**
 * allowedAccounts holds all the member's accounts or none, not just those of the right category;
 * watchable does the narrowing.
 */
function typeInfo(typeName: string, { categories, keys = [] }: Offer, accounts: readonly AccountAlias[]) {
  return {
    alertType: { typeName },
    allowedAccounts: categories ? accounts : [],
    allowedCategories: categories,
    alertTypeAttributeKeys: keys,
  };
}
