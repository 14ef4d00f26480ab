import { Component, computed, inject } from '@angular/core';
import { Loadable, loadable } from '@common/loadable';
import { PartnerWidget, WidgetPage } from '@features/moneyManager/nuv-MoneyManagerWidget';
import { StateService } from '@uirouter/core';
import { ServicePfm } from '../services/servicePfm';

/** What the member spends, as the money manager's partner draws it. */
@Component({ selector: 'zq-m-marlow-pfm', templateUrl: './html/zq-m-marlow-pfm.html', imports: [PartnerWidget] })
export class ZqMMarlowPfm {
  private readonly $servicePfm = inject(ServicePfm);
  private readonly $state = inject(StateService);

  readonly texts = this.$servicePfm.getProp;
  readonly title = computed(() => this.texts().get('MarlowPfmWidgetTitle'));
  readonly isPFMEnabled = computed(() => this.texts().getText('MarlowPFM.enabled') === '1');
  readonly page: Loadable<WidgetPage> = loadable(() => this.$servicePfm.getPage(), {
    mayChangeElsewhere: () => !!this.page.value()?.picture,
  });

  constructor() {
    // At once, so that the page is there when the texts switch the card on.
    void this.page.load();
  }

  openSpending(): void {
    this.$state.go('app.moneymanager_detail', { title: this.title(), widget: 'spending_widget' });
  }
}
