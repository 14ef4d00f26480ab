import { Component, input } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { NuvProblems } from '@core/forms';
import { lendingProperties } from '../services/lendingProperties';

const STEPS = ['loan', 'personal', 'address', 'employment', 'email', 'confirmation'] as const;

/** How far the application has come, and what is wrong with the form around it. */
@Component({
  selector: 'lending-step-head',
  template: `<nuv-step [step]="steps.indexOf(step()) + 1" [of]="steps.length" />
    <nuv-problems [heading]="texts.get('Error.Title')" />`,
  styles: ':host { display: grid; gap: var(--s2); }',
  imports: [NuvProblems, NuvStep],
})
export class LendingStepHead {
  readonly step = input.required<(typeof STEPS)[number]>();

  readonly steps = STEPS;
  readonly texts = lendingProperties();
}
