/*
 * Hands the resolved texts to the template that sets out the bar, the tabs and the outlet; it
 * keeps no other state and calls no service.
 */
import { Component } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { TABS } from '@core/directives/nuvTabs';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';

/** The frame with the three tabs. */
@Component({ selector: 'nuv-alerts', templateUrl: '../html/alerts.html', imports: [NuvBar, NuvOutlet, TABS] })
export class AlertsController {
  readonly texts = resolved<Properties>('_TextProperties');
}
