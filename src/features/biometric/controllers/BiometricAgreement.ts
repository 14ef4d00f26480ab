/*
 * Fetches the agreement from the host as soon as the screen is constructed and offers two answers
 * in the footer, of which accepting is locked until the agreement has come. What the answers do
 * lies in the injected BiometricController, which keeps the acceptance and moves on to the
 * setting.
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { resolved } from '@navigation/resolved';
import { BiometricController } from './BiometricController';

/** What the member has to accept before signing in by fingerprint or face. */
@Component({
  selector: 'nuv-biometric-agreement',
  templateUrl: '../html/agreement.html',
  imports: [NuvBar, NuvListState, NuvTryAgain, RichText, ZqMFooterButtonBar],
})
export class BiometricAgreement {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  readonly biometric = inject(BiometricController);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  readonly agreement = loadable(async () => {
    const texts = await this.PropertiesLoaderService.getHostProperties(this._TextProperties, 'BiometricLogin');
    return texts.getText('BiometricLoginAgreement.Text');
  });

  /**
   * Computed again when the agreement's value changes. The test is for undefined and not for
   * emptiness: an agreement that came as '' can be accepted, one that failed to load cannot.
   */
  readonly answers = computed<FooterItem[]>(() => [
    { label: this._TextProperties.get('agreement.button.no'), icon: 'close', click: 'decline()' },
    {
      label: this._TextProperties.get('agreement.button.yes'),
      icon: 'check',
      click: 'accept()',
      isDisabled: this.agreement.value() === undefined,
    },
  ]);

  constructor() {
    // A constructor cannot wait, so the screen may render before the text is there.
    void this.agreement.load();
  }
}
