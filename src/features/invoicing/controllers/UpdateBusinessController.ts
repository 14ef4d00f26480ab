/*
 * Loads the business record into a local signal, lets two forms edit it and saves it. One form
 * covers the record itself, the other its restInvoiceContact section, and both work on the same
 * signal. The working invoice gets the record when it is loaded and again after a successful save,
 * so unsaved edits stay out of the invoice.
 */
import { Component, computed, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { FORM, editing, problems, sectionOf } from '@core/forms';
import { AddressFields } from '../directives/addressFields';
import { NonDigitRemove } from '../directives/nonDigitRemove';
import {
  BUSINESS_CONTACT_MESSAGES,
  BUSINESS_MESSAGES,
  businessContactRules,
  businessRules,
} from '../rules/contactRules';
import { dayChoices, monthChoices, withDayInMonth } from '../rules/fiscalYear';
import { BusinessUser } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** The member corrects the business record that heads every invoice. */
@Component({
  selector: 'nuv-update-business',
  templateUrl: '../html/updateBusiness.html',
  styles: '.year-end { display: grid; grid-template-columns: 2fr 3fr; gap: var(--s3); }',
  imports: [FORM, NuvBar, NuvListState, NuvUnanswered, AddressFields, NonDigitRemove],
})
export class UpdateBusinessController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();
  /**
   * Gives both forms a record to work on until the stored one arrives and fillIn replaces it.
   */
  private readonly business = signal<BusinessUser>({ businessId: 0, restInvoiceContact: {} });

  readonly spoken = spoken;
  readonly stored = loadable(() => this.$serviceInvoicing.getBusinessInfo(), {
    answered: (business) => this.fillIn(business),
  });
  readonly months = monthChoices(this.texts);
  /**
   * Computed from the business, so the choice of days follows the record as it is edited.
   */
  readonly days = computed(() => dayChoices(this.business(), this.texts));

  readonly form = editing(this.business, businessRules(this.texts));
  readonly contact = editing(sectionOf(this.business, 'restInvoiceContact'), businessContactRules(this.texts));
  private readonly ownProblems = problems(this.form, BUSINESS_MESSAGES, { once: 'changed' });
  private readonly contactProblems = problems(this.contact, BUSINESS_CONTACT_MESSAGES, { once: 'changed' });
  /** Only what was changed on this visit can hold the record back. */
  readonly problems = computed(() => [...this.ownProblems(), ...this.contactProblems()]);

  readonly saveBusinessInfo = oneAtATime(async () => {
    // Copied before the wait, so the record sent and the one put into the working invoice are the
    // same, even if a field changes meanwhile.
    const business = { ...this.business() };
    // If the save does not succeed, the working invoice keeps its record and the member stays at
    // the form.
    if (!(await this.questions.succeedsOrTells('business', this.$serviceInvoicing.updateUserBusinessInfo(business))))
      return;
    this.working.businessInfo.set(business);
    await this.moves.backFromForm(() => this.moves.backToEditor());
  });

  constructor() {
    super('UpdateBusinessController - Update Business', 'UpdateBusiness');
  }

  override onEnter(): void {
    super.onEnter();
    // Loads on every entry, and the answer replaces whatever the forms held.
    void this.stored.load();
  }

  setMaxDays(): void {
    // Applies the same rule as fillIn, so a loaded record and an edited one treat the day alike.
    this.business.update((business) => withDayInMonth(business, this.texts));
  }

  private fillIn(business: BusinessUser): void {
    // The invoice gets the record as the host gave it. Only the copy in the form has its day
    // fitted to the month.
    this.working.businessInfo.set(business);
    this.business.set(withDayInMonth(business, this.texts));
  }
}
