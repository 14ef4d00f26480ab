import { Injectable, inject } from '@angular/core';
import { atMost } from '@common/atMost';
import { showBusy } from '@common/busy';
import { nuvEvents } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { isAndroid } from '@common/platform';
import { signInTest } from '@common/signInPeriod';
import { Navigation } from '@navigation/navigation';
import { firstValueFrom } from 'rxjs';
import { LaunchItem } from '../launchItem';
import { BiometricSignIn } from './biometricSignIn';
import { Dialogs } from './dialogs';
import { HostSignIn } from './hostSignIn';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { refusalOf } from './refusal';
import { SignInState } from './signInState';
import { UnseenOutcomes } from './unseenOutcomes';
import { Webvjump } from './webvjump';

const OTHER_LOGIN: LaunchItem = {
  feature: 'OtherLogin',
  serverPath: '/OnlineBanking/Logon/?selectOtherLogin',
  featurePathType: 2,
  path: '',
};
/** The shell drops the session's cookie, which the host needs to end it: so the host goes first, but not for long. */
const HOST_SIGN_OUT_MS = 3000;

/** Whether the member is signed in at the host, and the ways in and out. */
@Injectable({ providedIn: 'root' })
export class SdkLoginStatusService {
  private readonly state = inject(SignInState);
  private readonly navigation = inject(Navigation);
  private readonly $webvjump = inject(Webvjump);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly hostSignIn = inject(HostSignIn);
  private readonly biometricSignIn = inject(BiometricSignIn);
  private readonly dialogs = inject(Dialogs);
  private readonly unseenOutcomes = inject(UnseenOutcomes);

  private launchRuns = false;

  private readonly askToSignOut = oneAtATime(async () => {
    const texts = await this.PropertiesLoaderService.getPropertiesAtOnce('features/home/data/home-text', {
      feature: 'HomePage',
    }).catch(() => undefined);
    if (!texts) return;
    const isSure = await this.dialogs.confirm(
      texts.get('Dialog.ConfirmLogout.V13'),
      texts.get('Dialog.TitleLabel'),
      texts.get('Dialog.LogoutLabels.V13'),
    );
    if (isSure) await this.leave();
  });

  isLoggedIn(): boolean {
    return this.state.isLoggedIn();
  }

  /** Somebody is about to be signed in, or not after all. The screens are built anew once that is known. */
  isSigningIn(): boolean {
    return this.state.isAnnounced();
  }

  /** Whether the host knows the member at this moment: to be asked by whatever loosens a protection. Fails without an answer. */
  isConfirmed(): Promise<boolean> {
    return this.state.isConfirmed();
  }

  isKvrtUser(): boolean {
    return this.state.isSmallBusiness();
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
      if (this.state.holdsSession()) await atMost(HOST_SIGN_OUT_MS, this.state.endSession());
      else if (refusalOf(error).status === 401) this.biometricSignIn.renewPacAtNextSignIn();
      throw { authenticated: false };
    }
  }

  /** With a fingerprint or the face where that is set up, else on the host's sign-in page. */
  async biometricLogin(item?: LaunchItem): Promise<void> {
    if (isAndroid() || !this.biometricSignIn.mayBeAttempted()) this.hostSignIn.show(item);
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
    if (withoutAsking.length) await this.signOut();
    else if (this.dialogs.areNative()) await this.askToSignOut();
    else await this.leave();
  }

  /** Signs out without asking and without leaving the screen: for one that says why the member is signed out. */
  async logoutInPlace(): Promise<void> {
    const uncover = showBusy();
    const atHost = this.state.endSession();
    const nobodyCameSince = signInTest();
    await atMost(HOST_SIGN_OUT_MS, atHost);
    if (nobodyCameSince()) this.$webvjump.executeLogout();
    uncover();
  }

  /** True while a launch's sign-in test or a biometric sign-in runs. */
  getBioLoginRunning(): boolean {
    return this.launchRuns;
  }

  setBioLoginRunning(running: boolean): void {
    this.launchRuns = running;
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
      if ([401, 500].includes(refusalOf(error).status)) this.biometricSignIn.renewPacAtNextSignIn();
      this.hostSignIn.show(item);
    }
  }

  /** The member wants it. */
  private leave(): Promise<void> {
    this.unseenOutcomes.forget();
    return this.signOut();
  }

  private async signOut(): Promise<void> {
    // The shell shows home afterwards. Until then the screen on view would be built anew, only to be refused.
    if (this.navigation.currentState() !== 'app.home') void this.navigation.openAnew('app.home');
    await this.logoutInPlace();
  }
}
