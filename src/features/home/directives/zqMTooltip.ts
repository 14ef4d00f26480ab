import { Component, input } from '@angular/core';

/** A tip of the host at the foot of the home screen. */
@Component({
  selector: 'zq-m-tooltip',
  template: '<div class="box tip"><div class="rich" [innerHTML]="tips()"></div></div>',
})
export class ZqMTooltip {
  readonly tips = input.required<string>();
}
