import { Component, computed, input, numberAttribute } from '@angular/core';

/** How far the member has come: `<nuv-step step="1" of="3">Step 1 of 3: <h2>Your savings</h2></nuv-step>`. */
@Component({
  selector: 'nuv-step',
  template: `<div class="track" aria-hidden="true">
      @for (isReached of steps(); track $index) {
        <i [class.reached]="isReached"></i>
      }
    </div>
    <ng-content />`,
  styleUrl: './html/nuv-step.css',
})
export class NuvStep {
  /** Counted from 1. */
  readonly step = input.required({ transform: numberAttribute });
  readonly of = input.required({ transform: numberAttribute });

  readonly steps = computed(() => Array.from({ length: this.of() }, (_, before) => before < this.step()));
}
