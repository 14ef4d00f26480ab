/*
 * Holds the state of one money request while its form, confirmation and receipt come and go inside
 * the outlet. Pricing the form's request fills `details`, and sending those details fills
 * `receipt`; each signal is set before its screen is opened, because a later screen without its
 * data is sent back to the form. Accounts and contacts are read on entry and again whenever the
 * view-loaded callback runs, and each answer matches the earlier choice by id. Departures to a
 * host page are counted, so that a price arriving after one opens nothing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { withFrench } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { complaints } from '@core/forms/complaints';
import { Problem } from '@core/forms/problem';
import { DatePicker } from '@core/services/datePicker';
import { Dialogs } from '@core/services/dialogs';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { appWide } from '@navigation/movesOf';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { RequestDetails } from '../directives/requestSummary';
import { ContactModel } from '../services/ContactModel';
import { EtransfersAccount } from '../services/EtransfersAccountListModel';
import { EtransfersService } from '../services/EtransfersService';
import { lastingBack } from '../services/lastingBack';
import { EMPTY_REQUEST } from '../services/moneyRequestRules';
import { settingLauncher } from '../services/settingLauncher';

const FORM = 'app.etransfers.step1';
const CONFIRM = 'app.etransfers.confirm';
const RECEIPT = 'app.etransfers.receipt';

/**
 * The English sentence is also the key to its French text below, so a change of meaning here needs
 * the same change there.
 */
const CHANGED = 'This recipient has been changed or removed. Please check your request.';
const words = withFrench({
  [CHANGED]: 'Ce destinataire a été modifié ou supprimé. Veuillez vérifier votre demande.',
});

