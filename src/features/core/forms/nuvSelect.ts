import { Component, computed, input } from '@angular/core';
import { spoken } from '@common/spoken';
import { Choice } from './choice';
import { ValueControl } from './valueControl';

/** The device's own drop-down list. The value keeps its type: 24 stays a number. */
@Component({
  selector: 'nuv-select',
  template: `<select
    #list
    [class.soft]="chosen() < 0"
    [disabled]="disabled()"
    (change)="choose(+list.value)"
    (blur)="leave()"
  >
    @if (!options().length) {
      <option value="-1" selected disabled>{{ spoken('There is nothing to choose from.') }}</option>
    } @else if (chosen() < 0) {
      <option value="-1" selected disabled hidden>{{ placeholder() }}</option>
    }
    @for (option of options(); track $index) {
      <option [value]="$index" [selected]="$index === chosen()">{{ option.label }}</option>
    }
  </select>`,
})
export class NuvSelect<T> extends ValueControl<T> {
  readonly options = input.required<readonly Choice<T>[]>();
  /** Shown while the value is none of the options; it cannot be chosen. */
  readonly placeholder = input('');

  readonly spoken = spoken;

  readonly chosen = computed(() => this.options().findIndex(({ value }) => value === this.current()));

  choose(index: number): void {
    this.enter(this.options()[index].value);
  }
}
