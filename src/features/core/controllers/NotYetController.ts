/*
 * Shows a bar with the given title and one fixed text, and reports the end of the transition as
 * soon as the screen is entered.
 */
import { Component, inject, input } from '@angular/core';
import { ScreenLifecycle } from '@navigation/state';
import { notYet } from '../notYet';
import { NuvBar } from '../services/appBar';
import { NuvTransition } from '../services/nuvTransition';

/** Stands in for a feature that is still to come. */
@Component({
  selector: 'nuv-not-yet',
  template: '<nuv-bar [title]="title()" /><div class="content"><p class="empty">{{ text }}</p></div>',
  imports: [NuvBar],
})
export class NotYetController implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);

  readonly title = input.required<string>();
  readonly text = notYet();

  /**
   * There is nothing to load here, so the transition need not wait for anything.
   */
  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }
}
