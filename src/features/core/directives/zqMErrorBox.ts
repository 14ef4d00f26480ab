import { Component, computed, input, untracked } from '@angular/core';
import { Properties } from '@common/properties';
import { withFrench } from '@common/spoken';
import { NuvProblems } from '../forms/nuvProblems';
import { Problem } from '../forms/problem';

const USUAL_HEADING = 'There appears to be an error! All errors must be corrected before continuing.';
const words = withFrench({
  [USUAL_HEADING]: 'Il semble y avoir une erreur! Vous devez corriger toutes les erreurs avant de continuer.',
});

/** What must be corrected in a form, above that form. The screen shows it only while there is something. */
@Component({ selector: 'zq-m-error-box', templateUrl: './html/zq-m-error-box.html', imports: [NuvProblems] })
export class ZqMErrorBox {
  readonly errors = input.required<readonly Problem[]>();
  readonly props = input<Properties>();

  /** Chosen once, when the box appears. */
  readonly heading = computed(
    () => untracked(() => this.props()?.getText('Error.heading.text')) || words(USUAL_HEADING),
  );
}
