import { Component, inject, input } from '@angular/core';
import { NuvIconArrowRight } from '@core/directives/nuvIcons';
import { StateService } from '@uirouter/core';

/** The heading of a widget. While it leads somewhere, the whole card around it is one target. */
@Component({
  selector: 'zq-m-spending-widget-heading',
  templateUrl: './html/zq-m-spending-widget-heading.html',
  styleUrl: './html/zq-m-spending-widget-heading.css',
  imports: [NuvIconArrowRight],
})
export class ZqMSpendingWidgetHeading {
  readonly $state = inject(StateService);

  readonly heading = input('');
  /** The name of a state. */
  readonly leadsTo = input<string>();
}
