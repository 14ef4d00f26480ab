/*
 * Keeps the member's messages and business transactions in signals and carries the member's
 * actions to the host. Answers pass through the record shapes before they reach the signals, which
 * the outside sees through read-only types. Each load notes its place in an order when it asks,
 * and a deletion or a decision marks a change in that order, so an earlier load can't bring back
 * what has gone since. An entry leaves its list only after the host has accepted the action. The
 * approval count is kept with the message counts, and both loads write it.
 */
import { Injectable, Signal, inject } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import {
  boolean,
  date,
  flag,
  id,
  lenient,
  number,
  optional,
  record,
  rows,
  rowsThatFit,
  shownText,
} from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { BindingKind } from '@core/services/lostAnswers';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { RetryPolicy } from '@core/services/sdkAdapter';
import { of, switchMap, throwError, timer } from 'rxjs';
import { TransactionModel, transactionModel } from './TransactionModel';

/** Subject, short description and text are markup. */
const personalMessage = record({
  id,
  subject: shownText,
  shortDescription: shownText,
  text: shownText,
  timeInMilliseconds: lenient(date),
  read: lenient(boolean),
  canReply: flag,
});
export type PersonalMessage = ReturnType<typeof personalMessage>;

/**
 * An answer without messages counts as an empty inbox.
 */
const inbox = record({
  messages: optional(rows(personalMessage), []),
  myTxApprovalCount: lenient(number),
});
type Inbox = ReturnType<typeof inbox>;
type Counts = Omit<Inbox, 'messages'> & { readonly personalCount: number };

const profile = record({ kvrtuser: flag });
const replyAnswer = record({ __status: number });
/**
 * Only the member's own list has no default; the other two may be absent and are then empty.
 */
