import { Component, OnInit, input, model, signal } from '@angular/core';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { Selectable } from '../services/alertChoices';

interface Group<T> {
  readonly heading?: string;
  readonly items: readonly T[];
}

/** Choices to tick, under a box that ticks or clears them all. */
@Component({
  selector: 'nuv-alerts-check-list',
  templateUrl: './html/alerts-check-list.html',
  host: { class: 'stack' },
  imports: [NuvLeftOut, RichText],
})
export class AlertsCheckList<T extends Selectable> implements OnInit {
  readonly choices = model.required<readonly T[]>();
  /** The same choices, as they are to be drawn. */
  readonly groups = input.required<readonly Group<T>[]>();
  /** Answers with markup. */
  readonly labelOf = input.required<(choice: T) => string>();
  readonly allLabel = input.required<string>();

  /** It is a switch of its own, and does not follow single choices. */
  readonly isAllChecked = signal(false);

  ngOnInit(): void {
    this.isAllChecked.set(this.choices().every(({ selected }) => selected));
  }

  toggleAll(): void {
    const selected = !this.isAllChecked();
    this.isAllChecked.set(selected);
    this.choices.update((choices) => choices.map((choice) => ({ ...choice, selected })));
  }

  tick(ticked: T, selected: boolean): void {
    this.choices.update((choices) => choices.map((choice) => (choice === ticked ? { ...choice, selected } : choice)));
  }
}
