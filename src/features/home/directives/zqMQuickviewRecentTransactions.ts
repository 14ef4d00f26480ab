/*
 * Cuts an account's transactions down to the number asked for. The slice takes the front of the
 * list and nothing here sorts, so the list has to arrive newest first. An undefined list stays
 * undefined instead of becoming empty, which keeps "not known" apart from "no transactions".
 */
import { Component, computed, inject, input } from '@angular/core';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { QvCurrency } from '../filters/qvCurrency';
import { AccountTransaction } from '../services/QuickviewTransactionsService';
import { QuickviewController } from './QuickviewController';

/** The newest transactions of an account. */
@Component({
  selector: 'zq-m-quickview-recent-transactions',
  templateUrl: './html/zq-m-quickview-recent-transactions.html',
  styleUrl: './html/zq-m-quickview-recent-transactions.css',
  imports: [NuvLeftOut, QvCurrency, RichText],
})
export class ZqMQuickviewRecentTransactions {
  readonly preview = inject(QuickviewController);

  /** The newest first; nothing when the host could not say. */
  readonly transactions = input.required<readonly AccountTransaction[] | undefined>();
  readonly transactionCount = input.required<number>();

  readonly newest = computed(() => this.transactions()?.slice(0, this.transactionCount()));

  /**
   * Turns each line-break tag, in upper or lower case and with or without its slash, into a space;
   * other markup passes through.
   */
  inOneLine(description: string): string {
    return description.replace(/<br\s*\/?>/gi, ' ');
  }
}
