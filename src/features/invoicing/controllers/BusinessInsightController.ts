/*
 * Collects a business's first answers and adds them to the registration kept with the working
 * invoice, then opens the terms and conditions. The form writes into the answers signal, which
 * goToNextStep reads. Each time the screen comes into view the form starts afresh, while the
 * registration keeps what it was given.
 */
import { Component, signal } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { Choice, FORM, editing, required } from '@core/forms';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { InvoicingScreen } from './InvoicingScreen';

/**
 * Months of a Date count from 0.
 */
const DECEMBER = 11;

/**
 * Built anew on each call, so that the suggested 31 December belongs to the current year.
 */
function unanswered() {
  const fiscalYearEnd = new Date(new Date().getFullYear(), DECEMBER, 31);
  return { fiscalYearEnd, industry: '', numberOfEmployees: '', primaryCustomerBase: '' };
}

/** The four questions that a business answers when it signs up for the first time. */
@Component({
  selector: 'nuv-business-insight',
  templateUrl: '../html/businessInsight.html',
  imports: [FORM, NuvBar, ZqMDatePicker],
})
export class BusinessInsightController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-expired';
  private readonly registration = this.$serviceInvoicing.getInvoiceData().invoiceRegisterBusiness;
  private readonly answers = signal(unanswered());

  readonly industries = this.optionsOf('BusinessInsightsIndustryOptions');
  readonly sizes = this.optionsOf('BusinessInsightsNumberOfEmployeesOptions');
  readonly customerBases = this.optionsOf('BusinessInsightsPrimaryCustomerBaseOptions');

  readonly spoken = spoken;

  readonly form = editing(this.answers, {
    fiscalYearEnd: [],
    industry: [required],
    numberOfEmployees: [required],
    primaryCustomerBase: [required],
  });

  constructor() {
    super('BusinessInsightController - Business Insight', 'BusinessInsight');
  }

  goToNextStep(): void {
    const { fiscalYearEnd: day, ...restBusinessInsights } = this.answers();
    // The host's month counts from 1, so 1 is added: 30 June has getMonth() 5 and is kept as day
    // 30, month 6.
    const yearEnd = { fiscalYearEndDay: day.getDate(), fiscalYearEndMonth: day.getMonth() + 1 };
    // Spreading what was given before keeps the other parts of the registration.
    this.registration.update((given) => ({ ...given, restBusinessInsights, ...yearEnd }));
    this.moves.open('app.invoicing-termsConditions');
  }

  goBack(): void {
    void this.moves.backToDashboard();
  }

  protected override setUp(): void {
    this.form.reset(unanswered());
  }

  /** A list's text is a chain of its options' keys. The host is sent the text of an option, not its key. */
  private optionsOf(listKey: string): Choice<string>[] {
    const keys = this.texts.get(listKey).split('|');
    // A key whose text is empty is dropped: of three keys with one empty text, two options remain.
    const labels = keys.map((key) => this.texts.get(key)).filter(Boolean);
    return labels.map((label) => ({ label, value: label }));
  }
}
