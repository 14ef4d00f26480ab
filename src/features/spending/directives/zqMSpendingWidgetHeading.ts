import { Component, inject, input } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { StateService } from '@uirouter/core';

/** The heading of a widget. While it leads somewhere, the whole card around it is one target. */
@Component({
  selector: 'zq-m-spending-widget-heading',
  templateUrl: './html/zq-m-spending-widget-heading.html',
  styleUrl: './html/zq-m-spending-widget-heading.css',
  imports: [NuvIcon],
})
export class ZqMSpendingWidgetHeading {
  readonly $state = inject(StateService);

  readonly heading = input('');
  /** The name of a state. */
  readonly leadsTo = input<string>();
}