/** A request for money, from its form to its receipt. */
@Component({ selector: 'nuv-etransfers', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class EtransfersController implements ScreenLifecycle {
  private readonly EtransfersService = inject(EtransfersService);
  /** Back on help asks this screen, too. */
  private readonly $state = appWide(StateService);
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly datePicker = inject(DatePicker);
  private readonly dialogs = inject(Dialogs);
  private readonly launch = settingLauncher();

  readonly texts = resolved<Properties>('TextProperties');
  readonly formData = signal(EMPTY_REQUEST);
  readonly errors = complaints(this.formData);

  /**
   * A chosen account survives a new reading by its id, but the form then holds the object from the
   * new list. If "a1" was chosen and comes back with another balance, the form shows the new one;
   * if "a1" is gone, the choice becomes null.
   */
  private readonly accounts = loadable(
    async () => (await this.EtransfersService.getCreditableAccounts()).getAccounts(),
    {
      answered: (accounts) => {
        const isChosen = ({ accountId }: EtransfersAccount) => accountId === this.formData().selectedAccount?.accountId;
        this.formData.update((form) => ({ ...form, selectedAccount: accounts.find(isChosen) ?? null }));
      },
    },
  );
  /**
   * The choice is matched by id as for the accounts. The form is brought up to date first, so that
   * if the contact check leads back to it, the removed recipient is no longer chosen there.
   */
  private readonly contacts = loadable(() => this.EtransfersService.getContacts(), {
    answered: ({ contacts }) => {
      const isChosen = ({ id }: ContactModel) => id === this.formData().selectedRecipient?.id;
      this.formData.update((form) => ({ ...form, selectedRecipient: contacts.find(isChosen) ?? null }));
      void this.checkContact(contacts);
    },
  });
  readonly isReadingContacts = this.contacts.loading;
  /**
   * Stays without a value until both lists are there. An empty list of accounts counts as read, so
   * a member without accounts still gets the form.
   */
  readonly lists = computed(() => {
    const [accounts, contacts] = [this.accounts.value(), this.contacts.value()];
    return accounts && contacts && { accounts, contactsByKey: contacts.getContactsByFirstLetter() };
  });
  /** Why there is no form. */
  readonly loadErrors = computed(() => {
    // As long as both lists hold a value, a failed reading is not told here, since there is a form
    // to show. Otherwise each failed list adds its own message, so two failures give two.
    const failed = this.lists() ? [] : [this.accounts, this.contacts].filter((list) => list.failed());
    return failed.map((list) => this.problemOf(list.error()));
  });

  /** What the confirmation shows is what is sent, whatever becomes of the form. */
  readonly details = signal<RequestDetails | undefined>(undefined);
  readonly receipt = signal<RequestDetails | undefined>(undefined);
  /** The answer to the request was lost. */
  readonly isUnanswered = signal(false);
  /** Counts the times that the member went to a page of the host, behind which this screen stays. */
  private readonly departures = signal(0);

  /**
   * Turns what the form asks into `details` by adding the fee, the reference number and the time.
   * A refusal is reported and leaves the member where they are.
   */
  readonly price = oneAtATime(async (asked: Pick<RequestDetails, 'request' | 'from' | 'notifications' | 'to'>) => {
    const departures = this.departures();
    try {
      const { fee, creditReferenceNumber } = await this.EtransfersService.getInitiateMoneyRequestFees(asked.request);
      // The count was taken before the wait. If it was 0 then and is 1 now, the member has left
      // meanwhile, and the confirmation must not open behind their back.
      if (departures !== this.departures()) return;
      this.details.set({ ...asked, when: new Date(), serviceCharge: fee, creditReferenceNumber });
      await this.navigation.openAnew(CONFIRM);
    } catch (error) {
      this.report(error);
    }
  });

  /**
   * Sends the request held in the given details, not the form. There are three ends: a refusal is
   * reported, a lost answer sets `isUnanswered`, and success leads to the receipt.
   */
  readonly send = oneAtATime(async (details: RequestDetails) => {
    this.isUnanswered.set(false);
    try {
      await this.EtransfersService.sendRequestMoney(details.request);
    } catch (error) {
      // After an error that leaves open whether the request went out, a plain refusal would
      // mislead the member. The errors are emptied instead, and `details` stays, so the
      // confirmation still has its data.
      if (!mayHaveActed(error)) return this.report(error);
      this.errors.set([]);
      this.isUnanswered.set(true);
      return;
    }
    // Emptied only after success, so that a refused request can still be corrected, while one that
    // was sent is not found filled in on the way back.
    this.formData.set(EMPTY_REQUEST);
    // The day may have changed since the confirmation opened.
    this.receipt.set({ ...details, when: new Date() });
    await this.navigation.openAnew(RECEIPT);
  });

  constructor() {
    lastingBack(() => this.leave());
    onViewLoaded('EtransfersController - Request Money', 'etransfers', () => {
      this.errors.set([]);
      // The acceptance has to be given anew each time the view is shown, while the other entries
      // stay.
      this.formData.update((form) => ({ ...form, accepted: false }));
      this.nuvTransition.transitionEnd();
      // The host's pages have contacts made and changed.
      this.load();
    });
  }

  onEnter(): void {
    // No screen shows its answer.
    this.EtransfersService.getDefaultExpiryDays().catch(() => undefined);
    this.load();
  }

  /**
   * Keeps only the data that belongs to the screen being entered. Going back from the receipt to
   * the confirmation finds `details` already dropped on entering the receipt, and `receipt` is
   * dropped now, so the last line leads on to the form.
   */
  onEnterWithin(state: string): void {
    this.errors.set([]);
    this.isUnanswered.set(false);
    this.nuvTransition.transitionEnd();
    if (state !== CONFIRM) this.details.set(undefined);
    if (state !== RECEIPT) this.receipt.set(undefined);
    if (state !== FORM && !this.details() && !this.receipt()) void this.backToForm();
  }

  /** The member may come back from the host's page, and must not find the cancelled request there. */
  async cancel(): Promise<void> {
    // The form is emptied and on screen again before the feature is left, since this screen stays
    // behind the host's page.
    this.formData.set(EMPTY_REQUEST);
    await this.backToForm();
    this.leave();
  }

  backToForm(): Promise<void> {
    return this.navigation.goBackTo(FORM);
  }

  /** The confirmation names the contact as it was when the request was priced. */
  private async checkContact(contacts: readonly ContactModel[]): Promise<void> {
    // Compares the contact shown on the confirmation with the newly read list; without a
    // confirmation there is nothing to compare.
    const details = this.details();
    // One that is on its way gets its receipt.
    if (!details || this.send.running()) return;
    // The id alone is not enough: the same contact with another alias or another way of being
    // notified no longer matches what the member was shown.
    const isAsShown = (contact: ContactModel): boolean =>
      contact.id === details.request.contactId &&
      contact.getAliasName() === details.from &&
      contact.getNotificationDisplay() === details.notifications;
    if (contacts.some(isAsShown)) return;
    await this.dialogs.alert(words(CHANGED), this.texts.get('InitiateMoneyRequest.Recipients.Label'), 'OK');
    await this.backToForm();
  }

  /**
   * Counts the departure before going, so that a price still awaited is dropped. From help, the
   * way leads to the state before it and not out to the host.
   */
  private leave(): void {
    this.datePicker.close();
    this.departures.update((count) => count + 1);
    if (this.navigation.currentState() === 'app.help') this.$state.go(this.navigation.previousState());
    else this.launch('InitiateMoneyRequest.EtransfersFeature');
  }

  private load(): void {
    void this.accounts.load();
    void this.contacts.load();
  }

  private report(error: unknown): void {
    // Adds to the errors already there, so whoever needs an empty list clears it first.
    this.errors.update((errors) => [...errors, this.problemOf(error)]);
  }

  private problemOf(error: unknown): Problem {
    const generic = this.texts.get('InitiateMoneyRequest.ErrorMessage.GenericNetworkError');
    // An empty message from the refusal also falls back to the generic text.
    return { message: refusalOf(error).errorMessage || generic };
  }
}
