/*
 * Frames lines of text under a heading, with room for further content below them. That content
 * depends on the lines, too: it is not shown when they are empty.
 */
import { Component, input } from '@angular/core';
import { REVIEW } from '@core/directives/nuvReview';

/** A heading over lines of text. Without lines it is not there. */
@Component({
  selector: 'nuv-place-section',
  template: `
    @if (lines().length) {
      <nuv-review [heading]="heading()">
        <ul class="row">
          @for (line of lines(); track $index) {
            <li>{{ line }}</li>
          }
        </ul>
        <ng-content />
      </nuv-review>
    }
  `,
  styles: '.row { display: grid; gap: var(--s1); list-style: none; }',
  host: { '[hidden]': '!lines().length' },
  imports: [REVIEW],
})
export class PlaceSection {
  readonly heading = input.required<string>();
  /**
   * When empty, the host element itself is hidden as well, so it takes up no space in a layout
   * with gaps.
   */
  readonly lines = input.required<readonly string[]>();
}
