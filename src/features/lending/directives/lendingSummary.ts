/*
 * Shows an application section by section and hands the wish to change one of them to the parent
 * as a state name through `edit`. The texts are fetched once at construction, while what depends
 * on the application is computed from the input and follows it.
 */
import { Component, computed, input, output } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { Application } from '../service/application';
import { specialEmploymentTest } from '../service/employment';
import {
  ADDRESS_INFO,
  EMPLOYMENT_INFO,
  LOAN_INFO,
  PERSONAL_INFO,
  lendingProperties,
} from '../service/lendingProperties';
import { personalDetails } from '../service/personalDetails';

/** The application as it will be submitted, each section with a way back to its step. */
@Component({
  selector: 'lending-summary',
  templateUrl: './html/lending-summary.html',
  styles: '.sentence { padding: var(--s4); }',
  host: { class: 'stack' },
  imports: [REVIEW, RichText],
})
export class LendingSummary {
  readonly application = input.required<Application>();
  /** The state of the step that the member wants to see again. */
  readonly edit = output<`app.lending.application.${string}`>();

  private readonly loanTexts = lendingProperties(LOAN_INFO);
  readonly texts = lendingProperties('Lending.Application.Form.Summary');
  readonly personalTexts = lendingProperties(PERSONAL_INFO);
  readonly addressTexts = lendingProperties(ADDRESS_INFO);
  readonly jobTexts = lendingProperties(EMPLOYMENT_INFO);
  /**
   * Fields initialise from top to bottom, so this must stay below `jobTexts`, whose settings it
   * reads at once.
   */
  readonly isSpecial = specialEmploymentTest(this.jobTexts);

  /**
   * A required input throws when read during construction. `computed` puts the first read off
   * until the value is asked for, when the input has been set.
   */
  readonly onFile = computed(() => personalDetails(this.application().personalInfo));
  readonly loanSentence = computed(() => {
    const { loanPurpose, loanAmount, termLength } = this.application().loanInfo;
    const tokens = {
      loanPurpose: escapeMarkup(this.loanTexts.labelOf('Loan.Purpose', loanPurpose)),
      loanAmount: escapeMarkup(loanAmount),
      termLength: escapeMarkup(termLength),
    };
    // The filled sentence is markup, which is why each token went through `escapeMarkup` first.
    return this.texts.filled('Loan.Info.Summary.Label', tokens, { bold: true });
  });
}
