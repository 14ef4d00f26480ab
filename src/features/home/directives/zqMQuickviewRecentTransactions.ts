import { Component, computed, inject, input } from '@angular/core';
import { QvCurrency } from '../filters/qvCurrency';
import { AccountTransaction, QuickviewAccount } from '../services/quickviewData';
import { QuickviewController } from './QuickviewController';

/** The newest transactions of an account, and the way to all of them. */
@Component({
  selector: 'zq-m-quickview-recent-transactions',
  templateUrl: './html/zq-m-quickview-recent-transactions.html',
  styleUrl: './html/zq-m-quickview-recent-transactions.css',
  imports: [QvCurrency],
})
export class ZqMQuickviewRecentTransactions {
  readonly preview = inject(QuickviewController);

  readonly account = input.required<QuickviewAccount>();
  /** The newest first; nothing when the host could not say. */
  readonly transactions = input.required<readonly AccountTransaction[] | undefined>();
  readonly transactionCount = input.required<number>();

  readonly newest = computed(() => this.transactions()?.slice(0, this.transactionCount()));
}
