/*
 * Edits the previous job in place, in the section that the surrounding employment controller
 * holds. Texts, type list and the save itself come from that controller, so gotoNext sends the
 * current job along with this one. The form's rules follow the chosen type.
 */
import { Component, computed, inject } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { FORM, editing, problems } from '@core/forms';
import { LendingEmployerFields } from '../../../directives/lendingEmployerFields';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { employerAddressMessages, employmentRules, withoutEmployer } from '../../../services/employment';
import { LendingApplicationEmploymentController } from './LendingApplicationEmploymentController';

const MESSAGES = {
  employmentType: 'Previous.Employment.Type.Required.Error.Message',
  employerName: 'Previous.Employer.Name.Required.Error.Message',
  ...employerAddressMessages('Previous'),
};

/** What a member did before a job that began lately. */
@Component({
  selector: 'nuv-lending-previous-employment',
  templateUrl: '../../../html/application/employment/lending-application-previous-employment.html',
  imports: [FORM, LENDING_STEP, LendingEmployerFields, NuvIcon],
})
export class LendingApplicationPreviousEmploymentController {
  private readonly step = inject(LendingApplicationEmploymentController);
  private readonly job = this.step.previous;

  readonly texts = this.step.texts;
  readonly employmentTypes = this.step.employmentTypes;
  /**
   * Computed from the job, so the rules below see a change of type without the form being built
   * again.
   */
  readonly isPreviousEmploymentSpecial = computed(() => this.step.isSpecial(this.job()));

  readonly form = editing(this.job, employmentRules(this.isPreviousEmploymentSpecial));
  readonly problems = problems(this.form, MESSAGES, { texts: this.texts });

  readonly gotoNext = this.step.saveEmployment;

  typeChanged(): void {
    // The test reads the job, which must therefore hold the new type before this runs. Other types
    // leave the employer fields as they are.
    if (this.isPreviousEmploymentSpecial()) this.job.set(withoutEmployer(this.job()));
  }
}
