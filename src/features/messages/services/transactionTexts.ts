import { dateText } from '@common/dateText';
import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { EXPIRED_STATUS, TransactionModel } from './TransactionModel';

/** Why the host has refused a decision, by the HTTP status of its answer. */
const REFUSALS: Readonly<Partial<Record<number, string>>> = {
  512: 'ChargesChanged',
  513: 'RecipientChanged',
  514: 'SameSenderAndRecipient',
  515: 'LessThanOutgoingMinimumLimit',
  516: 'OutgoingLimitExceeded',
  517: 'OutgoingRollingLimitExceeded',
  518: 'SenderSuspended',
  519: 'RecipientSuspended',
  528: 'FirstAndLastNameMissing',
  529: 'LastNameMissing',
  531: 'RetailNameMissing',
  532: 'CompanyNameMissing',
  533: 'LimitGroupDoesNotExist',
  534: 'InsufficientFunds',
  535: 'ExceedsWithdrawalLimit',
  537: 'ExceedsWithdrawalFrequencyLimit',
  538: 'MoreSignaturesNeeded',
  539: 'BankingHostTimedOut',
  540: 'failed',
};

/** What is no date shows as the host wrote it. */
export function shortDay(day: Date | string | null | undefined): string {
  return day instanceof Date ? dateText(day, 'dd-MMM-yy') : (day ?? '');
}

/** Markup. */
export function typeLabel({ transactionType }: TransactionModel, texts: Properties): string {
  return texts.getText(`${transactionType}.Label`);
}

/** The text under the key, with the approvals that are there and those that are needed. */
export function approvalsText(key: string, transaction: TransactionModel, texts: Properties): string {
  return texts.getText(key, [transaction.getCurrentApprovals(), transaction.neededApprovers ?? '']);
}

export function getStatusLabel(transaction: TransactionModel, texts: Properties): string {
  const { transactionStatus, expiryDate, approvalByStatus } = transaction;
  return transactionStatus === EXPIRED_STATUS
    ? texts.getText('StepPendingDetails.Status.EXPIRED.Label', [shortDay(expiryDate)])
    : texts.getText(`Status.${transactionStatus}.Label`, [shortDay(approvalByStatus)]);
}

export function getFrequencyText({ frequency = 0, frequencyType = '' }: TransactionModel, texts: Properties): string {
  const key = `Frequency.Value.Type.${frequencyType}.Label`;
  return frequency > 1
    ? texts.getText(`${key}.Plural`, [frequency])
    : texts.getWithDefault(key, [], `UNKNOWN TYPE: ${frequencyType}`);
}

/** Markup, in the host's order. */
export function historyLines({ pendingTransactionHistoryList = [] }: TransactionModel, texts: Properties): string[] {
  return pendingTransactionHistoryList.map(({ action, date, user }) =>
    texts.get('History.Comment', [action, date, escapeMarkup(user)]),
  );
}

/** Not every refusal has a text of its own. */
export function refusalText(httpStatus: number, texts: Properties): string {
  return texts.get(`StepReceiptApprove.${REFUSALS[httpStatus] ?? 'failed'}`) || texts.get('Common.Error1.Description');
}

/** What a receipt says of the outcome, as markup. */
export function resultText(receipt: TransactionModel, httpStatus: number, texts: Properties): string {
  if (receipt.isRejected()) return texts.get('StepReceiptReject.rejected');
  // Still pending: the member's own approval is recorded, and another signer's is to come.
  return receipt.hasFailed() ? refusalText(httpStatus, texts) : texts.get('StepReceiptApprove.approved');
}
