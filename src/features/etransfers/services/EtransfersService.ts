import { Injectable, inject } from '@angular/core';
import { Shape, anything, boolean, id, lenient, number, optional, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { RefusedWrites } from '@core/services/refusedWrites';
import { ContactsModel } from './ContactsModel';
import { EtransfersAccountListModel } from './EtransfersAccountListModel';
import { RFMDetailsModel } from './RFMDetailsModel';

const ACCEPTED = '0';

const fees = record({ fee: lenient(number), creditReferenceNumber: lenient(text) });
const proposal = record({ confirmationNumber: text, fee: number });
const approval = record({ furtherApproval: boolean });
const verdict = lenient(record({ confirmationNumber: lenient(text), interacResponseCode: lenient(text) }));
const profile = record({ legalName: shownText, emailAddress: shownText });
const prefill = record({ contactName: shownText, emailAddress: shownText });
const registration = record({
  emailAddress: shownText,
  accountId: shownText,
  accountName: shownText,
  interacId: id,
  // It only goes back to the host.
  zqId: anything,
  status: lenient(record({ message: shownText })),
});
const registrations = record({ directDepositRegistrations: optional(rows(registration), []) });
/** Without Interac's own answer nobody knows whether it has taken the address. */
const registered = record({ interacResponseCode: text });

export type InteracProfile = ReturnType<typeof profile>;
export type AutodepositRegistration = ReturnType<typeof registration>;

export interface MoneyRequest {
  readonly amount: number;
  readonly accountId: string;
  readonly contactId: string | number;
  /** ISO text in UTC. */
  readonly dueDate: string | null;
  readonly invoiceNumber: string | null;
  readonly message: string | null;
}

export interface FulfillRequest {
  readonly accountId: string;
  readonly requestReferenceNumber?: string;
  readonly message: string;
  /** The confirmation number of the proposal. */
  readonly debitReferenceNumber: string;
  readonly amount: number;
  readonly generatedRequestID: '2';
  readonly payeeRegistrationName: string;
  readonly fee: number;
}

export interface Fulfilled {
  readonly isFurtherApprovalRequired: boolean;
  /** Of the payment, or of what waits for approval. */
  readonly number?: string;
}

/** Why a payment was not sent at all. */
export interface Unsent {
  readonly reason: unknown;
}

export interface NewProfile {
  readonly contactName: string;
  readonly emailAddress: string;
  readonly mobilePhoneNumber: string;
  /** "0": by e-mail only; "2": by text message too. */
  readonly notificationIndicator: '0' | '2';
}

/** The host's Interac operations. Those that only ask, though by `update` or `add`, have the time limit of a read. */
@Injectable({ providedIn: 'root' })
export class EtransfersService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly refusedWrites = inject(RefusedWrites);

  async getCreditableAccounts(): Promise<EtransfersAccountListModel> {
    return new EtransfersAccountListModel(await this.$sdkAdapter.callSDKGet('accountsForETransferCredit'));
  }

  async getDebitableAccounts(): Promise<EtransfersAccountListModel> {
    return new EtransfersAccountListModel(await this.$sdkAdapter.callSDKGet('accountsForETransferDebit'));
  }

  async getContacts(): Promise<ContactsModel> {
    return new ContactsModel(await this.$sdkAdapter.callSDKGet('interacGetContacts'));
  }

  getDefaultExpiryDays(): Promise<unknown> {
    return this.$sdkAdapter.callSDKGet('moneyRequestExpiryDays');
  }

  getInitiateMoneyRequestFees({ amount, accountId, message }: MoneyRequest) {
    const query = { amount, accountId, message };
    const asked = this.$sdkAdapter.callSDKRead('initiateMoneyRequestFees', 'update', { query });
    return this.refusedWrites.followQuestion(asked).then(fees);
  }

  async sendRequestMoney(query: MoneyRequest): Promise<void> {
    await this.$sdkAdapter.binding('request', (sdk) => sdk.callSDKUpdate('initiateMoneyRequestSend', { query }));
  }

  async getMoneyRequestDetails(requestRefNum?: string): Promise<RFMDetailsModel> {
    const query = { requestRefNum };
    return new RFMDetailsModel(await this.$sdkAdapter.callSDKGet('moneyRequestGetDetails', { query }));
  }

  proposeMoneyRequest(requestReferenceNumber: string | undefined, accountId: string, message: string) {
    const query = { accountId, requestReferenceNumber, message };
    const proposed = this.$sdkAdapter.callSDKRead('fulfillMoneyRequestPropose', 'update', { query });
    return this.refusedWrites.followQuestion(proposed).then(proposal);
  }

  /** Pays, or hands the payment to those who must approve it. While the host does not tell which, it sends nothing. */
  fulfillMoneyRequest(payment: FulfillRequest): Promise<Fulfilled | Unsent> {
    return this.$sdkAdapter.binding('payment', async () => {
      const asked = this.refusedWrites.followQuestion(this.doesFMRRequireFurtherApproval(payment.accountId));
      // It must not fail as the payment itself does, which may have been made though its answer was lost.
      const check = await asked.catch((reason: unknown) => ({ reason }));
      if ('reason' in check) return check;
      const isFurtherApprovalRequired = check.furtherApproval;
      const sent = isFurtherApprovalRequired
        ? this.pushFMRToKVRTTransactionManager(payment)
        : this.createMoneyRequest(payment);
      return { isFurtherApprovalRequired, number: await sent };
    });
  }

  doesFMRRequireFurtherApproval(accountId: string) {
    return this.$sdkAdapter
      .callSDKRead('doesFMRRequireFurtherApproval', 'add', { query: { accountId } })
      .then(approval);
  }

  /** Pays at once, and gives the confirmation number. */
  createMoneyRequest({ generatedRequestID, ...query }: FulfillRequest): Promise<string | undefined> {
    return this.$sdkAdapter.binding('payment', (sdk) =>
      sdk.callSDKUpdate('fulfillMoneyRequestCreate', { query }).then(confirmationNumberOf),
    );
  }

  /** Hands the payment to those who must approve it, and gives the number under which it waits. */
  pushFMRToKVRTTransactionManager(query: FulfillRequest): Promise<string | undefined> {
    return this.$sdkAdapter.binding('payment', (sdk) =>
      sdk.callSDKPost('pushFMRToKVRTTransactionManager', { query }).then(confirmationNumberOf),
    );
  }

  getInteracProfile(): Promise<InteracProfile> {
    return this.$sdkAdapter.callSDKGet('interacCustomerProfile').then(profile);
  }

  getPrepopProfile() {
    return this.$sdkAdapter.callSDKGet('interacCustomerPrepopProfile').then(prefill);
  }

  async registerProfile(query: NewProfile): Promise<void> {
    await this.$sdkAdapter.binding('profile', (sdk) => sdk.callSDKUpdate('interacCustomerRegister', { query }));
  }

  async getAutodepositRegistrations(): Promise<AutodepositRegistration[]> {
    const answer = await this.$sdkAdapter.callSDKGet('interacCustomerDirectDepositRegistrationList');
    return registrations(answer).directDepositRegistrations;
  }

  async addAutodepositRegistration(emailAddress: string, accountId: string): Promise<void> {
    const query = { emailAddress, accountId };
    const answer = await this.changeAutodeposit('interacCustomerDirectDepositRegistrationAdd', query, registered);
    if (answer.interacResponseCode !== ACCEPTED) throw { __status: 200, body: answer };
  }

  async updateAutodepositRegistration(accountId: string, { interacId, zqId }: AutodepositRegistration): Promise<void> {
    const query = { accountId, interacId, zqId };
    await this.changeAutodeposit('interacCustomerDirectDepositRegistrationUpdate', query, anything);
  }

  async deleteAutodepositRegistration({ interacId }: AutodepositRegistration): Promise<void> {
    await this.changeAutodeposit('interacCustomerDirectDepositRegistrationDelete', { interacId }, anything);
  }

  private changeAutodeposit<T>(method: string, query: object, answer: Shape<T>): Promise<T> {
    return this.$sdkAdapter.binding('autodeposit', (sdk) => sdk.callSDKPost(method, { query }).then(answer));
  }
}

/** Interac may refuse within an answer that the host counts as a success. That fails here as any refusal does. */
function confirmationNumberOf(answer: unknown): string | undefined {
  const { confirmationNumber, interacResponseCode = ACCEPTED } = verdict(answer) ?? {};
  if (interacResponseCode !== ACCEPTED && !confirmationNumber) throw { __status: 200, body: answer };
  return confirmationNumber;
}
