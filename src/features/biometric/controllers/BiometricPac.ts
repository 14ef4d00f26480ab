import { Component, computed, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { TextInput, ZqMTextInput } from '@core/directives/zqMTextInput';
import { resolved } from '@navigation/resolved';
import { BiometricController } from './BiometricController';

const NO_PAC: TextInput = { type: 'password', name: 'pac', value: '' };

/** The member proves with the PAC that biometric sign-in may be switched on. */
@Component({
  selector: 'nuv-biometric-pac',
  templateUrl: '../html/pac.html',
  imports: [NuvBar, RichText, ZqMErrorMessage, ZqMStdBtn, ZqMTextInput],
})
export class BiometricPac {
  readonly biometric = inject(BiometricController);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  /** It goes with the screen, so that whoever holds the phone next finds an empty field. */
  readonly pac = signal(NO_PAC);

  readonly button = computed(() => ({
    label: this._TextProperties.get('pac.btn.text'),
    isDisabled: !this.pac().value || this.biometric.savePac.running(),
    isRunning: this.biometric.savePac.running(),
  }));

  save(): void {
    const { value } = this.pac();
    this.pac.set(NO_PAC);
    void this.biometric.savePac(value);
  }
}
