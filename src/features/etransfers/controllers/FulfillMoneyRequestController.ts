/*
 * Holds the state of one payment while its steps come and go inside the outlet. The request and
 * the accounts are read once the login stands; a proposal brings the fee and fixes the payment,
 * and confirming it sends exactly that payment and fills the receipt. `proposal` and `receipt` are
 * set before their steps open, because a step without its data is sent back to the first. Whoever
 * returns to the first step from a later one gets a new reading, as the request may have been
 * settled meanwhile.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { complaints } from '@core/forms/complaints';
import { Problem } from '@core/forms/problem';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { Proposal } from '../directives/fulfillSummary';
import { EtransfersAccount } from '../services/EtransfersAccountListModel';
import { EtransfersService, Fulfilled } from '../services/EtransfersService';
import { RFMDetailsModel } from '../services/RFMDetailsModel';
import { settingLauncher } from '../services/settingLauncher';

const STEP1 = 'app.fulfillMoneyRequest.step1';
const STEP2 = 'app.fulfillMoneyRequest.step2';
const RECEIPT = 'app.fulfillMoneyRequest.receipt';
/**
 * A refusal with this code is not shown as a message but leads to the page for creating a profile.
 */
const NO_PROFILE = '301';

/**
 * Shared as the starting value and for every reset, so the form is replaced as a whole and this
 * object must not be changed.
 */
const EMPTY_FORM = { fromAccount: null as EtransfersAccount | null, memo: '', accepted: false };

/**
 * Carries its own copy of the reference to the proposal, so the receipt can still show it after
 * the `proposal` signal has been cleared.
 */
interface Receipt extends Fulfilled {
  readonly proposal: Proposal;
}

