import { Component, inject } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { oneAtATime } from '@common/oneAtATime';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { ServiceMoneyManager } from '../services/serviceMoneyManager';
import { ACCOUNTS, CONNECTIONS, widgetOfRoute } from '../services/widgets';

const AGREEMENT = '/Legal/VellMorMoneyManager/';

/** The member agrees, or not, to the partner's work with accounts at other institutions. */
@Component({
  selector: 'nuv-money-manager-consent',
  templateUrl: '../html/moneyManagerConsent.html',
  imports: [NuvBar, RichText, ZqMFooterButtonBar],
})
export class MoneyManagerConsentController implements ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly screen = inject(Screen);
  private readonly texts = resolved<Properties>('_TextProperties');
  private readonly route = widgetOfRoute();

  readonly title = plainText(this.text('title'));
  readonly question = `${this.text('text1')} ${this.agreementLink()}`;
  readonly buttons: readonly FooterItem[] = [
    { label: this.text('accept.label'), icon: 'check', click: 'accept()' },
    { label: this.text('decline.label'), icon: 'close', click: 'decline()' },
  ];

  readonly accept = oneAtATime(async () => {
    try {
      await this.$serviceMoneyManager.acceptConsent();
    } catch {
      // The question stands, and the member may accept again.
      return;
    }
    if (this.screen.isShown()) this.$state.go('app.moneymanager_detail', this.widgetAfterConsent());
  });

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }

  decline(): void {
    // An acceptance that is on its way cannot be taken back.
    if (!this.accept.running()) this.$state.go('app.moneymanager');
  }

  /** Who has only just agreed has no external accounts to look at, and adds some first. */
  private widgetAfterConsent(): { title: string; widget: string } {
    if (![CONNECTIONS, ACCOUNTS].includes(this.route.widget)) return this.route;
    return { title: this.texts.get('addexternalaccounts.widget.title'), widget: CONNECTIONS };
  }

  private agreementLink(): string {
    const address = escapeMarkup(NUV.AppConfig.apiBase + AGREEMENT);
    return `<a class="primary-color" rel="external" href="${address}">${this.text('text2')}</a>`;
  }

  private text(name: string): string {
    return this.texts.getText(`moneymanager.consent.${name}`);
  }
}
