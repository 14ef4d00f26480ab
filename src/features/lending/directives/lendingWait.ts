import { Component } from '@angular/core';
import { NuvBar } from '@core/services/appBar';
import { lendingProperties } from '../service/lendingProperties';

/** A screen while the host works on the application. The member may leave it. */
@Component({
  selector: 'lending-wait',
  template: '<nuv-bar [title]="title" /><span class="spinner" role="status" [attr.aria-label]="title"></span>',
  styles: ':host { display: flex; flex: 1; }',
  imports: [NuvBar],
})
export class LendingWait {
  readonly title = lendingProperties().get('Loading.Title');
}
