/*
 * Keeps the state of the messages area while its nested screens change. Entering the index starts
 * a load, which asks for the member's profile, then the transactions if the profile calls for
 * them, then the personal messages, with the reminders fetched alongside. Each step writes its own
 * signals, so one part can appear while another has failed. A failure of the profile or of a list
 * is also passed on to the loadable.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvTransition } from '@core/services/nuvTransition';
import { Viewport } from '@core/services/viewport';
import { ServiceAlert } from '@features/alerts/nuv-AlertsService';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { errorBox } from '../services/messageTexts';
import { ServiceMessages, TransactionStore } from '../services/serviceMessages';

const MAX_CHAR = 100;

/** One visit to the messages: it holds what the index shows, and loads it whenever the member comes to the index. */
@Component({ selector: 'nuv-messages', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class MessagesController implements ScreenLifecycle {
  private readonly $serviceMessages = inject(ServiceMessages);
  private readonly $serviceAlert = inject(ServiceAlert);
  private readonly viewport = inject(Viewport);
  private readonly nuvTransition = inject(NuvTransition);

  readonly TextProperties = resolved<Properties>('_TextProperties');

  readonly currentTab = signal<'personal' | 'business' | undefined>('personal');
  readonly isKVRTUser = signal(false);
  readonly showWarning = signal(false);
  readonly errors = signal<readonly ErrorMessageModel[]>([]);
  readonly unreadPersonalMessagesCount = signal<number | undefined>(undefined);
  readonly unreadBusinessMessagesCount = signal<number | undefined>(undefined);

  /**
   * Set once and not reset by later loads, so coming back to the index does not make the list
   * absent again.
   */
  private readonly hasPersonalMessages = signal(false);
  /** Both are absent until the host has answered during this visit, which is not the same as empty. */
  readonly personalMessages = computed(() =>
    this.hasPersonalMessages() ? this.$serviceMessages.getMessageList() : undefined,
  );
  readonly businessMessages = signal<TransactionStore | undefined>(undefined);

  private readonly loaded = loadable(() => this.load(), { isIntrusive: true });
  readonly isLoading = this.loaded.loading;

  constructor() {
    onViewLoaded('MessageController', 'MessageSummary2', () => this.show());
  }

  /**
   * The load is not awaited, so the view is shown while it runs. Other nested states are shown
   * without loading anything.
   */
  onEnterWithin(state: string): void {
    if (state === 'app.messages.index') void this.loaded.load();
    this.show();
  }

  private show(): void {
    this.viewport.update();
    this.nuvTransition.transitionEnd();
  }

  private async load(): Promise<void> {
    // Clears the box of the previous load, which would otherwise stay after a successful retry.
    this.errors.set([]);
    // A list that does not come stays absent, and the index says so. Reminders that do not come raise no warning.
    const [lists] = await Promise.allSettled([this.loadLists(), this.loadReminders()]);
    // allSettled does not reject, so the failure has to be thrown again for the loadable to learn
    // of it.
    if (lists.status === 'rejected') throw lists.reason;
  }

  /** One after the other: the host fails at random when it is asked for transactions and messages at once. */
  private async loadLists(): Promise<void> {
    // If this throws, neither list is requested.
    await this.loadProfile();
    const transactions = this.isKVRTUser() ? this.loadTransactions() : undefined;
    // Waits for the transactions without throwing, so that the personal messages are still fetched
    // when they fail. For a member without transactions it settles at once.
    await Promise.allSettled([transactions]);
    await this.loadPersonalMessages();
    // Already settled by now; this only raises its failure, after the personal messages have had
    // their turn.
    await transactions;
  }

  private async loadProfile(): Promise<void> {
    try {
      const { kvrtuser } = await this.$serviceMessages.checkKVRTUser();
      this.isKVRTUser.set(kvrtuser);
    } catch (error) {
      // Undoes a true left by an earlier load of the same visit.
      this.isKVRTUser.set(false);
      throw error;
    }
  }

  private async loadTransactions(): Promise<void> {
    try {
      this.businessMessages.set(await this.$serviceMessages.getAllTransactions());
    } catch (error) {
      // The box is set here, before rethrowing, since load passes on only one reason and a later
      // failure of the personal messages would hide this one.
      this.errors.set([errorBox(this.TextProperties, error)]);
      throw error;
    }
  }

  private async loadPersonalMessages(): Promise<void> {
    const query = { retrievetext: 1, shortDescriptionMaxLength: MAX_CHAR };
    await this.$serviceMessages.getPersonalMessages(query);
    // The counts are read once the request has succeeded, and the flag is set last. A failed
    // request therefore leaves the counts and the flag as they were.
    const { personalCount, myTxApprovalCount } = this.$serviceMessages.getMessageCount();
    this.unreadPersonalMessagesCount.set(personalCount);
    this.unreadBusinessMessagesCount.set(myTxApprovalCount);
    this.hasPersonalMessages.set(true);
  }

  private async loadReminders(): Promise<void> {
    const urgent = await this.$serviceAlert.getUrgentReminders();
    // Financial reminders are requested only when there are no urgent ones; either kind raises the
    // warning.
    const reminders = urgent.length ? urgent : await this.$serviceAlert.getFinancialReminders();
    if (reminders.length) this.showWarning.set(true);
  }
}
