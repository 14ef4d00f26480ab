/*
 * Cuts days of transactions into blocks of lines and draws one such block. The cutting ignores the
 * borders between days, so each line carries a mark that tells whether a heading belongs above it.
 * The component passes the number of its lines and headings to the style sheet and reports a
 * tapped transaction to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { amountText } from '../services/amounts';
import { spendingTexts } from '../services/spendingTexts';
import { longDay } from '../services/timeFrameHelper';
import { AccountTransaction, TransactionsByDate } from '../services/TransactionService';

const BLOCK_SIZE = 40;

interface Line {
  readonly transaction: AccountTransaction;
  /** The day's heading stands above it. */
  readonly isFirstOfDay: boolean;
}

export function inBlocks(days: TransactionsByDate): Line[][] {
  // A day without transactions yields no line and so no heading. A day that runs on into the next
  // block is not headed again there.
  const lines = days.flatMap((day) => day.transactions.map((transaction, i) => ({ transaction, isFirstOfDay: !i })));
  // 100 lines make blocks of 40, 40 and 20; no lines make no block.
  const count = Math.ceil(lines.length / BLOCK_SIZE);
  return Array.from({ length: count }, (_, i) => lines.slice(i * BLOCK_SIZE, (i + 1) * BLOCK_SIZE));
}

/** One block of a list of transactions. It is drawn again only when its own lines change. */
@Component({
  selector: 'nuv-transaction-lines',
  templateUrl: './html/transaction-lines.html',
  styleUrl: './html/transaction-lines.css',
  host: { '[style.--rows]': 'lines().length', '[style.--headings]': 'headings()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLines {
  private readonly chequeText = spendingTexts().get('TransactionDetails.Cheque.Text');

  readonly lines = input.required<readonly Line[]>();
  readonly opened = output<AccountTransaction>();

  readonly amountText = amountText;
  readonly longDay = longDay;
  readonly headings = computed(() => this.lines().filter(({ isFirstOfDay }) => isFirstOfDay).length);

  description({ chequeDescription, fullDescription }: AccountTransaction): string {
    // An empty cheque description counts as none, so the full description shows without the
    // prefix.
    return chequeDescription ? `${this.chequeText} ${chequeDescription}` : fullDescription;
  }
}
