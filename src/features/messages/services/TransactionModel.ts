import {
  Shape,
  boolean,
  date,
  either,
  id,
  lenient,
  nullable,
  number,
  record,
  rows,
  shownText,
  text,
} from '@common/shape';

const APPROVED_STATUS = 'APPROVED';
export const REJECTED_STATUS = 'REJECTED';
const PENDING_STATUS = 'PENDING';
export const EXPIRED_STATUS = 'EXPIRED';
/** Never the host's: it marks the receipt of an approval that has failed. */
export const INVALID_STATUS = 'INVALID';
const FAILED_STATUSES = [INVALID_STATUS, EXPIRED_STATUS, 'CANCELLED'];

const RECURRING_TRANSACTION_TYPES = ['M', 'S', 'A', 'Q', 'H', 'W', 'B', 'D'];

/** The host writes the date as it is to be shown. */
const historyEntry = record({ action: shownText, date: shownText, user: shownText });

/** A signer decides by these, so they show as the host wrote them where nothing else can be made of them. */
const day = lenient(either(date, text));
const dollars = lenient(either(number, text));

const details = {
  transactionType: lenient(text),
  transactionStatus: lenient(text),
  timeInMilliseconds: lenient(date),
  /** Markup. */
  shortDescription: lenient(text),
  amount: dollars,
  charge: dollars,
  total: dollars,
  fromAccount: lenient(text),
  memberNumber: lenient(text),
  toAccount: lenient(text),
  memo: lenient(text),
  notifications: lenient(text),
  question: lenient(text),
  confirmationNumber: lenient(text),
  /** Null when the transaction is not scheduled. */
  effectiveDate: nullable(day),
  expiryDate: day,
  /** The day by which the approval is due. */
  approvalByStatus: day,
  frequency: lenient(number),
  frequencyType: lenient(text),
  /** Only the lists have it. */
  isRecurringType: lenient(boolean),
  neededApprovers: lenient(number),
  pendingTransactionHistoryList: lenient(rows(historyEntry)),
};
const transactionRecord = record({ pendingTransactionNumber: id, ...details });
const answerToDecision = lenient(record(details));
type TransactionRecord = Readonly<ReturnType<typeof transactionRecord>>;

/** Gives its heir every field of the host's record. */
const WithFields = class {
  constructor(fields: TransactionRecord) {
    Object.assign(this, fields);
  }
} as new (fields: TransactionRecord) => TransactionRecord;

/** A transaction of a small business that needs the approval of several signers. */
export class TransactionModel extends WithFields {
  getCurrentApprovals(): number {
    return this.pendingTransactionHistoryList?.filter(({ action }) => action === 'Approved').length ?? 0;
  }

  isRecurring(): boolean {
    if (this.isRecurringType !== undefined) return this.isRecurringType;
    const { frequencyType = '', frequency = 0, effectiveDate, expiryDate } = this;
    if (!effectiveDate || !expiryDate) return false;
    const repeats = RECURRING_TRANSACTION_TYPES.includes(frequencyType) && frequency >= 1;
    return repeats && String(effectiveDate) !== String(expiryDate);
  }

  isScheduled(): boolean {
    return this.effectiveDate !== null;
  }

  isApproved(): boolean {
    return this.transactionStatus === APPROVED_STATUS;
  }

  isRejected(): boolean {
    return this.transactionStatus === REJECTED_STATUS;
  }

  isPending(): boolean {
    return this.transactionStatus === PENDING_STATUS;
  }

  /** Of a receipt: nothing came of the decision. */
  hasFailed(): boolean {
    return FAILED_STATUSES.includes(this.transactionStatus ?? '');
  }

  /**
   * As it stands once the host has acted. Its answer may be empty by then. What it lacks is as it was, but for what a
   * decision changes: that is not known.
   */
  decided(answer: unknown): TransactionModel {
    const { pendingTransactionNumber } = this;
    const told = answerToDecision(answer);
    const neededApprovers = told?.pendingTransactionHistoryList && this.neededApprovers;
    const changed = { transactionStatus: undefined, pendingTransactionHistoryList: undefined, neededApprovers };
    return new TransactionModel({ ...this, ...changed, ...told, pendingTransactionNumber });
  }

  /** A copy for a receipt: the inbox's own record stays as the host sent it. */
  withStatus(transactionStatus: string): TransactionModel {
    return new TransactionModel({ ...this, transactionStatus });
  }
}

/** The shape of a transaction in an answer. */
export const transactionModel: Shape<TransactionModel> = (value, at) =>
  new TransactionModel(transactionRecord(value, at));
