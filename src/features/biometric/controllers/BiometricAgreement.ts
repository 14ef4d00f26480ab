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

const AGREEMENT = 'BiometricLoginAgreement.Text';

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

  /** Only the host has it. So it may be missing among the texts, and is asked for again. */
  readonly agreement = loadable(async () => this._TextProperties.getText(AGREEMENT) || (await this.fromHost()));

  readonly answers = computed<FooterItem[]>(() => [
    { label: this._TextProperties.get('agreement.button.no'), icon: 'close', click: 'decline()' },
    {
      label: this._TextProperties.get('agreement.button.yes'),
      icon: 'check',
      click: 'accept()',
      isDisabled: !this.agreement.value(),
    },
  ]);

  constructor() {
    void this.agreement.load();
  }

  private async fromHost(): Promise<string> {
    const texts = await this.PropertiesLoaderService.getProperties('', { feature: 'BiometricLogin' });
    const agreement = texts.getText(AGREEMENT);
    if (!agreement) throw new Error('The host gives no agreement');
    return agreement;
  }
}
