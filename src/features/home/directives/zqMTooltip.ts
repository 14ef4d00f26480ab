import { Component, input } from '@angular/core';
import { RichText } from '@core/directives/richText';

/** A tip of the host at the foot of the home screen. */
@Component({
  selector: 'zq-m-tooltip',
  template: '<div class="box tip"><div [richText]="tips()"></div></div>',
  imports: [RichText],
})
export class ZqMTooltip {
  readonly tips = input.required<string>();
}
