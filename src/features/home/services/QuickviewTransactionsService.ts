import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { AccountTransaction } from './quickviewData';

@Injectable({ providedIn: 'root' })
export class QuickviewTransactionsService {
  private readonly $sdkAdapter = inject(SdkAdapter);

  /** Those of all accounts, the newest first. Both days are included. */
  getTransactions(query: { fromDate: string; toDate: string }): Promise<readonly AccountTransaction[]> {
    return this.$sdkAdapter.callSDKGet('transactionListAllAccounts', { query });
  }
}
