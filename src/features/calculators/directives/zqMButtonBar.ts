import { Component, computed, effect, input, untracked } from '@angular/core';
import { NuvSegments } from '@core/forms';
import { ValueControl } from '@core/forms/valueControl';

const MOST_BUTTONS = 3;

/** One of up to three options, side by side. It holds the very item, and the first one in place of any other value. */
@Component({
  selector: 'zq-m-button-bar',
  template: '<nuv-segments [options]="buttons()" [value]="current()" (valueChange)="enter($event)" />',
  imports: [NuvSegments],
})
export class ZqMButtonBar<T extends { label: string }> extends ValueControl<T> {
  readonly data = input<readonly T[]>();

  private readonly items = computed(() => this.data() ?? []);
  readonly buttons = computed(() => this.items().slice(0, MOST_BUTTONS).map(buttonOf));

  constructor() {
    super();
    effect(() => {
      const [first] = this.items();
      const isListed = this.items().some((item) => item === this.current());
      if (first && !isListed) untracked(() => this.enter(first));
    });
  }
}

function buttonOf<T extends { label: string }>(item: T) {
  return { label: item.label, value: item };
}
