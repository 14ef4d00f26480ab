import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { lendingProperties } from '../services/lendingProperties';

/** A screen while the host works on the application. The member may leave it. */
@Component({
  selector: 'lending-wait',
  template: '<nuv-bar [title]="title" /><nuv-spinner [label]="title" />',
  styles: ':host { display: flex; flex: 1; }',
  imports: [NuvBar, NuvSpinner],
})
export class LendingWait {
  readonly title = lendingProperties().get('Loading.Title');
}
