import { Injectable, inject } from '@angular/core';
import { lenient, list, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { BillPaymentSettings, billPaymentSettings } from './billPaymentSettings';
import { AccountGroup, Category, Membership, NewPayee, Payee, Vendor } from './billRecords';
import { accountGroup, category, payee, vendor } from './billRecords';
import { PayBillRequest } from './payment';

/** The method that adds and removes payees. A host that has another name for it needs no change but this one. */
const PAYEE_CHANGES = 'mobileBillPayPayee';

/** The payment is made, whatever the answer holds. */
const paid = lenient(record({ body: text }));

@Injectable({ providedIn: 'root' })
export class ServiceBillPayment {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);

  getAccounts(): Promise<AccountGroup[]> {
    return this.$sdkAdapter.callSDKGet('mobileBillPayAccounts').then(list(accountGroup));
  }

  getPayees(membership?: Membership): Promise<Payee[]> {
    return this.$sdkAdapter.callSDKGet('mobileBillPayPayee', membership && { query: membership }).then(list(payee));
  }

  getCategories(): Promise<Category[]> {
    return this.$sdkAdapter.callSDKGet('billPayCategories').then(list(category));
  }

  getVendors(): Promise<Vendor[]> {
    return this.$sdkAdapter.callSDKGet('billPayVendors').then(list(vendor));
  }

  /** Gives the confirmation number, which may be empty. */
  async payBill(request: PayBillRequest): Promise<string> {
    const pay = () => this.$sdkAdapter.callSDKPost('mobileBillPayPayBill', { query: request }).then(paid);
    return (await this.$sdkAdapter.binding('payment', pay))?.body ?? '';
  }

  async addPayee(newPayee: NewPayee): Promise<void> {
    await this.$sdkAdapter.binding('payee', () => this.$sdkAdapter.callSDKPost(PAYEE_CHANGES, { query: newPayee }));
  }

  async deletePayee({ id }: Payee): Promise<void> {
    await this.$sdkAdapter.callSDKDelete(PAYEE_CHANGES, { query: { id } });
  }

  getConfigData(): Promise<BillPaymentSettings> {
    const file = 'features/payBills/data/bill-payment-control';
    const control = this.PropertiesLoaderService.getLatestProperties(file, { feature: 'BillPaymentControl' });
    return control.then(billPaymentSettings);
  }
}
