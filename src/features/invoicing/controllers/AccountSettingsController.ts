/*
 * Shows the state of a business's enrolment and lets the member register or deregister. The loaded
 * business feeds `enrolment`, from which status, date and possible action are derived together.
 * Registering hands the business over through the shared invoice data and opens the next screen;
 * deregistering asks for confirmation first and moves on only after the host has agreed.
 */
import { Component, computed } from '@angular/core';
import { dateText } from '@common/dateText';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { date, lenient } from '@common/shape';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { enrolmentAction, enrolmentStatus } from '../rules/enrolment';
import { Question } from '../services/questions';
import { BusinessUser } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

const DEREGISTER: Question = {
  title: 'accountSettingsHeaderDialog',
  message: 'accountSettingsBodyDialog',
  buttons: ['accountSettingsNoDialog', 'accountSettingsDeregister'],
};

/** How the business's enrolment stands, and the way to begin or end it. */
@Component({
  selector: 'nuv-account-settings',
  templateUrl: '../html/accountSettings.html',
  imports: [NuvBar, NuvListState, NuvUnanswered, REVIEW],
})
export class AccountSettingsController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly business = loadable(() => this.$serviceInvoicing.getBusinessInfo());
  /**
   * Stays undefined until the business has loaded, so no status is derived from missing data.
   */
  readonly enrolment = computed(() => {
    const business = this.business.value();
    if (!business) return undefined;
    const status = enrolmentStatus(business, this.texts);
    return { status, dateRegistered: dateRegistered(business), action: enrolmentAction(business) };
  });

  readonly deregister = oneAtATime(async () => {
    // Nothing is sent to the host unless the member confirms.
    if (!(await this.questions.confirm(DEREGISTER))) return;
    const leaving = this.$serviceInvoicing.deregisterBusiness();
    // On failure the screen stays where it is, and `succeedsOrTells` does the telling.
    if (await this.questions.succeedsOrTells('enrolment', leaving))
      this.moves.open('app.invoicing-deregisteredSuccess');
  });

  constructor() {
    super('AccountSettingsController - Account Settings', 'invoiceSettings');
  }

  /** A business that has registered before is not asked the questions again, and keeps its fiscal year. */
  register(): void {
    const business = this.business.value();
    if (business?.registerDate) {
      const { fiscalYearEndDay, fiscalYearEndMonth } = business;
      // Only the two fiscal year fields are replaced; whatever else was given stays.
      this.working.invoiceRegisterBusiness.update((given) => ({ ...given, fiscalYearEndDay, fiscalYearEndMonth }));
    }
    // Set before the move, because the next screens work from the shared data and not from this
    // screen's `business`.
    this.working.businessInfo.set(business);
    this.moves.open('app.invoicing-expired');
  }

  protected override setUp(): void {
    void this.business.load();
  }
}

/**
 * Gives an empty text when the date is missing or unreadable, or when the business user is not the
 * current one. Otherwise 5 March 2018 reads 'Mar 05, 2018'.
 */
function dateRegistered({ isCurrentUser, registerDate }: BusinessUser): string {
  const day = lenient(date)(registerDate);
  return day && isCurrentUser ? dateText(day, 'MMM dd, yyyy') : '';
}
