import { Component, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { NuvBar } from '@core/services/appBar';
import { resolved } from '@navigation/resolved';
import { FooterButtonService } from '../services/footerButtonService';
import { AlertsScreen } from './AlertsScreen';

/** The terms that a member accepts once, before the first alert or contact. */
@Component({
  selector: 'nuv-alerts-agreement',
  templateUrl: '../html/alerts-agreement.html',
  imports: [NuvBar, RichText, ZqMErrorMessage, ZqMFooterButtonBar],
})
export class AlertsAgreementController extends AlertsScreen {
  private readonly $footerButtonService = inject(FooterButtonService);
  private readonly id = resolved<string | null>('id');
  private readonly action = resolved<string | null>('action');
  private readonly dest = resolved<string | null>('dest');

  readonly agreement = loadable(() => this.$serviceAlert.getAgreementText());
  readonly buttons: readonly FooterItem[] = [
    { label: this.text('StepAgreement.NotAgree.Label'), click: 'decline()', icon: 'error' },
    { label: this.text('StepAgreement.Agree.Label'), click: 'accept()', icon: 'success' },
  ];

  override onEnter(): void {
    super.onEnter();
    void this.agreement.load();
  }

  decline(): void {
    this.$footerButtonService.goBack();
  }

  accept(): Promise<void> {
    return this.$footerButtonService.accept(this.id, this.action, this.dest);
  }
}
