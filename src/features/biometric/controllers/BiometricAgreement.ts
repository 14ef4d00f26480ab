import { Component, computed, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { NuvBar } from '@core/services/appBar';
import { resolved } from '@navigation/resolved';
import { BiometricController } from './BiometricController';

/** What the member has to accept before signing in by fingerprint or face. */
@Component({
  selector: 'nuv-biometric-agreement',
  templateUrl: '../html/agreement.html',
  imports: [NuvBar, RichText, ZqMFooterButtonBar],
})
export class BiometricAgreement {
  readonly biometric = inject(BiometricController);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  readonly answers = computed<FooterItem[]>(() => [
    { label: this._TextProperties.get('agreement.button.no'), icon: 'close', click: 'decline()' },
    { label: this._TextProperties.get('agreement.button.yes'), icon: 'check', click: 'accept()' },
  ]);
}
