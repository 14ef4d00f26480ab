/*
 * Turns one transaction into the labelled rows that describe it, either for a look at its details
 * or ahead of a rejection. Candidate rows are listed in display order, and one that doesn't apply
 * comes out as false and is dropped at the end. Row values are escaped on the way in, while labels
 * and history lines go in as the texts give them.
 */
import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { TransactionModel } from './TransactionModel';
import { approvalsText, getFrequencyText, getStatusLabel, historyLines, shortDay } from './transactionTexts';

export type Purpose = 'details' | 'rejection';

/** All markup. */
interface DetailRow {
  readonly label: string;
  readonly lines: readonly string[];
}

const zqcurrency = new ZqCurrency();

/** What is no number shows as the host wrote it. */
function dollars(amount: number | string | undefined): string {
  // A string passes untouched, so "CAD 1,280" stays as it is, while the number -5 becomes ($5.00).
  return typeof amount === 'string' ? amount : zqcurrency.transform(amount);
}

export function detailRows(transaction: TransactionModel, texts: Properties, purpose: Purpose): DetailRow[] {
  const row = (name: string, ...values: unknown[]): DetailRow => ({
    label: texts.get(`${name}.Label`),
    lines: values.map(escapeMarkup),
  });
  const ifPresent = (name: string, value?: string) => !!value && row(name, value);
  // Zero, an empty string and undefined all drop the row: a charge of 0 shows nothing, 1.5 shows
  // $1.50.
  const unlessZero = (name: string, amount?: number | string) => !!amount && row(name, dollars(amount));

  const isDetails = purpose === 'details';
  const isRecurring = transaction.isRecurring();
  // Before a rejection the approvals and the pending number don't depend on the status; among the
  // details they show only while the transaction is pending.
  const isWaiting = !isDetails || transaction.isPending();
  // These lines bypass the escaping in row, so they have to be markup already.
  const history = historyLines(transaction, texts);
  const rows = [
    isDetails && !!transaction.transactionStatus && row('Status', getStatusLabel(transaction, texts)),
    row('Amount', dollars(transaction.amount)),
    transaction.isScheduled() && row('TransactionDate', shortDay(transaction.effectiveDate)),
    row('From', transaction.fromAccount, transaction.memberNumber),
    row('To', transaction.toAccount),
    ifPresent('Memo', transaction.memo),
    isRecurring && row('Frequency', getFrequencyText(transaction, texts)),
    isRecurring && row('Starts', shortDay(transaction.effectiveDate)),
    isRecurring && row('Ends', shortDay(transaction.expiryDate)),
    isWaiting &&
      transaction.neededApprovers !== undefined &&
      row('Approvals', approvalsText('Approvals.forMeToApprove.Label', transaction, texts)),
    isWaiting && row('PendingNumber', transaction.pendingTransactionNumber),
    unlessZero('ServiceCharge', transaction.charge),
    unlessZero('Total', transaction.total),
    ifPresent('Notifications', transaction.notifications),
    ifPresent('Question', transaction.question),
    isDetails && ifPresent('ConfirmationNumber', transaction.confirmationNumber),
    history.length > 0 && { ...row('History'), lines: history },
  ];
  // Only a strict false is dropped. That is why the conditions above turn strings and amounts into
  // booleans first: a bare '' or 0 would get through as a row.
  return rows.filter((shown) => shown !== false);
}
