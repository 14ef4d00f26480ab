/*
 * Sends the steps of a loan application to the host through MemberSdkAdapter and brings the
 * answers that screens read into the shapes declared below. Apart from the status, questions go
 * through read. Steps that may be repeated go through write, and binding ones through commit,
 * which runs write with the adapter that binding hands it. When a call fails, objectionsOf tells a
 * refusal from other failures.
 */
import { Injectable, inject } from '@angular/core';
import { asItCame } from '@common/asItCame';
import {
  anything,
  boolean,
  date,
  either,
  id,
  lenient,
  list,
  nullable,
  optional,
  record,
  rows,
  shownText,
  text,
} from '@common/shape';
import { BindingKind } from '@core/services/lostAnswers';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { refusalOf } from '@core/services/refusal';
import { Application, application } from './application';
import { LoanOffer, loanOffer, payment } from './loanOffer';

/** The host has read the application, or the upload, and holds something against it. */
const REFUSED = 400;

/**
 * A status may be missing here, so callers need a way on without one: pollStatus reads it as an
 * empty text, which no stage lists.
 */
const withStatus = record({ status: lenient(text) });
/** The host has done what it was asked, whatever it says of it. */
const done = optional(withStatus, {});
const savedAddresses = optional(
  record({
    currentAddressHostId: lenient(id),
    parsedCurrentAddress: lenient(text),
    previousAddressHostId: lenient(id),
    parsedPreviousAddress: lenient(text),
  }),
  {},
);
const savedEmployments = optional(
  record({ currentEmploymentHostId: lenient(id), previousEmploymentHostId: lenient(id) }),
  {},
);
/**
 * The status has to be there, since IncomeDocuments decides by it what to send and when the member
 * may submit.
 */
const incomeDocument = record({
  fileName: nullable(id),
  status: text,
  fileSize: anything,
  /** A data URL. */
  fileContent: anything,
  fileType: anything,
});
/**
 * Order counts, as IncomeDocuments pairs the answers with the files it sent by position. With no
 * list in the answer, each row keeps the status it had.
 */
const uploaded = optional(record({ files: optional(list(withStatus), []) }), { files: [] });
const fundingDetails = record({
  offer: record({ payments: list(payment) }),
  fundingAccounts: rows(record({ accountId: id, accountName: shownText })),
});
const eSignDocument = record({ eDocURL: lenient(text), expiryDate: lenient(either(id, date)) });

export type IncomeDocument = ReturnType<typeof incomeDocument>;
export type FundingDetails = ReturnType<typeof fundingDetails>;

/** The only road from the loan application to the host, which keeps the application and knows its stage. */
@Injectable({ providedIn: 'root' })
export class ServiceLending {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /**
   * pollStatus calls this on a timer without waiting for the former answer, so several calls may
   * be open at once.
   */
  getApplicationStatus() {
    return this.$sdkAdapter.callSDKGet('lendingApplicationStatus').then(withStatus);
  }

  createApplication() {
    return this.write('createApplication');
  }

  loadApplication() {
    return this.read('loadApplicationForm').then(application);
  }

  saveLoanInfo(loanInfo: Application['loanInfo']) {
    return this.write('saveLoanInfo', loanInfo);
  }

  savePersonalInfo(personalInfo: Application['personalInfo']) {
    return this.write('savePersonalInfo', personalInfo);
  }

  saveAddressInfo(addressInfo: Application['addressInfo']) {
    return this.write('saveAddressInfo', addressInfo).then(savedAddresses);
  }

  saveEmploymentInfo(employmentInfo: Application['employmentInfo']) {
    return this.write('saveEmploymentInfo', employmentInfo).then(savedEmployments);
  }

  saveEmailInfo(emailInfo: Application['emailInfo']) {
    return this.write('saveEmailInfo', emailInfo);
  }

  generateEmailValidationPin(emailInfo: Application['emailInfo']) {
    return this.write('generateEmailValidationPin', emailInfo);
  }

  /**
   * The promise also resolves when success is false, so a caller must read it before going on.
   */
  validateEmailValidationPin(pinRequest: { pin: string }) {
    return this.write('validateEmailValidationPin', pinRequest).then(record({ success: boolean }));
  }

  submitConsents(consentInfo: { creditConsent: boolean }) {
    return this.commit('loanApplication', 'submitApplicationForm', consentInfo);
  }

  getOfferDetails() {
    return this.read('getOfferDetails').then(loanOffer);
  }

  submitOfferDetail(offer: LoanOffer) {
    return this.commit('loanOffer', 'submitOfferDetail', offer);
  }

  getIncomeVerificationFiles() {
    return this.read('getIncomeVerificationFiles').then(record({ files: optional(rows(incomeDocument), []) }));
  }

  uploadFiles(request: { files: IncomeDocument[] }) {
    return this.write('upload', request).then(uploaded);
  }

  submitCompletedIncomeVerification() {
    return this.commit('loanDocuments', 'submitCompletedIncomeVerification');
  }

  getFundingDetails() {
    return this.read('getFundingDetails').then(fundingDetails);
  }

  submitFundingDetails(info: { accountId: string | number; paymentFrequencyType: string }) {
    return this.commit('loanFunding', 'submitFundingDetail', info);
  }

  getESignDocument() {
    return this.read('getESignDocument').then(eSignDocument);
  }

  /**
   * An answer that does not mention eDocSigned counts as not signed.
   */
  checkESignDocument() {
    return this.read('checkESignDocument').then(record({ eDocSigned: optional(boolean, false) }));
  }

  pingServer() {
    return this.read('pingServer');
  }

  private read(operation: string): Promise<unknown> {
    return this.$sdkAdapter.callSDKRead('lending', operation, {});
  }

  /**
   * Without given, as in submitCompletedIncomeVerification, an empty object is sent. The default
   * sdk is for steps that may be repeated; a binding step has to bring its own.
   */
  private write(operation: string, given: object = {}, sdk = this.$sdkAdapter.repeatable): Promise<unknown> {
    return sdk.callSDKGetInterfaceMethod('lending', operation, asItCame(given));
  }

  /** A step that cannot be taken back. */
  private commit(kind: BindingKind, operation: string, given?: object) {
    // The sdk from binding has to be passed on, or write would fall back to the repeatable one.
    // The conversion by done runs inside the callback, so its result is what binding receives.
    return this.$sdkAdapter.binding(kind, (sdk) => this.write(operation, given, sdk).then(done));
  }
}

/** What the host holds against an application or an upload that it has refused. Nothing for any other failure. */
export function objectionsOf(failure: unknown): readonly string[] | undefined {
  // With 400 even an empty list of messages counts as a refusal, since an empty array is truthy:
  // IncomeDocuments then marks the rows it sent as failed. After a 500 it gets undefined and
  // throws the failure on.
  const { status, messages } = refusalOf(failure);
  return status === REFUSED ? messages : undefined;
}
