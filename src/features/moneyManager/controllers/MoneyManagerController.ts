import { Component, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { OutsideLinks, RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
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
  imports: [NuvBar, NuvIcon, NuvTryAgain, OutsideLinks, RichText, ZqMErrorMessage],
})
export class MoneyManagerController implements ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);
  private readonly settings = resolved<Properties>('_ControlProperties');

  readonly texts = resolved<Properties>('_TextProperties');
  /**
   * Reads texts, as the next field reads settings, so both of those have to be initialised above.
   */
  readonly title = plainText(this.texts.getText('moneymanager.title'));
  /**
   * With widget.list as 'budgets , spending' the screen offers Budgets and Spending; without that
   * setting it offers no widget.
   */
  readonly types = widgetTypes(this.settings.getText('widget.list'));
  /** The file that ships does not know what the credit union offers. */
  readonly hasFailed = this.settings.isStandIn;
  readonly helpAddress = NUV.AppConfig.apiBase + this.texts.get('help.url');
  readonly spoken = spoken;

  /** The host's titles are missing along with its settings. */
  readonly tryAgain = oneAtATime(() => this.navigation.openAnew('app.moneymanager'));

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    if (NUV.isIPad) this.$serviceMoneyManager.util.forceHamburgerMenuRepaint();
  }

  /**
   * For budgets the title comes from budgets.widget.title and the widget is budgets_widget: the
   * suffix turns a type from the list into the name that the detail route carries.
   */
  open(type: string): void {
    const title = this.texts.get(`${type}.widget.title`);
    this.$state.go('app.moneymanager_detail', { title, widget: `${type}_widget`, backToMoneyManager: true });
  }
}