const transactionLists = record({
  transactionsForMe: rowsThatFit(transactionModel),
  transactionsForOthers: optional(rowsThatFit(transactionModel), []),
  unfulfilledTransactions: optional(rowsThatFit(transactionModel), []),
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

  /**
   * At sign-out each value returns to the one given here, so the counts then hold no approval
   * count at all.
   */
  private readonly allMessages = {
    personalMessages: memberValue<readonly PersonalMessage[]>([]),
    count: memberValue<Counts>({ personalCount: 0 }),
  };
  private readonly allTransactions = {
    myTransactions: memberValue<readonly TransactionModel[]>([]),
    othersTransactions: memberValue<readonly TransactionModel[]>([]),
    unfulfilledTransactions: memberValue<readonly TransactionModel[]>([]),
  };

  /**
   * Messages and transactions each have their own order, so deleting a message doesn't make a
   * running load of transactions outdated.
   */
  private readonly messagesInOrder = answersInOrder();
  private readonly transactionsInOrder = answersInOrder();

  readonly getMessageList = this.allMessages.personalMessages.asReadonly();
  readonly getMessageCount = this.allMessages.count.asReadonly();

  /** Whether the member is a small business. */
  checkKVRTUser(): Promise<{ kvrtuser: boolean }> {
    return this.$sdkAdapter.callSDKGet('profileType').then(profile);
  }

  async getPersonalMessages(query: { retrievetext: number; shortDescriptionMaxLength: number }): Promise<Inbox> {
    // Taken before the request goes out, so that a newer load or a deletion during the wait is
    // noticed. An outdated answer still goes to the caller but leaves the signals alone.
    const isNewest = this.messagesInOrder.ask();
    const attempt = () => this.$sdkAdapter.request('mobileMessages', 'get', { query });
    const answer = await this.$sdkAdapter.callSDKWithRetry(attempt).then(inbox);
    if (!isNewest()) return answer;
    const { messages, ...counts } = answer;
    this.allMessages.personalMessages.set(messages);
    // The counts are replaced as a whole, so an approval count from an earlier load of
    // transactions gives way to what this answer says. The comparison with false leaves out
    // messages whose read state is undefined.
    this.allMessages.count.set({ ...counts, personalCount: messages.filter(({ read }) => read === false).length });
    return answer;
  }

  /**
   * Ids are compared as text, so 42 finds a message whose id is '42'.
   */
  getMessageById(messageId: PersonalMessage['id'] | null): PersonalMessage | null {
    return this.getMessageList().find((message) => String(message.id) === String(messageId)) ?? null;
  }

  async markMessageAsRead(messageId: string): Promise<void> {
    try {
      await this.$sdkAdapter.repeatable.callSDKUpdate('markMessageRead', {
        query: { messageId: wholeNumber(messageId) },
      });
    } catch {
      // The member reads it all the same, and it stays marked as unread.
      return;
    }
    // Looked up only after the host has agreed, because the list may have been reloaded meanwhile.
    // The entry is replaced by a copy in a new array, so readers of the signal are told; if it is
    // no longer there, the messages stay as they are.
    const cached = this.getMessageById(messageId);
    const marked = this.getMessageList().map((message) => (message === cached ? { ...message, read: true } : message));
    this.allMessages.personalMessages.set(marked);
  }

  async deleteMessage(message: PersonalMessage): Promise<void> {
    // A failure leaves here as an exception, and the message then stays in the list.
    await this.$sdkAdapter.repeatable.callSDKDelete('deleteMessage', { query: { messageId: wholeNumber(message.id) } });
    this.removedCachedMessage(message);
  }

  async replyMessage(message: PersonalMessage, messageBody: string): Promise<void> {
    const query = { messageId: message.id, messageSubject: message.subject, messageBody };
    // The check runs inside the bound call, so a reply with another status than SENT makes that
    // call itself fail.
    await this.$sdkAdapter.binding('reply', (sdk) => sdk.callSDKPost('replyMessage', { query }).then(confirmSent));
  }

  async getAllTransactions(): Promise<TransactionStore> {
    const isNewest = this.transactionsInOrder.ask();
    const request = () => this.$sdkAdapter.request('allTransactions', 'get');
    // The timer belongs to the attempt, so even the first request waits. If each one fails at
    // once, the four go out after 1000, 2000, 3000 and 4000 milliseconds.
    const attempt = () => timer(TRANSACTIONS_DELAY).pipe(switchMap(request));
    try {
      const lists = await this.$sdkAdapter.callSDKWithRetry(attempt, againAtOnce).then(transactionLists);
      // The caller gets the store all the same, with whatever the signals hold now.
      if (!isNewest()) return this.allTransactions;
      this.allTransactions.myTransactions.set(lists.transactionsForMe);
      this.allTransactions.othersTransactions.set(lists.transactionsForOthers);
      this.allTransactions.unfulfilledTransactions.set(lists.unfulfilledTransactions);
      this.countApprovals(lists.transactionsForMe.length);
      return this.allTransactions;
    } catch (error) {
      // The lists keep what they held; only the count drops to 0. The caller still gets the error.
      this.countApprovals(0);
      throw error;
    }
  }

  /** From the lists as they were loaded last; fails when none holds the number. */
  getTransactionForNumber(transactionNumber: string | number): Promise<TransactionModel> {
    const { myTransactions, othersTransactions, unfulfilledTransactions } = this.allTransactions;
    // The order decides when a number stands in more than one list: the member's own approvals
    // win.
    const all = [...myTransactions(), ...othersTransactions(), ...unfulfilledTransactions()];
    const found = all.find(
      ({ pendingTransactionNumber }) => String(pendingTransactionNumber) === String(transactionNumber),
    );
    // The reason is an empty object, not an Error, so it carries no message to show.
    return found ? Promise.resolve(found) : Promise.reject({});
  }

  approveTransaction(transaction: TransactionModel): Promise<TransactionModel> {
    return this.decide('approval', 'approveTransaction', transaction);
  }

  rejectTransaction(transaction: TransactionModel, reason: string): Promise<TransactionModel> {
    return this.decide('rejection', 'rejectTransaction', transaction, reason);
  }

  /**
   * The common path of both decisions. An approval passes no reason, so the host's method gets the
   * number alone; a rejection adds its reason after it. If the bound call fails, nothing after it
   * runs and the transaction stays in the list.
   */
  private async decide(
    kind: BindingKind,
    method: string,
    transaction: TransactionModel,
    ...reason: string[]
  ): Promise<TransactionModel> {
    const decided = transaction.pendingTransactionNumber;
    const answer = await this.$sdkAdapter.binding(kind, (sdk) =>
      sdk.callSDKGetInterfaceMethod('pendingTransactions', method, decided, ...reason),
    );
    // A load asked before this moment may still list the transaction as waiting, so its answer
    // must no longer be stored.
    this.transactionsInOrder.changed();
    const isAnother = ({ pendingTransactionNumber }: TransactionModel) => pendingTransactionNumber !== decided;
    // Only the member's own list loses the entry; one with the same number in another list stays.
    this.allTransactions.myTransactions.update((waiting) => waiting.filter(isAnother));
    return transaction.decided(answer);
  }

  /**
   * The entry is found by id and not by the object passed in, since a reload or a read mark may
   * have put another object in its place. When there is none, the filter keeps everything.
   */
  private removedCachedMessage(message: PersonalMessage): void {
    this.messagesInOrder.changed();
    const cached = this.getMessageById(message.id);
    this.allMessages.personalMessages.update((messages) => messages.filter((other) => other !== cached));
  }

  /**
   * An update and not a set, so that personalCount survives.
   */
  private countApprovals(myTxApprovalCount: number): void {
    this.allMessages.count.update((counts) => ({ ...counts, myTxApprovalCount }));
  }
}

/** No other status says that the reply is sent, and an answer without any leaves it open. */
function confirmSent(answer: unknown): void {
  const { __status } = replyAnswer(answer);
  // The thrown object carries both the status and the whole answer for the caller to judge by.
  if (__status !== SENT) throw { __status, body: answer };
}

/**
 * '42' becomes 42; a text that doesn't begin with a number gives NaN.
 */
function wholeNumber(messageId: PersonalMessage['id']): number {
  return parseInt(String(messageId), 10);
}
