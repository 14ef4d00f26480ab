import { Component, inject } from '@angular/core';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { NuvIconArrowRight, NuvIconHelpOutline } from '@core/directives/nuvIcons';
import { OutsideLinks, RichText } from '@core/directives/richText';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { ServiceMoneyManager } from '../services/serviceMoneyManager';
import { widgetTypes } from '../services/widgets';

/** The widgets that the credit union offers, and the way to their help. */
@Component({
  selector: 'nuv-money-manager',
  templateUrl: '../html/moneyManager.html',
  imports: [NuvBar, NuvIconArrowRight, NuvIconHelpOutline, OutsideLinks, RichText],
})
export class MoneyManagerController implements ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly settings = resolved<Properties>('_ControlProperties');

  readonly texts = resolved<Properties>('_TextProperties');
  readonly title = plainText(this.texts.getText('moneymanager.title'));
  readonly types = widgetTypes(this.settings.getText('widget.list'));
  readonly helpAddress = NUV.AppConfig.apiBase + this.texts.get('help.url');

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    if (NUV.isIPad) this.$serviceMoneyManager.util.forceHamburgerMenuRepaint();
  }

  open(type: string): void {
    const title = this.texts.get(`${type}.widget.title`);
    this.$state.go('app.moneymanager_detail', { title, widget: `${type}_widget`, backToMoneyManager: true });
  }
}
