import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { pause } from '@common/pause';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { onViewLoaded } from '@common/viewLoaded';
import { BiometricsAuthentication } from '@core/services/biometricsAuthentication';
import { Dialogs } from '@core/services/dialogs';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { MemberSetting, ServiceBiometric } from '../services/serviceBiometric';

const RELOAD_DELAY_MS = 300;
/** The member sees the toggle turn back. */
const TURN_BACK_DELAY_MS = 100;

const WRONG_PAC = 430;
const THIRD_WRONG_PAC = 433;

const AGREEMENT = 'app.biometric.agreement';

/** Signing in by fingerprint or face, on or off for this device: what the agreement, the setting and the PAC screen share. */
@Component({ selector: 'nuv-biometric', templateUrl: '../html/biometric.html', imports: [NuvOutlet] })
export class BiometricController implements ScreenLifecycle {
  private readonly $serviceBiometric = inject(ServiceBiometric);
  private readonly BiometricsAuthentication = inject(BiometricsAuthentication);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly $localStorage = inject(LocalStorage);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly dialogs = inject(Dialogs);
  private readonly $state = inject(StateService);
  private readonly screen = inject(Screen);
  private readonly destroyRef = inject(DestroyRef);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  /** The host has named the member, who has not yet accepted the agreement on this device. */
  readonly isAgreementDue = signal(false);
  /** What the host last said or accepted; nothing until it has answered. */
  private readonly hostSetting = signal<boolean | undefined>(undefined);
  private readonly isAgreed = signal(false);
  readonly mayTurn = computed(() => this.isAgreed() && this.hostSetting() !== undefined);
  /** The toggle. It runs ahead of the host while the member is being asked. */
  readonly isOn = signal(false);
  readonly isPacWrong = signal(false);

  private nickname = '';

  constructor() {
    void this.loadSettings();
    onViewLoaded('biometricController - Biometric', 'BiometricLoginSettings', () => this.reloadSoon());
  }

  /** Whichever way leads here, the agreement comes first. The way back does not lead round it. */
  onEnterWithin(state: string): void {
    if (state !== AGREEMENT && !this.isAgreed()) this.openAgreement();
  }

  accept(): void {
    this.$localStorage.set(this.agreementKey(), true);
    this.isAgreed.set(true);
    void this.$state.go('app.biometric.setting').then(() => this.isAgreementDue.set(false));
  }

  decline(): void {
    this.NuvLaunchAdaptor.goToServerSettings();
  }

  /** The member has turned the toggle. */
  readonly turn = oneAtATime(async (on: boolean) => {
    if (on === this.isOn()) return;
    this.isOn.set(on);
    try {
      if ((await this.BiometricsAuthentication.checkTouchID()) !== 0)
        await Promise.all([this.ask('popup.error'), this.turnBack()]);
      else if (on) await this.confirmSwitchingOn();
      else await this.switchOff();
    } catch {
      await Promise.all([this.showDefaultError(), this.turnBack()]);
    }
  });

  readonly savePac = oneAtATime(async (pac: string) => {
    this.isPacWrong.set(false);
    const nobodyCameSince = signInTest();
    try {
      const deviceId = this.$utilService.getDeviceID();
      const { loginKey, encryptedPac1 } = await this.$serviceBiometric.addSetting({ pac, deviceId });
      this.hostSetting.set(true);
      if ((await this.BiometricsAuthentication.saveSecret(loginKey, encryptedPac1)) !== 0)
        throw new Error('The keychain did not take the PAC');
      this.isOn.set(true);
      this.$state.go('app.biometric.setting');
    } catch (error) {
      // Whoever has come meanwhile has typed no PAC.
      if (nobodyCameSince()) void this.explainRefusal(refusalOf(error).status);
    }
  });

  private readonly settings = loadable(async () => ({
    before: this.hostSetting(),
    settings: await this.$serviceBiometric.getSetting({ deviceId: this.$utilService.getDeviceID() }).catch(() => null),
  }));

  private async loadSettings(): Promise<void> {
    const loaded = await this.settings.load();
    if (!loaded) return;
    this.nuvTransition.transitionEnd();
    if (!loaded.settings) await this.showDefaultError();
    // An answer that was under way while the member switched is out of date.
    else if (this.hostSetting() === loaded.before) this.take(loaded.settings);
  }

  private take({ isBiometricLoginEnabled, nickname }: MemberSetting): void {
    this.hostSetting.set(isBiometricLoginEnabled);
    this.isOn.set(isBiometricLoginEnabled);
    if (!nickname) return;
    this.nickname = nickname;
    const isAccepted = this.$localStorage.get(this.agreementKey()) === 'true';
    this.isAgreed.set(isAccepted);
    this.isAgreementDue.set(!isAccepted);
    if (isAccepted) this.$state.go('app.biometric.setting');
    else this.openAgreement();
  }

  private openAgreement(): void {
    this.$state.go(AGREEMENT, {}, { location: 'replace' });
  }

  /** The shell shows these screens again, perhaps after the member has been on the host's pages. */
  private reloadSoon(): void {
    const timer = setTimeout(() => {
      void this.loadSettings();
      this.nuvTransition.transitionEnd();
    }, RELOAD_DELAY_MS);
    this.destroyRef.onDestroy(() => clearTimeout(timer));
  }

  /** The toggle stays on only once the host has accepted the PAC. */
  private async confirmSwitchingOn(): Promise<void> {
    if (await this.ask('popup.confirm', 'button.no', 'button.yes')) {
      this.isPacWrong.set(false);
      this.$state.go('app.biometric.pac');
    }
    await this.turnBack();
  }

  private async switchOff(): Promise<void> {
    const { loginKey } = await this.$serviceBiometric.deleteSetting({ deviceId: this.$utilService.getDeviceID() });
    // The device lets go of the PAC, whoever is signed in by now.
    if (loginKey) this.BiometricsAuthentication.deleteSecret(loginKey);
    this.hostSetting.set(false);
    await this.ask('popup.delete');
  }

  private async turnBack(): Promise<void> {
    await pause(TURN_BACK_DELAY_MS);
    this.isOn.set(this.hostSetting() ?? false);
  }

  private async explainRefusal(status: number | undefined): Promise<void> {
    if (status === WRONG_PAC) {
      this.isPacWrong.set(true);
    } else if (status === THIRD_WRONG_PAC) {
      const nobodyCameSince = signInTest();
      await this.ask('popup.pacError');
      if (!nobodyCameSince()) return;
      void this.$sdkLoginStatusService.logout(true);
      this.$state.go('app.home');
    } else {
      await this.showDefaultError();
    }
  }

  private async showDefaultError(): Promise<void> {
    await this.ask('popup.defaultError');
    this.NuvLaunchAdaptor.goToServerSettings();
  }

  /** Shows the pop-up of that name. Where it has two buttons, answers whether the member agrees. Who has left is not asked. */
  private async ask(popup: string, ...buttons: string[]): Promise<boolean> {
    if (!this.screen.isShown()) return false;
    const text = (key: string): string => this._TextProperties.get(`${popup}.${key}`);
    return this.dialogs.confirm(
      text('message'),
      text('title'),
      (buttons.length ? buttons : ['button']).map(text).join(','),
    );
  }

  /** One record for each member and credit union on the device. */
  private agreementKey(): string {
    return `${this.$utilService.generateHash(this.nickname)}_${NUV.AppConfig.Brand}`;
  }
}