/** The payment of a request that the member has received, from its details to its receipt. */
@Component({ selector: 'nuv-fulfill-money-request', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class FulfillMoneyRequestController implements ScreenLifecycle {
  private readonly EtransfersService = inject(EtransfersService);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly launch = settingLauncher();

  readonly texts = resolved<Properties>('TextProperties');
  readonly requestReferenceNumber = resolved<string | undefined>('requestId');
  readonly formData = signal(EMPTY_FORM);
  readonly errors = complaints(this.formData);

  /**
   * As the list is read, the chosen account is looked up by id in the new one and becomes null if
   * it is no longer there.
   */
  private readonly accounts = loadable(
    async () => (await this.EtransfersService.getDebitableAccounts()).getAccounts(),
    {
      answered: (accounts) => {
        const isChosen = ({ accountId }: EtransfersAccount) => accountId === this.formData().fromAccount?.accountId;
        this.formData.update((form) => ({ ...form, fromAccount: accounts.find(isChosen) ?? null }));
      },
      // Only a missing profile is acted on at once; other failures are told by `loadErrors`.
      failed: (error) => lacksProfile(error) && this.parseError(error),
    },
  );
  private readonly details = loadable(
    () => this.EtransfersService.getMoneyRequestDetails(this.requestReferenceNumber),
    {
      failed: (error) => {
        // It may have been paid or withdrawn.
        this.details.value.set(undefined);
        if (lacksProfile(error)) this.parseError(error);
      },
    },
  );
  /**
   * Failures of both readings, including a missing profile, which `loadErrors` leaves out because
   * it has a page of its own.
   */
  private readonly failures = computed(() =>
    [this.accounts, this.details].filter((part) => part.failed()).map((part) => part.error()),
  );
  /**
   * Needs both answers and no failure. If the accounts are read again and that fails, the request
   * is hidden even though its details are still held.
   */
  readonly loaded = computed(() => {
    const [details, debitableAccounts] = [this.details.value(), this.accounts.value()];
    return details && debitableAccounts && !this.failures().length ? { details, debitableAccounts } : undefined;
  });
  readonly isLoading = computed(() => !this.loaded() && !this.failures().length);
  /** Why the request is not shown. */
  readonly loadErrors = computed(() =>
    this.failures()
      .filter((error) => !lacksProfile(error))
      .map((error) => this.problemOf(error)),
  );

  /** What the confirmation shows is what is paid, whatever becomes of the form. */
  readonly proposal = signal<Proposal | undefined>(undefined);
  readonly receipt = signal<Receipt | undefined>(undefined);
  /** The answer to the payment was lost. */
  readonly isUnanswered = signal(false);
  /** Counts the times that the member went to a page of the host, behind which this screen stays. */
  private readonly departures = signal(0);
  /** Whoever comes back to the form from a later step may find the request paid, or withdrawn. */
  private isBeyondForm = false;

  /**
   * A failed proposal is handled by `parseError`, which returns nothing, so one check covers both
   * the failure and the missing result.
   */
  readonly onProposalRequest = oneAtATime(async (details: RFMDetailsModel, account: EtransfersAccount) => {
    const departures = this.departures();
    const proposal = await this.propose(details, account).catch((error: unknown) => this.parseError(error));
    // The count was taken before the wait; if the member has left since, say from 0 to 1, the
    // second step must not open.
    if (!proposal || departures !== this.departures()) return;
    this.proposal.set(proposal);
    await this.moveOn(STEP2);
  });

  /**
   * Pays what the proposal holds and never looks at the form. Both branches of the catch give
   * nothing back, so only an answer gets past the check that follows.
   */
  readonly onProposalConfirm = oneAtATime(async (proposal: Proposal) => {
    this.errors.set([]);
    this.isUnanswered.set(false);
    const sent = this.EtransfersService.fulfillMoneyRequest(proposal.payment);
    const fulfilled = await sent.catch((error: unknown) => {
      if (!mayHaveActed(error)) return this.parseError(error);
      // The payment may have been made, so no refusal is shown, and the details are dropped so
      // that the first step does not offer the old request as still open.
      this.isUnanswered.set(true);
      this.details.value.set(undefined);
    });
    if (!fulfilled) return;
    // A refusal can also come inside an answer that arrived normally. It is told like any other,
    // and the form and the details stay.
    if ('reason' in fulfilled) return this.parseError(fulfilled.reason);
    this.formData.set(EMPTY_FORM);
    // The first step has to ask what has become of the request.
    this.details.value.set(undefined);
    this.receipt.set({ proposal, ...fulfilled });
    await this.moveOn(RECEIPT);
  });

  constructor() {
    onViewLoaded('FulfillMoneyRequestController', 'FulfillMoneyRequest', () => {
      this.nuvTransition.transitionEnd();
      // While a proposal or a receipt is held, a new reading is put off; the first step makes up
      // for it when it is entered from there.
      if (!this.proposal() && !this.receipt()) void this.reloadTransactionData();
    });
  }

  onEnter(): void {
    void this.reloadTransactionData();
  }

  /**
   * Clears what does not belong to the step being entered. Going back from the receipt to the
   * second step finds the proposal already dropped, so the first step takes its place, and its
   * entry then reads the request anew.
   */
  onEnterWithin(state: string): void {
    this.errors.set([]);
    this.isUnanswered.set(false);
    this.nuvTransition.transitionEnd();
    // Has to ask for the mark before the next line overwrites it, since that line sets it to false
    // for the first step.
    if (state === STEP1 && this.isBeyondForm) void this.reloadTransactionData();
    this.isBeyondForm = state === STEP2 || state === RECEIPT;
    if (state === STEP1 || state === RECEIPT) this.proposal.set(undefined);
    if (state !== RECEIPT) this.receipt.set(undefined);
    const lacksData = (state === STEP2 && !this.proposal()) || (state === RECEIPT && !this.receipt());
    // Replaces the location, so that Back does not lead to the step that has nothing to show.
    if (lacksData) this.$state.go(STEP1, {}, { location: 'replace' });
  }

  /**
   * Starts both readings together after the login and waits for neither, so the promise tells
   * nothing about their answers.
   */
  async reloadTransactionData(): Promise<void> {
    await this.$sdkLoginStatusService.waitForLogin();
    void this.accounts.load();
    void this.details.load();
  }

  onProposalCancel(): void {
    this.formData.set(EMPTY_FORM);
    this.toStep1();
  }

  /**
   * Leaves the entries in the form as they are, unlike `onProposalCancel`, which empties it first.
   */
  toStep1(): void {
    this.$state.go(STEP1);
  }

  onReceiptBackButton(): void {
    this.departures.update((count) => count + 1);
    this.launch('FulfillMoneyRequest.EtransfersFeature');
  }

  onAccountActivity(): void {
    this.launch('FulfillMoneyRequest.AccountActivityFeature');
  }

  /** The button stays locked until the next step stands. */
  private moveOn(step: string): Promise<void> {
    return this.navigation.openAnew(step, { requestId: this.requestReferenceNumber });
  }

  /**
   * The memo is read before the wait, so the payment carries the message that was proposed even if
   * the form changes meanwhile. The answer's confirmation number becomes the payment's debit
   * reference, "DR1" for instance, next to its fee.
   */
  private async propose(details: RFMDetailsModel, { accountId, description }: EtransfersAccount): Promise<Proposal> {
    const { requestReferenceNumber } = this;
    const message = this.formData().memo;
    const answer = await this.EtransfersService.proposeMoneyRequest(requestReferenceNumber, accountId, message);
    return {
      accountName: description,
      payment: {
        accountId,
        requestReferenceNumber,
        message,
        debitReferenceNumber: answer.confirmationNumber,
        amount: details.request.amount,
        generatedRequestID: '2',
        payeeRegistrationName: details.getRequestorName(),
        fee: answer.fee,
      },
    };
  }

  /**
   * Returns undefined in both cases, which lets the callers use it directly as the result of a
   * failed call.
   */
  private parseError(error: unknown): undefined {
    if (lacksProfile(error)) return void this.$state.go('app.fulfillMoneyRequest.createProfile');
    this.errors.update((errors) => [...errors, this.problemOf(error)]);
  }

  private problemOf(error: unknown): Problem {
    const { interacResponseMessage, errorMessage } = refusalOf(error);
    const generic = this.texts.get('FulfillMoneyRequest.ErrorMessage.GenericNetworkError');
    // The first message that is not empty is taken: with "Expired" from Interac and "No" as the
    // general one, the member reads "Expired".
    return { message: interacResponseMessage || errorMessage || generic };
  }
}

function lacksProfile(error: unknown): boolean {
  return refusalOf(error).errorCodes.includes(NO_PROFILE);
}
