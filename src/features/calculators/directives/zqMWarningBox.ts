import { Component, input } from '@angular/core';
import { NuvProblems, Problem } from '@core/forms';

/** What the member is to know about a result. Its heading is the same word in both languages. */
@Component({
  selector: 'zq-m-warning-box',
  template: '<nuv-problems type="warnings" heading="Attention" [list]="warnings()" />',
  imports: [NuvProblems],
})
export class ZqMWarningBox {
  readonly warnings = input.required<readonly Problem[]>();
}
