import { Injectable, Injector, afterNextRender, inject, signal } from '@angular/core';
import { showBusy } from '@common/busy';
import { nuvEvents } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { signInTest, startNewSignInPeriod } from '@common/signInPeriod';
import { NUV } from '@nuv';
import { distinctUntilChanged, firstValueFrom } from 'rxjs';
import { LaunchItem } from '../launchItem';
import { BiometricSignIn } from './biometricSignIn';
import { Dialogs } from './dialogs';
import { HostSignIn } from './hostSignIn';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { SdkAdapter, statusOf } from './sdkAdapter';
import { Webvjump } from './webvjump';
import { ZQSDK } from './zqsdk';

const OTHER_LOGIN: LaunchItem = {
  feature: 'OtherLogin',
  serverPath: '/OnlineBanking/Logon/?selectOtherLogin',
  featurePathType: 2,
  path: '',
};
const YES = 2;

/** Whether the member is signed in at the host, and the ways in and out. */
@Injectable({ providedIn: 'root' })
export class SdkLoginStatusService {
  private readonly injector = inject(Injector);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $webvjump = inject(Webvjump);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly hostSignIn = inject(HostSignIn);
  private readonly biometricSignIn = inject(BiometricSignIn);
  private readonly dialogs = inject(Dialogs);

  private readonly authenticated = signal(false);
  /** What the SDK said last. */
  private reported?: boolean;
  private readonly smallBusiness = signal(false);
  private launchRuns = false;

  private readonly askToSignOut = oneAtATime(async () => {
    const texts = await this.PropertiesLoaderService.getPropertiesAtOnce('features/home/data/home-text', {
      feature: 'HomePage',
    }).catch(() => undefined);
    if (!texts) return;
    const answer = await this.dialogs.confirm(
      texts.get('Dialog.ConfirmLogout.V13'),
      texts.get('Dialog.TitleLabel'),
      texts.get('Dialog.LogoutLabels.V13'),
    );
    if (answer === YES) await this.signOut();
  });

  constructor() {
    inject(ZQSDK)
      .api.authentication.getAuthenticationState()
      .pipe(distinctUntilChanged())
      .subscribe({
        next: (signedIn) => {
          const isNews = this.reported === undefined || this.authenticated();
          this.reported = signedIn;
          if (signedIn) void this.signedIn();
          else if (isNews) this.signedOut();
        },
        error: () => this.signedOut(),
      });
  }

  /** The shell knows it best where it can tell. */
  isLoggedIn(): boolean {
    const reported = this.authenticated();
    const bridge = window.AppConfig;
    return bridge?.getIsAuthenticated ? bridge.getIsAuthenticated() === 'true' : reported;
  }

  isKvrtUser(): boolean {
    return this.smallBusiness();
  }

  /**
   * The shell has let a member in. Where one was signed in already, the host had ended that session unnoticed:
   * whoever comes now may be somebody else, and finds nothing of the member before.
   */
  shellSignedIn(): void {
    // Otherwise the SDK reports the change.
    if (!this.reported) return;
    if (!this.authenticated()) {
      void this.signedIn();
      return;
    }
    this.signedOut();
    // What was on view for the member before is gone by then.
    afterNextRender(() => void this.signedIn(), { injector: this.injector });
  }

  /** Ends the session at the host, then in the shell. What belongs to the member leaves the device even if the host does not answer. */
  async endSession(inShell?: () => void): Promise<void> {
    await this.$sdkAdapter.callSDKPost('logout').catch(() => undefined);
    inShell?.();
    if (this.authenticated()) this.signedOut();
  }

  /** Settles once the member is signed in, however long that takes. */
  async waitForLogin(): Promise<true> {
    if (!this.isLoggedIn()) await firstValueFrom(nuvEvents.on('NUV:login'));
    return true;
  }

  /** Settles when the item may be shown; fails when the member must sign in at the host first. */
  async checkAuthorization(item: LaunchItem): Promise<unknown> {
    if (!item.authenticate || this.isLoggedIn()) return true;
    try {
      return await this.biometricSignIn.signIn('');
    } catch (error) {
      // The host has signed the member in, yet the device could not keep the new key: the two must not drift apart.
      if (this.isLoggedIn()) await this.$sdkAdapter.callSDKPost('logout');
      else if (statusOf(error) === 401) this.biometricSignIn.renewPacAtNextSignIn();
      throw { authenticated: false };
    }
  }

  /** With a fingerprint or the face where that is set up, else on the host's sign-in page. */
  async biometricLogin(item?: LaunchItem): Promise<void> {
    if (NUV.Device.platform === 'Android' || !this.biometricSignIn.mayBeAttempted()) this.hostSignIn.show(item);
    else await this.attemptBiometricLogin(item);
  }

  login(item?: LaunchItem): Promise<void> {
    return this.biometricLogin(item);
  }

  /** Signs in as another member, on the host's page, and shows home. */
  async otherLogin(): Promise<void> {
    this.$webvjump.changeToServer({ ...OTHER_LOGIN });
    await this.waitForLogin();
    this.$webvjump.changeToHome({});
  }

  /** Called without an argument it asks the member first, where the device can ask. */
  async logout(...withoutAsking: [unknown?]): Promise<void> {
    if (withoutAsking.length || !this.dialogs.areNative()) await this.signOut();
    else await this.askToSignOut();
  }

  /** True while a launch's sign-in test or a biometric sign-in runs. */
  getBioLoginRunning(): boolean {
    return this.launchRuns;
  }

  setBioLoginRunning(running: boolean): void {
    this.launchRuns = running;
  }

  private async signedIn(): Promise<void> {
    startNewSignInPeriod();
    this.authenticated.set(true);
    const stillSameSignIn = signInTest();
    const profile = await this.$sdkAdapter.callSDKGet<{ kvrtuser?: boolean }>('profileType').catch(() => undefined);
    if (!stillSameSignIn()) return;
    if (profile?.kvrtuser === true) this.smallBusiness.set(true);
    nuvEvents.broadcast('NUV:login');
    await this.biometricSignIn.upkeep();
  }

  private signedOut(): void {
    // The first report of a signed-out member ends nothing.
    if (this.authenticated()) startNewSignInPeriod();
    this.authenticated.set(false);
    this.smallBusiness.set(false);
    nuvEvents.broadcast('NUV:logout');
  }

  private async attemptBiometricLogin(item?: LaunchItem): Promise<void> {
    if (this.launchRuns) return;
    this.launchRuns = true;
    try {
      await this.biometricSignIn.signIn(item?.loginKey ?? '');
      this.launchRuns = false;
      this.$webvjump.loginComplete(Object.assign(item ?? { feature: 'currentView' }, { biometricLogin: true }));
    } catch (error) {
      this.launchRuns = false;
      if ([401, 500].includes(statusOf(error) ?? 0)) this.biometricSignIn.renewPacAtNextSignIn();
      this.hostSignIn.show(item);
    }
  }

  private async signOut(): Promise<void> {
    const uncover = showBusy();
    await this.endSession(() => this.$webvjump.executeLogout());
    uncover();
  }
}
