/*
 * Describes the host's two answers, account details and transactions, as readers that check raw
 * JSON and return typed records. The types are derived from the readers, so a change to a reader
 * changes its type as well. Few fields are required; most are lenient, so that one missing figure
 * leaves a gap on the page instead of failing the answer.
 */
import { boolean, lenient, number, optional, record, rows, shownText, text } from '@common/shape';

/** The month comes by name: "JANUARY". */
const dateRecord = record({ month: text, dayOfMonth: number, year: number });
export type DateRecord = ReturnType<typeof dateRecord>;

const cardHolder = record({
  cardHolderId: text,
  cardHolderName: shownText,
  fullCardNumber: shownText,
  cardNumberText: shownText,
  status: lenient(text),
});
export type CardHolder = ReturnType<typeof cardHolder>;

/**
 * Missing periods become an empty list, while missing card holders stay undefined. The difference
 * matters to groupsOf, which then groups by the transactions alone.
 */
const filterInfo = record({
  statementPeriods: optional(rows(dateRecord), []),
  cardHolders: lenient(rows(cardHolder)),
});

/** The host may keep payments and points from anybody but the primary card holder. */
export const accountDetails = record({
  primary: boolean,
  /** The member's own id among the card holders. The primary one needs none. */
  customerId: lenient(text),
  cardName: shownText,
  cardNumber: shownText,
  currentBalance: lenient(number),
  creditLimit: lenient(number),
  availableCredit: lenient(number),
  statementBalance: lenient(number),
  minimumPayment: lenient(number),
  paymentDue: lenient(dateRecord),
  lastPaymentAmount: lenient(number),
  lastPaymentDate: lenient(dateRecord),
  rewardsEligible: lenient(boolean),
  totalPoints: lenient(number),
  pointsEarnedLastStatement: lenient(number),
  transactionFilterInfo: lenient(filterInfo),
});
export type AccountDetails = ReturnType<typeof accountDetails>;

/**
 * The card holder id is the one field an entry can't do without, since grouping depends on it. An
 * entry lacking it is left out of the list.
 */
const transaction = record({
  cardHolderId: text,
  cardHolderName: shownText,
  creditCardNumber: shownText,
  transactionDate: lenient(dateRecord),
  description: shownText,
  amount: lenient(number),
  creditFlag: lenient(boolean),
  originalCurrency: lenient(text),
  originalAmount: lenient(number),
  originalCurrencySymbol: lenient(text),
  exchangeRate: lenient(number),
});
export type Transaction = ReturnType<typeof transaction>;
export type TransactionType = 'Pending' | 'Posted';

/**
 * The list itself is required: an answer without it fails and is not taken for an account without
 * transactions.
 */
export const transactions = record({ creditCardsTransactions: rows(transaction) });
export type Transactions = ReturnType<typeof transactions>;
