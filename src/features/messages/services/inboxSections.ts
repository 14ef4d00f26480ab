import { Properties } from '@common/properties';
import { isPartial } from '@common/shape';
import { TransactionStore } from './serviceMessages';
import { TransactionModel } from './TransactionModel';
import { approvalsText, typeLabel } from './transactionTexts';

/** What the app can approve; the others are approved on the full site. */
const SUPPORTED_TYPES = [
  'InteracE-Transfer',
  'KVRTFulfillMoneyRequest',
  'PayBill',
  'Transfer',
  'CancelBillPayment',
  'CancelTransfer',
  'NewTransfer',
];

/**
 * These names are part of the text keys, as in Transactions.forMeToApprove.Header, so a renamed
 * section needs renamed texts.
 */
type Section = 'forMeToApprove' | 'forOthersToApprove' | 'unfulfilled';

export interface InboxEntry {
  readonly transaction: TransactionModel;
  /** Both are markup. */
  readonly label: string;
  readonly summary: string;
  readonly opens: boolean;
  readonly isApprovable: boolean;
}

interface InboxSection {
  readonly header: string;
  /** Only where there is nothing. */
  readonly emptyText?: string;
  readonly entries: readonly InboxEntry[];
}

/**
 * The signals are read during the call, so a computed value or a template that calls this follows
 * the store.
 */
export function inboxSections(store: TransactionStore, texts: Properties): InboxSection[] {
  const section = (name: Section, transactions: readonly TransactionModel[]): InboxSection => ({
    header: getSectionHeaderText(name, transactions.length, texts),
    emptyText: isNothing(transactions) ? texts.get(`Transactions.NoTx.${name}.Msg`) : undefined,
    entries: transactions.map((transaction) => entryOf(name, transaction, texts)),
  });
  return [
    section('forMeToApprove', store.myTransactions()),
    section('forOthersToApprove', store.othersTransactions()),
    section('unfulfilled', store.unfulfilledTransactions()),
  ];
}

function isNothing(transactions: readonly TransactionModel[]): boolean {
  // Having no entries isn't enough. For a list that isPartial picks out the empty text stays away,
  // so the section doesn't claim that there is nothing.
  return !transactions.length && !isPartial(transactions);
}

function getSectionHeaderText(section: Section, count: number, texts: Properties): string {
  const label = texts.get(`Transactions.${section}.Header`);
  // A count of 2 gives the label followed by "(2 new)"; a count of 0 leaves the bare label. Every
  // entry in the list counts.
  return count ? `${label} (${count} ${texts.get('newLabel')})` : label;
}

function entryOf(section: Section, transaction: TransactionModel, texts: Properties): InboxEntry {
  const isMine = section === 'forMeToApprove';
  // A StopCheque in the member's own section is not approvable and therefore doesn't open either.
  // In the other two sections every entry opens, but none is approvable.
  const isApprovable = isMine && isSupportedTransactionType(transaction);
  const summary =
    section === 'unfulfilled'
      ? texts.get(`Status.${transaction.transactionStatus}.Label`)
      : approvalsText('Transaction.Summary', transaction, texts);
  return { transaction, label: typeLabel(transaction, texts), summary, opens: isApprovable || !isMine, isApprovable };
}

/**
 * A transaction without a type is compared as '' and so isn't supported.
 */
function isSupportedTransactionType({ transactionType = '' }: TransactionModel): boolean {
  return SUPPORTED_TYPES.includes(transactionType);
}
