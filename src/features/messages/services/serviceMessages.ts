import { Injectable, Signal, inject } from '@angular/core';
import { boolean, date, id, lenient, list, number, optional, record, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { RetryPolicy } from '@core/services/sdkAdapter';
import { of, switchMap, throwError, timer } from 'rxjs';
import { TransactionModel, transactionModel } from './TransactionModel';

/** Subject, short description and text are markup. */
const personalMessage = record({
  id,
  subject: optional(text, ''),
  shortDescription: optional(text, ''),
  text: optional(text, ''),
  timeInMilliseconds: lenient(date),
  read: lenient(boolean),
  canReply: lenient(boolean),
});
export type PersonalMessage = ReturnType<typeof personalMessage>;

const inbox = record({
  messages: optional(list(personalMessage), []),
  urgentCount: lenient(number),
  reminderCount: lenient(number),
  getePostCount: lenient(number),
  uncategorizedCount: lenient(number),
  myTxApprovalCount: lenient(number),
  otherTxApprovalCount: lenient(number),
  rejectedTxCount: lenient(number),
});
type Inbox = ReturnType<typeof inbox>;
type Counts = Omit<Inbox, 'messages'> & { readonly personalCount: number };

const profile = record({ kvrtuser: optional(boolean, false) });
const replyAnswer = lenient(record({ __status: number }));
const transactionLists = record({
  transactionsForMe: list(transactionModel),
  transactionsForOthers: optional(list(transactionModel), []),
  unfulfilledTransactions: optional(list(transactionModel), []),
});

export interface TransactionStore {
  /** Waiting for the member's approval. */
  readonly myTransactions: Signal<readonly TransactionModel[]>;
  /** Waiting for other signers. */
  readonly othersTransactions: Signal<readonly TransactionModel[]>;
  /** Rejected, recalled or expired. */
  readonly unfulfilledTransactions: Signal<readonly TransactionModel[]>;
}

const SENT = 204;
const TRANSACTIONS_DELAY = 1000;
const TRANSACTIONS_ATTEMPTS = 4;

/** Each attempt brings its own wait. */
const againAtOnce: RetryPolicy = (error, failures) =>
  failures < TRANSACTIONS_ATTEMPTS ? of(true) : throwError(() => error);

/** The member's messages and business transactions. The last lists are kept, until sign-out, for the screens that show one entry. */
@Injectable({ providedIn: 'root' })
export class ServiceMessages {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  private readonly allMessages = {
    personalMessages: memberValue<readonly PersonalMessage[]>([]),
    count: memberValue<Counts>({ personalCount: 0 }),
  };
  private readonly allTransactions = {
    myTransactions: memberValue<readonly TransactionModel[]>([]),
    othersTransactions: memberValue<readonly TransactionModel[]>([]),
    unfulfilledTransactions: memberValue<readonly TransactionModel[]>([]),
  };

  readonly getMessageList = this.allMessages.personalMessages.asReadonly();
  readonly getMessageCount = this.allMessages.count.asReadonly();

  /** Whether the member is a small business. */
  checkKVRTUser(): Promise<{ kvrtuser: boolean }> {
    return this.$sdkAdapter.callSDKGet('profileType').then(profile);
  }

  async getPersonalMessages(query: { retrievetext: number; shortDescriptionMaxLength: number }): Promise<Inbox> {
    const attempt = () => this.$sdkAdapter.request('mobileMessages', 'get', { query });
    const answer = await this.$sdkAdapter.callSDKWithRetry(attempt).then(inbox);
    const { messages, ...counts } = answer;
    this.allMessages.personalMessages.set(messages);
    this.allMessages.count.set({ ...counts, personalCount: messages.filter(({ read }) => read === false).length });
    return answer;
  }

  getMessageById(messageId: PersonalMessage['id'] | null): PersonalMessage | null {
    return this.getMessageList().find((message) => String(message.id) === String(messageId)) ?? null;
  }

  async markMessageAsRead(messageId: string): Promise<void> {
    try {
      await this.$sdkAdapter.callSDKUpdate('markMessageRead', { query: { messageId: wholeNumber(messageId) } });
    } catch {
      // The member reads it all the same, and it stays marked as unread.
      return;
    }
    const cached = this.getMessageById(messageId);
    const marked = this.getMessageList().map((message) => (message === cached ? { ...message, read: true } : message));
    this.allMessages.personalMessages.set(marked);
  }

  async deleteMessage(message: PersonalMessage): Promise<void> {
    await this.$sdkAdapter.callSDKDelete('deleteMessage', { query: { messageId: wholeNumber(message.id) } });
    this.removedCachedMessage(message);
  }

  /** Answers whether the host has confirmed that the reply is sent. */
  async replyMessage(message: PersonalMessage, messageBody: string): Promise<boolean> {
    const query = { messageId: message.id, messageSubject: message.subject, messageBody };
    const answer = await this.$sdkAdapter.callSDKPost('replyMessage', { query }).then(replyAnswer);
    return answer?.__status === SENT;
  }

  async getAllTransactions(): Promise<TransactionStore> {
    const request = () => this.$sdkAdapter.request('allTransactions', 'get');
    const attempt = () => timer(TRANSACTIONS_DELAY).pipe(switchMap(request));
    try {
      const lists = await this.$sdkAdapter.callSDKWithRetry(attempt, againAtOnce).then(transactionLists);
      this.allTransactions.myTransactions.set(lists.transactionsForMe);
      this.allTransactions.othersTransactions.set(lists.transactionsForOthers);
      this.allTransactions.unfulfilledTransactions.set(lists.unfulfilledTransactions);
      this.countApprovals(lists.transactionsForMe.length);
      return this.allTransactions;
    } catch (error) {
      this.countApprovals(0);
      throw error;
    }
  }

  /** From the lists as they were loaded last; fails when none holds the number. */
  getTransactionForNumber(transactionNumber: string | number): Promise<TransactionModel> {
    const { myTransactions, othersTransactions, unfulfilledTransactions } = this.allTransactions;
    const all = [...myTransactions(), ...othersTransactions(), ...unfulfilledTransactions()];
    const found = all.find(({ pendingTransactionNumber }) => pendingTransactionNumber === String(transactionNumber));
    return found ? Promise.resolve(found) : Promise.reject({});
  }

  approveTransaction({ pendingTransactionNumber }: TransactionModel): Promise<TransactionModel> {
    return this.decide('approveTransaction', pendingTransactionNumber);
  }

  rejectTransaction({ pendingTransactionNumber }: TransactionModel, reason: string): Promise<TransactionModel> {
    return this.decide('rejectTransaction', pendingTransactionNumber, reason);
  }

  private async decide(decision: string, ...given: string[]): Promise<TransactionModel> {
    const answer = await this.$sdkAdapter.callSDKGetInterfaceMethod('pendingTransactions', decision, ...given);
    const decided = transactionModel(answer);
    const isAnother = (other: TransactionModel) => other.pendingTransactionNumber !== decided.pendingTransactionNumber;
    this.allTransactions.myTransactions.update((waiting) => waiting.filter(isAnother));
    return decided;
  }

  private removedCachedMessage(message: PersonalMessage): void {
    const cached = this.getMessageById(message.id);
    this.allMessages.personalMessages.update((messages) => messages.filter((other) => other !== cached));
  }

  private countApprovals(myTxApprovalCount: number): void {
    this.allMessages.count.update((counts) => ({ ...counts, myTxApprovalCount }));
  }
}

function wholeNumber(messageId: PersonalMessage['id']): number {
  return parseInt(String(messageId), 10);
}
