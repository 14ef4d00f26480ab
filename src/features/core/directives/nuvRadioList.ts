/*
 * Draws a radio button for each option and keeps the chosen option's value in a two-way model. A
 * change writes the value to the model, and the checked marks are worked out from it again.
 */
import { Component, input, model } from '@angular/core';
import { spoken } from '@common/spoken';
import { Choice } from '../forms/choice';

/** One of several, a row for each. */
@Component({
  selector: 'nuv-radio-list',
  template: `@for (option of options(); track $index) {
      <label class="row">
        <span class="grow">{{ option.label }}</span>
        <input type="radio" name="choice" [checked]="option.value === value()" (change)="value.set(option.value)" />
      </label>
    } @empty {
      <p class="empty">{{ spoken('There is nothing to choose from.') }}</p>
    }`,
  host: { class: 'rows', role: 'radiogroup', '[attr.aria-label]': 'label()' },
})
export class NuvRadioList<T> {
  readonly label = input.required<string>();
  readonly options = input.required<readonly Choice<T>[]>();
  readonly spoken = spoken;
  /**
   * Compared with ===, so an object must be the very one in the options; an equal copy checks no
   * row.
   */
  readonly value = model.required<T>();
}
