/*
 * Shows the terms for alerts and carries out the member's choice. The text loads each time the
 * screen is entered, and agreeing is possible only once it is there. The route's id, action and
 * destination are not used here but passed on to the footer service, which reports whether the
 * acceptance succeeded. A refusal keeps the member on this screen with an error.
 */
import { Component, ElementRef, computed, signal, viewChild } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { resolved } from '@navigation/resolved';
import { FooterButtonService } from '../services/footerButtonService';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { AlertsScreen } from './AlertsScreen';

/** The terms that a member accepts once, before the first alert or contact. */
@Component({
  selector: 'nuv-alerts-agreement',
  templateUrl: '../html/alerts-agreement.html',
  imports: [AlertsLoadState, NuvBar, NuvTryAgain, RichText, ZqMErrorMessage, ZqMFooterButtonBar],
})
export class AlertsAgreementController extends AlertsScreen {
  private readonly $footerButtonService = new FooterButtonService();
  private readonly id = resolved<string | null>('id');
  private readonly action = resolved<string | null>('action');
  private readonly dest = resolved<string | null>('dest');

  readonly agreement = loadable(() => this.$serviceAlert.getAgreementText());
  /**
   * Recomputed when the terms arrive, which enables the agree button. Declining is possible from
   * the start.
   */
  readonly buttons = computed((): FooterItem[] => [
    { label: this.text('StepAgreement.NotAgree.Label'), click: 'decline()', icon: 'error' },
    {
      label: this.text('StepAgreement.Agree.Label'),
      click: 'accept()',
      icon: 'success',
      isDisabled: this.agreement.value() === undefined,
    },
  ]);
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  readonly isRefused = signal(false);
  readonly spoken = spoken;

  readonly accept = oneAtATime(async () => {
    // Hides the refusal of an earlier try while the new one runs.
    this.isRefused.set(false);
    // False means that the acceptance was refused. On success nothing more is done here.
    const isAccepted = await this.$footerButtonService.accept(this.id, this.action, this.dest);
    this.isRefused.set(!isAccepted);
    // The terms may be scrolled, and the refusal stands above them.
    if (!isAccepted) this.content().nativeElement.scrollTop = 0;
  });

  override onEnter(): void {
    super.onEnter();
    void this.agreement.load();
  }

  decline(): void {
    // Nothing is sent to the host, so the terms stay unaccepted.
    this.$footerButtonService.goBack();
  }
}
