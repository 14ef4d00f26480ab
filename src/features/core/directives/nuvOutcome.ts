import { Component, input } from '@angular/core';
import { NuvIcon } from './nuvIcon';
import { RichText } from './richText';

/** The head of a receipt: how it went, and in a second line what comes next. Both may be markup. */
@Component({
  selector: 'nuv-outcome',
  template: `<nuv-icon [name]="failed() ? 'error' : 'success'" />
    <div>
      <div class="strong" [richText]="heading()"></div>
      <div class="small" [richText]="note()"></div>
    </div>`,
  host: {
    class: 'box',
    '[class]': 'failed() ? "errors" : "success"',
    '[attr.role]': 'failed() ? "alert" : "status"',
  },
  imports: [NuvIcon, RichText],
})
export class NuvOutcome {
  readonly heading = input.required<string | undefined>();
  readonly note = input<string>();
  readonly failed = input(false);
}
