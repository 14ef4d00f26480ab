/*
 * Edits one tax in a form and asks the host to store or delete it. Both actions go through
 * changeTax, which first sends the request unconfirmed. If the host answers that drafts use the
 * tax, the member is asked, and the request goes out again with the confirmation. The screen
 * returns to the list of taxes only once a request has succeeded. The tax is read from the working
 * data once, as the screen is created.
 */
import { Component, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { FORM, editing, problems } from '@core/forms';
import { plainDecimal } from '@core/forms/numberFormats';
import { refusalOf } from '@core/services/refusal';
import { TAX_MESSAGES, TAX_RULES } from '../rules/taxRules';
import { Question } from '../services/questions';
import { InvoicingScreen } from './InvoicingScreen';

const USED_BY_DRAFTS = 409;

const DELETE: Question = {
  title: 'confirmDialogRemoveTaxHeader',
  message: 'confirmDialogRemoveTaxBody1',
  buttons: ['cancel', 'confirm'],
};
const DELETE_FROM_DRAFTS: Question = {
  title: 'confirmDialogSecondRemoveTaxHeader',
  message: 'confirmDialogSecondRemoveTaxBody',
  buttons: ['cancel', 'yesDeleteTax'],
};
const UPDATE_DRAFTS: Question = {
  title: 'confirmDialogUpdateTaxHeader',
  message: 'confirmDialogUpdateTaxBody',
  buttons: ['cancel', 'yesUpdateTax'],
};

/** The member adds, changes or deletes one of the business's taxes. */
@Component({
  selector: 'nuv-add-edit-tax',
  templateUrl: '../html/addEditTax.html',
  imports: [FORM, NuvBar, NuvUnanswered],
})
export class AddEditTaxController extends InvoicingScreen {
  private readonly taxInfo = this.$serviceInvoicing.getInvoiceData().selectedTax();

  readonly isStored = this.taxInfo.taxId !== 0;
  /**
   * A new tax starts with null instead of its amount, so that the form does not present a figure
   * nobody has typed.
   */
  readonly form = editing(
    signal({ name: this.taxInfo.name, taxAmount: this.isStored ? this.taxInfo.amount : null }),
    TAX_RULES,
  );
  readonly problems = problems(this.form, TAX_MESSAGES, { once: 'changed' });

  readonly updateBusinessTax = oneAtATime(() => {
    const { name, taxAmount } = this.form.record();
    // The stored tax is spread first, so its id and other fields go back unchanged and only name
    // and amount are replaced.
    const restBusinessTax = { ...this.taxInfo, name, amount: plainDecimal(Number(taxAmount), 2) };
    return this.changeTax(UPDATE_DRAFTS, (updateForDraftsConfirmed) =>
      this.$serviceInvoicing.updateTaxInfo({ restBusinessTax, updateForDraftsConfirmed }),
    );
  });

  readonly deleteTax = oneAtATime(async () => {
    const { name, taxId: businessTaxId } = this.taxInfo;
    // The name stands between two texts, so the question is put together here and handed to
    // confirm beside DELETE.
    const wording = `${this.texts.get(DELETE.message)} ${name} ${this.texts.get('confirmDialogRemoveTaxBody2')}`;
    if (!(await this.questions.confirm(DELETE, wording))) return;
    await this.changeTax(DELETE_FROM_DRAFTS, (isConfirmed) =>
      this.$serviceInvoicing.deleteTax(
        isConfirmed ? { businessTaxId, deleteForDraftsConfirmed: true } : { businessTaxId },
      ),
    );
  });

  constructor() {
    super('AddEditTaxController - Add/Edit Tax', 'addEditTax');
    // The problems wait until a field has changed; a stored tax counts as changed from the start.
    if (this.isStored) this.form.markAllAsDirty();
  }

  /** The host refuses to touch a tax that drafts use, until the member has confirmed. */
  private async changeTax(question: Question, request: (isConfirmed: boolean) => Promise<unknown>): Promise<void> {
    let change = request(false);
    // A success and any other refusal both give false here, and the same promise then goes to
    // succeedsOrTells.
    if (await isUsedByDrafts(change)) {
      if (!(await this.questions.confirm(question))) return;
      change = request(true);
    }
    if (await this.questions.succeedsOrTells('tax', change)) await this.moves.backTo('app.invoicing-manageTax');
  }
}

function isUsedByDrafts(change: Promise<unknown>): Promise<boolean> {
  return change.then(
    () => false,
    (failure: unknown) => refusalOf(failure).status === USED_BY_DRAFTS,
  );
}
