import { Component, OnInit, inject, input, signal } from '@angular/core';
import { memberLoad } from '@common/memberLoad';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { PartnerWidget } from '../directives/partnerWidget';
import { WidgetPage } from '../services/partnerMember';
import { ServiceMoneyManager } from '../services/serviceMoneyManager';

/** One widget of the money manager on a screen of its own. */
@Component({
  selector: 'nuv-money-manager-detail',
  templateUrl: '../html/moneyManagerDetail.html',
  styles: 'nuv-partner-widget { flex: 1; }',
  imports: [NuvBar, PartnerWidget],
})
export class MoneyManagerDetailController implements OnInit, ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly nuvTransition = inject(NuvTransition);

  readonly _TextProperties = input.required<Properties>();
  readonly title = input('');
  readonly widget = input('');

  readonly page = signal<WidgetPage | undefined>(undefined);

  private readonly load = memberLoad(
    () => this.$serviceMoneyManager.getPage(),
    (page) => this.page.set(page),
  );

  ngOnInit(): void {
    this.$serviceMoneyManager.setWidgetType(this.widget());
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.load();
    if (NUV.isIPad) this.$serviceMoneyManager.util.forceHamburgerMenuRepaint();
  }
}
