/*
 * Asks the member for consent to the partner's work and sends it to the host before moving on.
 * Entering the screen loads the host's texts and builds the question from them, and accept stays
 * disabled until that question has a value. Accepting sends the consent and then opens the
 * widget's screen, while a failure sets a flag and leaves the member here to try again. Declining
 * goes back to the list of widgets without telling the host.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { NuvTransition } from '@core/services/nuvTransition';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { resolved } from '@navigation/resolved';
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
  imports: [NuvBar, NuvListState, NuvTryAgain, RichText, ZqMErrorMessage, ZqMFooterButtonBar],
})
export class MoneyManagerConsentController implements ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly texts = resolved<Properties>('_TextProperties');
  private readonly route = widgetOfRoute();

  /**
   * Field initialisers run from top to bottom and text() reads this.texts, so this has to stay
   * below that field.
   */
  readonly title = plainText(this.text('title'));
  readonly spoken = spoken;
  readonly isRefused = signal(false);
  readonly question = loadable(async () =>
    questionIn(await this.PropertiesLoaderService.getHostProperties(this.texts, 'MoneyManager')),
  );
  /**
   * Only undefined disables accept. A question that loaded as an empty string still leaves the
   * button usable, for a credit union that has no text for it.
   */
  readonly buttons = computed((): FooterItem[] => [
    {
      label: this.text('accept.label'),
      icon: 'check',
      click: 'accept()',
      isDisabled: this.question.value() === undefined,
    },
    { label: this.text('decline.label'), icon: 'close', click: 'decline()' },
  ]);

  readonly accept = oneAtATime(async () => {
    this.isRefused.set(false);
    try {
      await this.$serviceMoneyManager.acceptConsent();
    } catch {
      // Leaves before the navigation below, so a consent that failed to reach the host does not
      // open the widget.
      return this.isRefused.set(true);
    }
    this.$state.go('app.moneymanager_detail', this.widgetAfterConsent());
  });

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.question.load();
  }

  decline(): void {
    // An acceptance that is on its way cannot be taken back.
    if (!this.accept.running()) this.$state.go('app.moneymanager');
  }

  /** Who has only just agreed has no external accounts to look at, and adds some first. */
  private widgetAfterConsent(): { title: string; widget: string } {
    // For example, accounts_widget leads to connections_widget under the title for adding
    // accounts, while goals_widget goes on with the title and widget it came with.
    if (![CONNECTIONS, ACCOUNTS].includes(this.route.widget)) return this.route;
    return { title: this.texts.get('addexternalaccounts.widget.title'), widget: CONNECTIONS };
  }

  private text(name: string): string {
    return this.texts.getText(`moneymanager.consent.${name}`);
  }
}

/** Markup with a link to the agreement itself; empty where the texts have none. */
function questionIn(texts: Properties): string {
  const [question, link] = ['text1', 'text2'].map((name) => texts.getText(`moneymanager.consent.${name}`));
  const address = escapeMarkup(NUV.AppConfig.apiBase + AGREEMENT);
  // Either text alone is enough for a question; with both empty the result is '' and not a link
  // without words.
  return question || link ? `${question} <a class="primary-color" rel="external" href="${address}">${link}</a>` : '';
}
