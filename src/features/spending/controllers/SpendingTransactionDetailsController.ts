/*
 * Edits the description and category of the transaction that TransactionDetailsService holds. That
 * service is the one store: the form reads from it and writes into it, and a category picked on
 * another screen arrives through it. After saving, a new category leads back to figures loaded
 * afresh, while a new description alone is announced by an event and followed by a plain step
 * back. A category renamed meanwhile is taken over by an event too.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { nuvEvents, whileAlive } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { REVIEW } from '@core/directives/nuvReview';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { Editable, FORM, editing, required } from '@core/forms';
import { Navigation } from '@navigation/navigation';
import { needs } from '@navigation/needs';
import { StateService } from '@uirouter/core';
import { ExpandingTextarea } from '../directives/expandingTextarea';
import { AccountService } from '../services/AccountService';
import { amountText } from '../services/amounts';
import { ANALYSES, returnAfresh } from '../services/returnAfresh';
import { CategoryRenamed } from '../services/spendingEvents';
import { spendingTexts } from '../services/spendingTexts';
import { longDay } from '../services/timeFrameHelper';
import { SelectedTransaction, TransactionDetailsService } from '../services/TransactionDetailsService';

/** One transaction. The member may give it a description of their own, and another category. */
@Component({
  selector: 'nuv-spending-transaction-details',
  templateUrl: '../html/spending-transaction-details.html',
  imports: [ExpandingTextarea, FORM, NuvBar, NuvIcon, REVIEW, ZqMErrorMessage],
})
export class SpendingTransactionDetailsController {
  private readonly TransactionDetailsService = inject(TransactionDetailsService);
  private readonly AccountService = inject(AccountService);
  private readonly navigation = inject(Navigation);
  private readonly $state = inject(StateService);
  private readonly returnToNewFigures = returnAfresh(...ANALYSES);

  readonly texts = spendingTexts();
  readonly amountText = amountText;
  readonly longDay = longDay;
  /**
   * The reader itself and not a value, so that each call gives the transaction as it is now.
   */
  readonly transaction = this.TransactionDetailsService.get;
  readonly accountName = loadable(() => this.readAccountName());

  /** What is typed goes straight into the held transaction, and so outlasts the choice of a category. */
  private readonly entry: Editable<{ fullDescription: string }> = Object.assign(
    computed(() => ({ fullDescription: this.transaction()?.fullDescription ?? '' })),
    { set: (entry: { fullDescription: string }) => this.TransactionDetailsService.updateTransactionData(entry) },
  );
  /**
   * entry passes for a writable signal: reads go to its computed, and set goes to the service.
   */
  readonly form = editing(this.entry, { fullDescription: [required] });
  readonly hasFailed = signal(false);

  /**
   * The trimmed text is both compared and sent, so a blank typed after "Coffee" is no change.
   */
  private readonly description = computed(() => this.entry().fullDescription.trim());
  /**
   * One of the two changes is enough. Typing the original description again takes back its part.
   */
  private readonly isChanged = computed(
    () =>
      this.description() !== this.transaction()?.originalData.fullDescription ||
      this.TransactionDetailsService.isCategoryChanged(),
  );
  readonly canSave = computed(() => this.form.isValid() && this.isChanged() && !this.save.running());

  readonly save = oneAtATime(async ({ transactionId, date }: SelectedTransaction) => {
    const fullDescription = this.description();
    // Both values are read before the update, so that the steps after it rest on what was sent and
    // not on what the service holds by then.
    const isCategoryChanged = this.TransactionDetailsService.isCategoryChanged();
    this.hasFailed.set(false);
    try {
      await this.TransactionDetailsService.update({ userDescription: fullDescription });
    } catch (failure) {
      this.returnToNewFigures.afterFailure(failure);
      return this.hasFailed.set(true);
    }
    // Another category shifts the sums of the analyses, so they have to be read again. A
    // description touches no sum.
    if (isCategoryChanged) return this.returnToNewFigures();
    // The id and date go along, so that a listener can find the transaction and replace its text
    // without loading.
    nuvEvents.broadcast('updateTransactonDesc', { transactionId, fullDescription, date });
    await this.navigation.goBack();
  });

  constructor() {
    needs(() => this.transaction(), 'app.spending.home');
    whileAlive('categoryNameRenamed', (renamed) => this.showNewName(renamed));
    // Without a transaction there is no account to look up.
    if (this.transaction()) void this.accountName.load();
  }

  chooseCategory(): void {
    this.$state.go('app.spending.manageCategories');
  }

  private async readAccountName(): Promise<string> {
    // The result is not used; the wait makes sure that the accounts are there for the lookup by
    // id.
    await this.AccountService.get();
    // The id is looked up as a string, 7 as "7"; a missing one becomes an empty text.
    return this.AccountService.getAccountNameById(String(this.transaction()?.accountId ?? ''));
  }

  private showNewName({ categoryId, categoryName }: CategoryRenamed): void {
    // Other categories are ignored. For a match just the name is replaced, and a description being
    // typed stays as it is.
    if (categoryId === this.transaction()?.categoryId)
      this.TransactionDetailsService.updateTransactionData({ categoryName });
  }
}
