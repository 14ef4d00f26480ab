import { Component, computed, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { ZqMTextInput } from '@core/directives/zqMTextInput';
import { NuvBar } from '@core/services/appBar';
import { resolved } from '@navigation/resolved';
import { BiometricController } from './BiometricController';

/** The member proves with the PAC that biometric sign-in may be switched on. */
@Component({
  selector: 'nuv-biometric-pac',
  templateUrl: '../html/pac.html',
  imports: [NuvBar, RichText, ZqMErrorMessage, ZqMStdBtn, ZqMTextInput],
})
export class BiometricPac {
  readonly biometric = inject(BiometricController);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  readonly save = computed(() => ({
    label: this._TextProperties.get('pac.btn.text'),
    isDisabled: !this.biometric.pac().value || this.biometric.savePac.running(),
    isRunning: this.biometric.savePac.running(),
  }));
}
