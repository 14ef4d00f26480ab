/*
 * Offers the languages of the brand configuration and saves the one chosen. The options and the
 * first choice are read once, when the screen is built, from what the service already holds. A
 * save updates the language, refreshes the service and goes back to the Settings tab; if either
 * request fails, the member stays here with the failure flag set.
 */
import { Component, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvRadioList } from '@core/directives/nuvRadioList';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { needs } from '@navigation/needs';
import { AlertsScreen, SETTINGS_TAB } from './AlertsScreen';

/** The member chooses the language in which alerts are written. */
@Component({
  selector: 'nuv-alerts-language',
  templateUrl: '../html/alerts-language.html',
  imports: [NuvBar, NuvRadioList, ZqMErrorMessage, ZqMStdBtn],
})
export class AlertsLanguageController extends AlertsScreen {
  /**
   * Runs before the constructor's check, so a missing configuration must give an empty list
   * instead of throwing.
   */
  private readonly offered = this.$serviceAlert.brandConfig()?.supportedLanguages ?? [];

  readonly languages = this.offered.map((value) => ({ value, label: this.text(`${value}.label`) }));
  readonly chosen = signal(this.$serviceAlert.alertsConfig()?.lang ?? '');
  readonly hasFailed = signal(false);

  readonly saveLang = oneAtATime(async () => {
    // Takes down the message of an earlier failure before the new try.
    this.hasFailed.set(false);
    try {
      await this.$serviceAlert.updateLanguage({ lang: this.chosen() });
      await this.$serviceAlert.refresh();
      this.$state.go(SETTINGS_TAB);
    } catch {
      this.hasFailed.set(true);
    }
  });

  constructor() {
    super();
    needs(() => this.$serviceAlert.brandConfig(), SETTINGS_TAB);
  }
}
