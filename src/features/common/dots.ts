/*
 * Draws one empty span per slide, marks the active one with the class `on`, and hides the host
 * while there are fewer than two slides.
 */
import { Component, computed, input } from '@angular/core';

/** Shows which of several slides is on view. */
@Component({
  selector: 'nuv-dots',
  template: '@for (dot of dots(); track $index) {<span [class.on]="$index === active()"></span>}',
  host: { class: 'dots', 'aria-hidden': 'true', '[hidden]': 'count() < 2' },
})
export class NuvDots {
  readonly count = input.required<number>();
  readonly active = input.required<number>();

  readonly dots = computed(() => Array.from({ length: this.count() }));
}
