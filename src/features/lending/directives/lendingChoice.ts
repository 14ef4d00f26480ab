import { Component, booleanAttribute, input, output } from '@angular/core';
import { RichText } from '@core/directives/richText';

/** One of two ways on: what the member would say, over the button that does it. */
@Component({
  selector: 'lending-choice',
  template: `<p>{{ label() }}</p>
    <button type="button" class="main" [class.second]="second()" (click)="chosen.emit()">
      <span [richText]="button()"></span>
    </button>`,
  styles: 'p { margin-bottom: var(--s3); }',
  host: { class: 'card' },
  imports: [RichText],
})
export class LendingChoice {
  readonly label = input.required<string>();
  /** May be markup. */
  readonly button = input.required<string>();
  readonly second = input(false, { transform: booleanAttribute });
  readonly chosen = output();
}
