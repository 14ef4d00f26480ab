/*
 * Carries the calls of bill payment to the host through the member SDK adapter, and loads the
 * settings of the feature. Answers to reads pass through the readers of `billRecords`, so callers
 * receive typed rows. Records on their way out pass through `asItCame`, so the host gets back what
 * it sent and not the form in which it was read. The service keeps no data between calls.
 */
import { Injectable, inject } from '@angular/core';
import { asItCame } from '@common/asItCame';
import { lenient, record, rows, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { BillPaymentSettings, billPaymentSettings } from './billPaymentSettings';
import { AccountGroup, Category, Membership, NewPayee, Payee, Vendor } from './billRecords';
import { accountGroup, category, payee, vendor } from './billRecords';
import { PayBillRequest } from './payment';

/** The method that adds and removes payees. A host that has another name for it needs no change but this one. */
const PAYEE_CHANGES = 'mobileBillPayPayee';

/** The payment is made, whatever the answer holds. */
const paid = lenient(record({ body: lenient(text) }));

@Injectable({ providedIn: 'root' })
export class ServiceBillPayment {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);

  getAccounts(): Promise<AccountGroup[]> {
    return this.$sdkAdapter.callSDKGet('mobileBillPayAccounts').then(rows(accountGroup));
  }

  /**
   * With a membership, that record is the query; without one, the call is made with no query at
   * all.
   */
  getPayees(membership?: Membership): Promise<Payee[]> {
    return this.$sdkAdapter
      .callSDKGet('mobileBillPayPayee', membership && { query: asItCame(membership) })
      .then(rows(payee));
  }

  getCategories(): Promise<Category[]> {
    return this.$sdkAdapter.callSDKGet('billPayCategories').then(rows(category));
  }

  getVendors(): Promise<Vendor[]> {
    return this.$sdkAdapter.callSDKGet('billPayVendors').then(rows(vendor));
  }

  /** Gives the confirmation number, which may be empty. */
  async payBill(request: PayBillRequest): Promise<string> {
    const query = asItCame(request);
    // Only a failed call rejects here. An odd answer is read leniently, because an error after a
    // payment that went through could lead the member to pay again.
    const answer = await this.$sdkAdapter.binding('payment', (sdk) =>
      sdk.callSDKPost('mobileBillPayPayBill', { query }).then(paid),
    );
    // The answer or its body may be missing, and both cases give the same empty text.
    return answer?.body ?? '';
  }

  /**
   * Runs inside `binding`, as a payment does: sent twice, it could add the payee twice.
   */
  async addPayee(newPayee: NewPayee): Promise<void> {
    const query = asItCame(newPayee);
    await this.$sdkAdapter.binding('payee', (sdk) => sdk.callSDKPost(PAYEE_CHANGES, { query }));
  }

  /**
   * Sends the id alone. Removing the same id again leaves nothing more to remove, which is why
   * this call can go through `repeatable` and `addPayee` does not.
   */
  async deletePayee({ id }: Payee): Promise<void> {
    await this.$sdkAdapter.repeatable.callSDKDelete(PAYEE_CHANGES, { query: { id } });
  }

  /**
   * Converts the properties anew on each call, so `minDate` is the day on which they were loaded.
   * A failed load rejects, with no settings to fall back on.
   */
  getConfigData(): Promise<BillPaymentSettings> {
    const file = 'features/payBills/data/bill-payment-control';
    const control = this.PropertiesLoaderService.getLatestProperties(file, { feature: 'BillPaymentControl' });
    return control.then(billPaymentSettings);
  }
}
