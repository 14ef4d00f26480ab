/*
 * Edits the loan section of the application that the wizard holds. The limits and the lists of
 * choices come from the texts, and the form's rules are built from those same limits, so the
 * screen and the check cannot disagree. The constructor then tidies the stored values before the
 * member sees them. Going on saves the section and only then opens the personal step.
 */
import { Component, inject } from '@angular/core';
import { Option } from '@common/dynamicProperties';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { FORM, editing, max, min, problems, required } from '@core/forms';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../directives/lendingStep';
import { lendingMoves } from '../../services/lendingMoves';
import { LOAN_INFO, lendingProperties } from '../../services/lendingProperties';
import { ServiceLending } from '../../services/serviceLending';
import { LendingApplicationController } from './LendingApplicationController';

/** How much the member would borrow, what for and for how long. */
@Component({
  selector: 'nuv-lending-loan',
  templateUrl: '../../html/application/lending-application-loan.html',
  styles: '.ends { display: flex; justify-content: space-between; margin-top: calc(-1 * var(--s2)); }',
  imports: [FORM, LENDING_STEP, ZqCurrency],
})
export class LendingApplicationLoanController {
  private readonly $serviceLending = inject(ServiceLending);
  /**
   * This is the wizard's own signal and not a copy, so an edit made here is part of the
   * application that the later steps and the summary read.
   */
  private readonly loanInfo = inject(LendingApplicationController).loanInfo;
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(LOAN_INFO);
  /**
   * The form's min and max rules below read this range while the fields are being initialised, so
   * it has to be declared before them.
   */
  readonly range = {
    min: this.texts.number('Loan.Amount.Min.Amount', 500),
    max: this.texts.number('Loan.Amount.Max.Amount', 30_000),
    step: this.texts.number('Loan.Amount.Increment.Amount', 500),
  };
  readonly purposes = this.texts.dropdown('Loan.Purpose');
  readonly terms = this.texts.dropdown('Term.Length');
  readonly thirdPartyAnswers = this.texts.options('Third.Party.Use');

  readonly form = editing(this.loanInfo, {
    loanAmount: [required, min(this.range.min), max(this.range.max)],
    loanPurpose: [required],
    termLength: [required],
    thirdPartyUse: [required],
  });
  /**
   * Too little and too much share one message, while a missing amount has its own. The keys inside
   * loanAmount are the names of the rules that can fail.
   */
  readonly problems = problems(
    this.form,
    {
      loanAmount: {
        min: 'Loan.Amount.Invalid.Error.Message',
        max: 'Loan.Amount.Invalid.Error.Message',
        required: 'Loan.Amount.Required.Error.Message',
      },
      loanPurpose: 'Loan.Purpose.Required.Error.Message',
      termLength: 'Term.Length.Required.Error.Message',
      thirdPartyUse: 'Third.Party.Use.Required.Error.Message',
    },
    { texts: this.texts },
  );

  readonly gotoNext = lendingHandleNav(async () => {
    // What is sent is the section and not the form's value, so the save relies on the form writing
    // its edits back to the signal. A failed save throws here, and the member stays on this step.
    await this.$serviceLending.saveLoanInfo(this.loanInfo());
    await this.moves.go('app.lending.application.personal');
  });

  constructor() {
    const { loanAmount, loanPurpose, termLength } = this.form.controls;
    // An amount that is missing or 0 starts at the minimum. With a minimum of 500, 0 becomes 500,
    // but a stored 200 is kept and left for the min rule to report.
    if (!loanAmount.value) loanAmount.setValue(this.range.min);
    // What a list cannot show, such as a term of 0, must not pass as the member's choice.
    if (!isListed(loanPurpose.value, this.purposes)) loanPurpose.setValue(null);
    // With null in place the required rule fails, so the member has to choose a term again.
    if (!isListed(termLength.value, this.terms)) termLength.setValue(null);
  }
}

/**
 * The comparison is strict: a stored 12 does not match an option whose value is the text "12". An
 * empty list matches nothing.
 */
function isListed(value: unknown, options: readonly Option[]): boolean {
  return options.some((option) => option.value === value);
}
