import { Component, computed, inject, input, output } from '@angular/core';
import { FormGroupDirective } from '@angular/forms';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { Form } from '@core/forms';
import { resolved } from '@navigation/resolved';

/** The way back to the inputs, and the button that sends the form around it once every field is filled. */
@Component({
  selector: 'nuv-calculator-buttons',
  templateUrl: './html/calculator-buttons.html',
  styles: ':host { display: flex; gap: var(--s3); }',
  imports: [RichText],
})
export class CalculatorButtons {
  private readonly around = inject(FormGroupDirective, { optional: true });
  readonly texts = resolved<Properties>('TextProperties');

  /** A button without a text key is not there. */
  readonly editKey = input<string>();
  readonly submitKey = input<string>();
  readonly edit = output();

  readonly isComplete = computed(() => this.around?.form instanceof Form && this.around.form.isValid());
}
