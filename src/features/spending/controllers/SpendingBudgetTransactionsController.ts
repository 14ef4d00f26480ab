/*
 * Edits the budget of one remembered category. A report handed to show fills the row and the
 * amount field. Both save and deleteBudget send through write, which first asks the service
 * whether the budget is set, lets the caller pick the request by the answer, and returns to the
 * summary on success. The category is forgotten on leaving for any state but the change of
 * account.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { currencyText } from '@common/money';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FORM, editing, problems, required } from '@core/forms';
import { Dialogs } from '@core/services/dialogs';
import { ScreenLifecycle } from '@navigation/state';
import { BudgetBar, BudgetReport, SpendingBudgetItemCtrl } from '../directives/SpendingBudgetItemCtrl';
import { BudgetKey, BudgetService, PROPOSED } from '../services/BudgetService';
import { Reported } from '../services/loadStatus';
import { RememberedSelection } from '../services/rememberedSelection';
import { returnAfresh } from '../services/returnAfresh';
import { noSpendingData, spendingTexts } from '../services/spendingTexts';

/**
 * The limit itself is still accepted; save refuses anything above it.
 */
const MOST = 99999999999.99;

/** The member sets, changes or deletes the budget of one category. */
@Component({
  selector: 'nuv-spending-budget-transactions',
  templateUrl: '../html/spending-budget-transactions.html',
  imports: [FORM, NuvBar, NuvListState, NuvSpinner, RichText, SpendingBudgetItemCtrl, ZqMErrorMessage],
})
export class SpendingBudgetTransactionsController implements ScreenLifecycle {
  private readonly BudgetService = inject(BudgetService);
  private readonly selection = inject(RememberedSelection);
  private readonly dialogs = inject(Dialogs);
  private readonly returnToSummary = returnAfresh('app.spending.budgetSummary');

  readonly texts = spendingTexts();
  readonly noData = noSpendingData();
  /**
   * Read once, at creation, so later changes of the selection do not reach this screen. When it is
   * undefined, write takes the budget as not set.
   */
  readonly categoryId = this.selection.budgetCategoryId();

  readonly load = new Reported();
  readonly row = signal<BudgetBar | undefined>(undefined);
  readonly form = editing(signal<{ amount: number | null }>({ amount: null }), {
    amount: [required],
  });
  readonly problems = problems(this.form, { amount: 'Budget.InvalidInputMessage' }, { texts: this.texts });
  /** It goes with the amount that it was said of. */
  readonly error = linkedSignal({ source: () => this.form.record(), computation: () => '' });

  /**
   * An empty field holds null, which becomes 0 here; the required rule has to catch that case.
   */
  private readonly amount = computed(() => Number(this.form.record().amount));
  readonly isSmartBudget = computed(() => this.row()?.budgetType === PROPOSED);
  /**
   * An unchanged amount cannot be saved: with a budget of 200, entering 200 keeps this false.
   * Without a row the budget is undefined and differs from every number. The computed runs only
   * when read, so it may refer to write, which is declared below.
   */
  readonly canSave = computed(
    () => this.form.isValid() && this.amount() !== this.row()?.budget && !this.write.running(),
  );

  /** The budget may have been set or deleted on a computer, or by an earlier try whose answer was lost. */
  readonly write = oneAtATime(async (send: (isSet: boolean) => unknown) => {
    this.error.set('');
    try {
      // The question lies within the try as well: if it fails, nothing is sent and the same
      // message appears.
      await send(this.categoryId !== undefined && (await this.BudgetService.isSet(this.categoryId)));
    } catch {
      return this.error.set(this.texts.get('ServiceError.Message'));
    }
    // Reached only on success; after a failure the amount stays in the field for another try.
    await this.returnToSummary();
  });

  readonly deleteBudget = oneAtATime(async (row: BudgetBar) => {
    const label = (name: string) => this.texts.get(`Budget.deleteBudget.Modal.${name}`, [row.categoryName]);
    const isSure = await this.dialogs.confirm(label('Desc'), label('Title'), [label('Cancel'), label('Delete')]);
    // If the budget is no longer set, nothing is sent, and write still returns to the summary as
    // after a deletion.
    if (isSure) await this.write((isSet) => (isSet ? this.BudgetService.delete(this.keyOf(row)) : undefined));
  });

  onLeave(nextState: string): void {
    // Choosing an account is a side trip. Without the category, a new instance of this screen
    // would not know whose budget to show.
    if (nextState !== 'app.spending.changeAccount') this.selection.chooseBudgetCategory(undefined);
  }

  /**
   * Only the first row counts. A report without rows empties the row and the field, and every
   * report replaces what was typed.
   */
  show({ status, data }: BudgetReport): void {
    this.load.status.set(status);
    this.row.set(data?.[0]);
    this.form.record.set({ amount: data?.[0]?.budget ?? null });
  }

  /**
   * Drops the dollar sign, so that "$12.50" becomes "12.50".
   */
  formattedBudget({ budget }: BudgetBar): string {
    return currencyText(budget).replace('$', '').trim();
  }

  budgetText({ budget, netSpending }: BudgetBar): string {
    const [budgeted, spent] = [currencyText(budget), currencyText(netSpending)];
    // A custom budget of 0 still names both figures; a proposed one of 0 names the spending only.
    if (!this.isSmartBudget()) return this.texts.get('Budget.Custom.Budget.Text', [budgeted, spent]);
    if (budget === 0) return this.texts.get('Budget.Default.Budget.Text', [spent]);
    return this.texts.get('Budget.Default.WithSpending.Text', [budgeted, spent]);
  }

  save(row: BudgetBar): void {
    if (!this.canSave()) return;
    const budgeted = this.amount();
    if (budgeted <= 0 || budgeted > MOST) return this.error.set(this.texts.get('Budget.InvalidInputMessage'));
    // Built before write starts, so that the amount sent is the one just checked, even if the
    // field changes while isSet is awaited.
    const change = { budgeted, ...this.keyOf(row) };
    void this.write((isSet) => (isSet ? this.BudgetService.update(change) : this.BudgetService.add(change)));
  }

  private keyOf({ categoryId }: BudgetBar): BudgetKey {
    const groupId = this.selection.groupId();
    // A falsy group id is left out, so that the key then has no groupId property at all.
    return groupId ? { categoryId, groupId } : { categoryId };
  }
}
