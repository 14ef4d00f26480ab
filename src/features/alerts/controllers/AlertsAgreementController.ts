import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { succeeds } from '@common/settled';
import { spoken } from '@common/spoken';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { NuvBar } from '@core/services/appBar';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { AlertsScreen, MANAGE_TAB } from './AlertsScreen';

/** The terms that a member accepts once, before the first alert or contact. */
@Component({
  selector: 'nuv-alerts-agreement',
  templateUrl: '../html/alerts-agreement.html',
  imports: [AlertsLoadState, NuvBar, NuvTryAgain, RichText, ZqMErrorMessage, ZqMFooterButtonBar],
})
export class AlertsAgreementController extends AlertsScreen {
  private readonly history = inject(NavigationHistory);
  private readonly navigation = inject(Navigation);
  private readonly id = resolved<string | null>('id');
  private readonly action = resolved<string | null>('action');
  private readonly dest = resolved<string | null>('dest');

  readonly agreement = loadable(() => this.$serviceAlert.getAgreementText());
  readonly buttons = computed((): FooterItem[] => [
    { label: this.text('StepAgreement.NotAgree.Label'), click: 'decline()', icon: 'error' },
    {
      label: this.text('StepAgreement.Agree.Label'),
      click: 'accept()',
      icon: 'success',
      isDisabled: !this.agreement.value(),
    },
  ]);
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  readonly isRefused = signal(false);
  readonly spoken = spoken;

  readonly accept = oneAtATime(async () => {
    this.isRefused.set(false);
    if (await succeeds(this.$serviceAlert.acceptDisclaimer())) return this.moveOn();
    this.isRefused.set(true);
    // The terms may be scrolled, and the refusal stands above them.
    this.content().nativeElement.scrollTop = 0;
  });

  override onEnter(): void {
    super.onEnter();
    void this.agreement.load();
  }

  /** Two steps, since the screen before the agreement would only lead to it again. */
  decline(): void {
    if (this.history.back()) void this.navigation.goBack(2);
    else this.$state.go(MANAGE_TAB);
  }

  private moveOn(): void {
    const { id, action, dest } = this;
    if (dest === 'app.alerts_add_alert.form') this.$state.go(dest, { id, action });
    if (dest === 'app.alerts_add_contact') this.$state.go(dest, { showMsg: 'true' });
  }
}
