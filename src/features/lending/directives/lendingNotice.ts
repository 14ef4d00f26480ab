import { Component, input } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';

const PICTURES = { done: 'success', waiting: 'clock', signing: 'edit', failed: 'alert' };

/** Where the application stands, on a screen that has little else to say. Its content is the paragraphs. */
@Component({
  selector: 'lending-notice',
  template: `<i [class]="kind()"><nuv-icon [name]="pictures[kind()]" /></i>
    @if (heading()) {
      <h2>{{ heading() }}</h2>
    }
    <ng-content />`,
  styleUrl: './html/lending-notice.css',
  host: { class: 'card center', '[attr.role]': 'kind() === "failed" ? "alert" : "status"' },
  imports: [NuvIcon],
})
export class LendingNotice {
  readonly kind = input.required<keyof typeof PICTURES>();
  readonly heading = input<string>();

  readonly pictures = PICTURES;
}
