import { Component, DestroyRef, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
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
const NO_PROFILE = '301';

const EMPTY_FORM = { fromAccount: null as EtransfersAccount | null, memo: '', accepted: false };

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
  private readonly life = inject(DestroyRef);
  private readonly launch = settingLauncher();

  readonly texts = resolved<Properties>('TextProperties');
  readonly requestReferenceNumber = resolved<string | undefined>('requestId');
  readonly isLoading = signal(true);
  readonly loaded = signal<{ details: RFMDetailsModel; debitableAccounts: EtransfersAccount[] } | undefined>(undefined);
  readonly formData = signal(EMPTY_FORM);
  readonly errors = signal<readonly Problem[]>([]);
  /** What the confirmation shows is what is paid, whatever becomes of the form. */
  readonly proposal = signal<Proposal | undefined>(undefined);
  readonly receipt = signal<Receipt | undefined>(undefined);
  /** The answer to the payment was lost. */
  readonly isUnanswered = signal(false);

  readonly onProposalRequest = oneAtATime(async (details: RFMDetailsModel, account: EtransfersAccount) => {
    const proposal = await this.propose(details, account).catch((error: unknown) => this.parseError(error));
    if (!proposal || this.life.destroyed) return;
    this.proposal.set(proposal);
    await this.moveOn(STEP2);
  });

  readonly onProposalConfirm = oneAtATime(async (proposal: Proposal) => {
    this.errors.set([]);
    this.isUnanswered.set(false);
    const sent = this.EtransfersService.fulfillMoneyRequest(proposal.payment);
    const fulfilled = await sent.catch((error: unknown) => {
      if (mayHaveActed(error)) this.isUnanswered.set(true);
      else this.parseError(error);
    });
    if (!fulfilled) return;
    this.formData.set(EMPTY_FORM);
    this.receipt.set({ proposal, ...fulfilled });
    await this.moveOn(RECEIPT);
  });

  constructor() {
    onViewLoaded('FulfillMoneyRequestController', 'FulfillMoneyRequest', () => this.nuvTransition.transitionEnd());
  }

  onEnter(): void {
    void this.reloadTransactionData();
  }

  onEnterWithin(state: string): void {
    this.errors.set([]);
    this.isUnanswered.set(false);
    this.nuvTransition.transitionEnd();
    if (state === STEP1 || state === RECEIPT) this.proposal.set(undefined);
    if (state !== RECEIPT) this.receipt.set(undefined);
    const lacksData = (state === STEP2 && !this.proposal()) || (state === RECEIPT && !this.receipt());
    if (lacksData) this.$state.go(STEP1, {}, { location: 'replace' });
  }

  async reloadTransactionData(): Promise<void> {
    this.isLoading.set(true);
    await this.$sdkLoginStatusService.waitForLogin();
    if (this.life.destroyed) return;
    const fail = (error: unknown): undefined => this.parseError(error);
    const [accounts, details] = await Promise.all([
      this.EtransfersService.getDebitableAccounts().catch(fail),
      this.EtransfersService.getMoneyRequestDetails(this.requestReferenceNumber).catch(fail),
    ]);
    if (accounts && details) this.loaded.set({ details, debitableAccounts: accounts.getAccounts() });
    this.isLoading.set(false);
  }

  onProposalCancel(): void {
    this.formData.set(EMPTY_FORM);
    this.toStep1();
  }

  toStep1(): void {
    this.$state.go(STEP1);
  }

  onReceiptBackButton(): void {
    this.launch('FulfillMoneyRequest.EtransfersFeature');
  }

  onAccountActivity(): void {
    this.launch('FulfillMoneyRequest.AccountActivityFeature');
  }

  /** The button stays locked until the next step stands. */
  private moveOn(step: string): Promise<void> {
    return this.navigation.openAnew(step, { requestId: this.requestReferenceNumber });
  }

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

  private parseError(error: unknown): undefined {
    if (this.life.destroyed) return;
    const { errorCodes, interacResponseMessage, errorMessage } = refusalOf(error);
    if (errorCodes.includes(NO_PROFILE)) return void this.$state.go('app.fulfillMoneyRequest.createProfile');
    const generic = this.texts.get('FulfillMoneyRequest.ErrorMessage.GenericNetworkError');
    this.errors.update((errors) => [...errors, { message: interacResponseMessage || errorMessage || generic }]);
  }
}
