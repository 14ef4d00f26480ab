/*
 * Edits the current job in the employment section and decides whether the previous one is asked
 * for as well. Data, texts and the save belong to the surrounding employment controller. The
 * chosen type matters most: a special type lifts the rules for occupation, job title and start
 * date, clears what no longer applies and skips the previous employment. Any other type leads to
 * the previous screen when the job began recently, and otherwise straight to the save.
 */
import { Component, computed, inject } from '@angular/core';
import { NuvObject } from '@common/nuvObject';
import { REVIEW } from '@core/directives/nuvReview';
import { Colon } from '@core/filters/colon';
import { DynamicLabel } from '@core/filters/dynamicLabel';
import { FORM, editing, min, problems, required } from '@core/forms';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { LendingEmployerFields } from '../../../directives/lendingEmployerFields';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { employerAddressMessages, employmentRules, unless, withoutEmployer } from '../../../services/employment';
import { USUAL_HISTORY_MONTHS, isWithinMonths, notAfterToday } from '../../../services/entryRules';
import { lendingMoves } from '../../../services/lendingMoves';
import { LendingController } from '../../LendingController';
import { LendingApplicationEmploymentController } from './LendingApplicationEmploymentController';

/**
 * The employer's address messages are spread in between the fixed ones, so a key they share with
 * an entry further down would be overridden by that entry.
 */
const MESSAGES = {
  employmentType: 'Current.Employment.Type.Required.Error.Message',
  occupationCode: 'Current.Occupation.Code.Required.Error.Message',
  employerName: 'Current.Employer.Name.Required.Error.Message',
  jobTitle: 'Current.Job.Title.Required.Error.Message',
  ...employerAddressMessages('Current'),
  annualIncome: {
    required: 'Current.Annual.Income.Required.Error.Message',
    min: 'Current.Annual.Income.GreaterThanZero.Error.Message',
  },
  employmentSince: {
    required: 'Current.Employment.Since.Required.Error.Message',
    dateInRange: 'Current.Employment.Since.InvalidRange.Error.Message',
  },
};

/** Where the member works, for how much and since when. */
@Component({
  selector: 'nuv-lending-current-employment',
  templateUrl: '../../../html/application/employment/lending-application-current-employment.html',
  imports: [Colon, DynamicLabel, FORM, LENDING_STEP, LendingEmployerFields, REVIEW, ZqMDatePicker],
})
export class LendingApplicationCurrentEmploymentController {
  private readonly $nuvObject = inject(NuvObject);
  private readonly step = inject(LendingApplicationEmploymentController);
  private readonly moves = lendingMoves();

  readonly texts = this.step.texts;
  readonly employmentTypes = this.step.employmentTypes;
  readonly occupations = this.texts.dropdown('Occupation');
  readonly job = this.step.current;
  /**
   * Follows the job signal, so the rules built on it react when the type is changed and need no
   * rebuilding.
   */
  readonly isCurrentEmploymentSpecial = computed(() => this.step.isSpecial(this.job()));
  readonly enableEdit = inject(LendingController).config.enableEmploymentEdit;

  /**
   * Kept apart from the form because the constructor walks through its keys. Income and start date
   * are left out on purpose: a gap in them does not open the other fields for editing.
   */
  private readonly fullForm = {
    ...employmentRules(this.isCurrentEmploymentSpecial),
    occupationCode: [unless(this.isCurrentEmploymentSpecial, required)],
    jobTitle: [unless(this.isCurrentEmploymentSpecial, required)],
  };
  /**
   * The lower limit of 0.01 makes an income of 0 fail with the "min" message, while an empty one
   * fails as required. Income is asked for with a special type too, but the start date is not.
   */
  readonly form = editing(this.job, {
    ...this.fullForm,
    annualIncome: [required, min(0.01)],
    employmentSince: [unless(this.isCurrentEmploymentSpecial, required, notAfterToday)],
  });
  readonly problems = problems(this.form, MESSAGES, { texts: this.texts, eager: ['employmentSince'] });

  private readonly needsPrevious = computed(() => {
    // With a limit of 24 months, a job begun 10 months ago calls for the previous employment and
    // one begun 5 years ago does not. A special type does not, whatever the date.
    const months = this.texts.number('Track.Previous.Employment.In.Months', USUAL_HISTORY_MONTHS);
    return !this.isCurrentEmploymentSpecial() && isWithinMonths(this.job().employmentSince, months);
  });

  constructor() {
    // This runs after the fields are initialised, so the form has already been checked against the
    // stored job. One invalid field is enough: a gap in a locked field could not be filled.
    const hasGaps = Object.keys(this.fullForm).some((field) => this.form.get(field)?.invalid);
    if (hasGaps) this.turnOnEdit();
  }

  turnOnEdit(): void {
    this.enableEdit.set(true);
  }

  typeChanged(): void {
    // Changing to a type that is not special keeps everything already entered.
    if (!this.isCurrentEmploymentSpecial()) return;
    // "undefined" is a code of the host's list of occupations.
    this.job.set({
      ...withoutEmployer(this.job()),
      occupationCode: 'undefined',
      jobTitle: null,
      employmentSince: null,
    });
    // With a special type this screen no longer leads to the previous employment, so details
    // entered there earlier must not be left to go along with the save. Without a previous job
    // there is nothing to reset.
    if (!this.step.hasPrevious()) return;
    // The reset works on a copy. Changing the stored object in place and setting it again would go
    // unnoticed, as a signal by default ignores a value identical to the one it holds.
    const previous = { ...this.step.previous() };
    this.$nuvObject.reset(previous);
    this.step.previous.set(previous);
  }

  gotoNext(): Promise<void> {
    // On the way to the previous employment nothing is saved yet; the current job waits in the
    // shared signal.
    return this.needsPrevious() ? this.goToPrevious() : this.step.saveEmployment();
  }

  private goToPrevious(): Promise<void> {
    return this.moves.go('app.lending.application.employment.previousEmployment');
  }
}
