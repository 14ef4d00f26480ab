/*
 * Edits the RRIF figures in the controller's form data and gathers the messages to show about ages
 * that are too high.
 */
import { Component, computed, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing, max, problems, whileShown } from '@core/forms';
import { RrifController } from '../controllers/RrifController';
import { INPUTS } from '../directives/pieces';
import { filled } from '../services/filled';

/**
 * One limit shared by both age fields: 99 is accepted, 100 is not.
 */
const twoDigits = whileShown(max(99));

@Component({ selector: 'nuv-rrif-step2', templateUrl: '../html/rrif-step2.html', imports: [INPUTS, NuvStep] })
export class RrifStep2 {
  readonly rrif = inject(RrifController);
  readonly texts = this.rrif.TextProperties;

  readonly form = editing(this.rrif.formData, {
    hasRRIF: [],
    currentAge: [filled, twoDigits],
    rrifStartAge: [filled, twoDigits],
    currentBalance: [filled],
    rateofReturn: [filled],
    annualPayment: [filled],
    yearsToDraw: [filled],
  });
  /**
   * Only `max` is given a text here. A field that fails `filled` has none, so the filter below
   * leaves it out.
   */
  private readonly tooOld = problems(this.form, {
    currentAge: { max: 'currentAge.Error' },
    rrifStartAge: { max: 'rrifStartAge.Error' },
  });
  /** An empty field is merely still to come. */
  readonly problems = computed(() => this.tooOld().filter(({ message }) => message));
}
