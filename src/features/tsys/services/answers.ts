import { boolean, list, number, optional, record, text } from '@common/shape';

/** The month comes by name: "JANUARY". */
const dateRecord = record({ month: text, dayOfMonth: number, year: number });
export type DateRecord = ReturnType<typeof dateRecord>;

const cardHolder = record({
  cardHolderId: text,
  cardHolderName: text,
  fullCardNumber: optional(text, ''),
  cardNumberText: optional(text, ''),
  status: optional(text),
});
export type CardHolder = ReturnType<typeof cardHolder>;

/** The host may keep payments and points from anybody but the primary card holder. */
export const accountDetails = record({
  primary: boolean,
  /** The member's own id among the card holders. */
  customerId: text,
  cardName: optional(text, ''),
  cardNumber: optional(text, ''),
  currentBalance: number,
  creditLimit: optional(number),
  availableCredit: optional(number),
  statementBalance: optional(number),
  minimumPayment: optional(number),
  paymentDue: optional(dateRecord),
  lastPaymentAmount: optional(number),
  lastPaymentDate: optional(dateRecord),
  rewardsEligible: optional(boolean, false),
  totalPoints: optional(number),
  pointsEarnedLastStatement: optional(number),
  transactionFilterInfo: record({ statementPeriods: optional(list(dateRecord), []), cardHolders: list(cardHolder) }),
});
export type AccountDetails = ReturnType<typeof accountDetails>;

const transaction = record({
  cardHolderId: text,
  cardHolderName: optional(text, ''),
  creditCardNumber: optional(text, ''),
  transactionDate: dateRecord,
  description: optional(text, ''),
  amount: number,
  creditFlag: optional(boolean, false),
  originalCurrency: optional(text),
  originalAmount: optional(number),
  originalCurrencySymbol: optional(text),
  exchangeRate: optional(number),
});
export type Transaction = ReturnType<typeof transaction>;
export type TransactionType = 'Pending' | 'Posted';

export const transactions = record({ creditCardsTransactions: list(transaction) });
export type Transactions = ReturnType<typeof transactions>;
