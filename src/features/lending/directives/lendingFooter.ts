import { Component, input, output } from '@angular/core';
import { RichText } from '@core/directives/richText';

/** A screen's main button. Steps that come filled in follow one another, and a double tap must not pass one unseen. */
@Component({
  selector: 'lending-footer',
  template: `<button type="submit" class="main" [attr.form]="form()" [disabled]="disabled()" (click)="pressed.emit()">
    <span [richText]="label()"></span>
  </button>`,
  styles: '.main { max-width: 45rem; margin-inline: auto; }',
  host: { class: 'footer guarded' },
  imports: [RichText],
})
export class LendingFooter {
  /** May be markup. */
  readonly label = input.required<string>();
  readonly disabled = input(false);
  /** The id of the form in which the keyboard's Go key presses the button. */
  readonly form = input<string>();
  readonly pressed = output();
}
