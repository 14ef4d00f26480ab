/*
 * Renames the category that ManageCategoryService holds when the screen is created, so it has to
 * be set beforehand. The form starts with the former name, and canSave compares the trimmed entry
 * with it. save sends the new name, announces it by an event and returns to the categories. For
 * the uncategorized entry the field is disabled.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { nuvEvents } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FORM, editing, required } from '@core/forms';
import { needs } from '@navigation/needs';
import { CategoryService } from '../services/CategoryService';
import { CategoryUnderEdit, ManageCategoryService } from '../services/ManageCategoryService';
import { returnAfresh } from '../services/returnAfresh';
import { bold, spendingTexts } from '../services/spendingTexts';
import { UserPreferencesService } from '../services/UserPreferencesService';

/** The host does not let it be renamed. */
const UNCATEGORIZED = 1;

/** The member gives a category a name of their own. */
@Component({
  selector: 'nuv-spending-rename-category',
  templateUrl: '../html/spending-rename-category.html',
  styleUrl: '../html/spending-rename-category.css',
  imports: [FORM, NuvBar, NuvIcon, NuvListState, ZqMErrorMessage],
})
export class SpendingRenameCategoryController {
  private readonly CategoryService = inject(CategoryService);
  private readonly UserPreferencesService = inject(UserPreferencesService);
  private readonly returnToCategories = returnAfresh('app.spending.manageCategories');

  readonly texts = spendingTexts();
  readonly spoken = spoken;
  readonly category = inject(ManageCategoryService).get();
  /**
   * Empty without a category, so that the fields below can still be built; needs in the
   * constructor deals with that case. It must stay above renameTo and form, which use it as they
   * are initialised.
   */
  private readonly formerName = this.category?.categoryName ?? '';
  readonly isFixed = this.category?.categoryId === UNCATEGORIZED;
  readonly renameTo = filledText(this.texts, 'ManageCategories.RenameCategory.RenameTo', bold(this.formerName));

  readonly preferences = loadable(() => this.UserPreferencesService.get());
  readonly form = editing(signal({ name: this.formerName }), { name: [required] });
  readonly hasFailed = signal(false);

  /**
   * Trimmed, so that "Food " counts as "Food" and is no change. canSave trims the former name as
   * well, lest its own blanks make an untouched entry look new.
   */
  private readonly newName = computed(() => this.form.record().name.trim());
  readonly canSave = computed(
    () => this.form.isValid() && this.newName() !== this.formerName.trim() && !this.save.running(),
  );

  readonly save = oneAtATime(async ({ categoryId }: CategoryUnderEdit) => {
    // Put together once, so that the event below carries the very name that was sent, even if the
    // field changes while the request runs.
    const renamed = { categoryId, categoryName: this.newName() };
    this.hasFailed.set(false);
    try {
      await this.CategoryService.update(renamed);
    } catch (failure) {
      this.returnToCategories.afterFailure(failure);
      // Leaves before the broadcast, so that no other screen takes over a name that was not
      // confirmed.
      return this.hasFailed.set(true);
    }
    // Sent before leaving, so that a transaction screen that is still alive can show the new name.
    nuvEvents.broadcast('categoryNameRenamed', renamed);
    await this.returnToCategories();
  });

  constructor() {
    needs(() => this.category, 'app.spending.home');
    if (this.isFixed) this.form.controls.name.disable();
    void this.preferences.load();
  }

  /**
   * Empties the record behind the field and puts the focus back, so that the member can type at
   * once.
   */
  clear(field: HTMLInputElement): void {
    this.form.record.set({ name: '' });
    field.focus();
  }
}
