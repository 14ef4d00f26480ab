import { Injectable, Injector, afterNextRender, inject, signal } from '@angular/core';
import { nuvEvents } from '@common/nuvEvents';
import { anything, record } from '@common/shape';
import { signInTest, startNewSignInPeriod } from '@common/signInPeriod';
import { distinctUntilChanged } from 'rxjs';
import { BiometricSignIn } from './biometricSignIn';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';
import { SdkAdapter } from './sdkAdapter';
import { ZQSDK, authenticationState } from './zqsdk';

const NO_SESSION = 401;

const profileType = record({ kvrtuser: anything });

/** Follows what the SDK and the shell say of the member's sign-in, and tells the app. Screens ask `SdkLoginStatusService`. */
@Injectable({ providedIn: 'root' })
export class SignInState {
  private readonly injector = inject(Injector);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly biometricSignIn = inject(BiometricSignIn);

  /** What the SDK said last. */
  private reported?: boolean;
  /** What the app has been told. */
  private readonly authenticated = signal(false);
  /** The app has ended the sign-in. Host and shell hear of it later, or never. */
  private readonly hasEndedHere = signal(pendingSignOut.isMarked());
  private readonly shellCalls = signal(0);
  private readonly smallBusiness = signal(false);

  readonly isSmallBusiness = this.smallBusiness.asReadonly();

  constructor() {
    authenticationState(inject(ZQSDK))
      .pipe(distinctUntilChanged())
      .subscribe({ next: (signedIn) => this.follow(signedIn), error: () => this.signedOut() });
    if (pendingSignOut.isMarked()) void this.endSession();
  }

  isLoggedIn(): boolean {
    return !this.hasEndedHere() && this.holdsSession();
  }

  /** The shell knows it best where it can tell. */
  holdsSession(): boolean {
    this.shellCalls();
    const reported = this.authenticated();
    const bridge = window.AppConfig;
    return bridge?.getIsAuthenticated ? bridge.getIsAuthenticated() === 'true' : reported;
  }

  /** The bridge changes its answer without notice, so what is on view asks it again whenever the shell calls. */
  shellHasCalled(): void {
    this.shellCalls.update((calls) => calls + 1);
  }

  /**
   * The shell has let a member in. Where one was signed in already, the host had ended that session unnoticed:
   * whoever comes now may be somebody else, and finds nothing of the member before.
   */
  shellSignedIn(): void {
    pendingSignOut.clear();
    if (this.authenticated()) this.changeMember();
    else if (this.reported) void this.signedIn();
    // The SDK is about to report it; a bridge says so already.
    else this.hasEndedHere.set(false);
  }

  /** What belongs to the member leaves the device at once. Settles when the host has answered, or failed to. */
  async endSession(): Promise<void> {
    pendingSignOut.mark();
    const answer = this.$sdkAdapter.callSDKPost('logout');
    if (this.authenticated() || this.isLoggedIn()) this.endHere();
    else this.hasEndedHere.set(true);
    const nobodyCameSince = signInTest();
    const isOver = await answer.then(
      () => true,
      (refusal) => refusalOf(refusal).status === NO_SESSION,
    );
    if (!isOver || !nobodyCameSince()) return;
    pendingSignOut.clear();
    nuvEvents.broadcast('NUV:logoutConfirmed');
  }

  private follow(signedIn: boolean): void {
    const isNews = this.reported === undefined || this.authenticated();
    this.reported = signedIn;
    // A session that the member has left is none, although the host still holds it.
    if (signedIn && !pendingSignOut.isMarked()) void this.signedIn();
    else if (isNews) this.signedOut();
  }

  private changeMember(): void {
    this.endHere();
    const nothingSince = signInTest();
    const letIn = (): void => {
      if (nothingSince() && this.reported && !pendingSignOut.isMarked()) void this.signedIn();
    };
    // What was on view for the member before is gone by then.
    afterNextRender(letIn, { injector: this.injector });
  }

  private async signedIn(): Promise<void> {
    startNewSignInPeriod();
    this.hasEndedHere.set(false);
    this.authenticated.set(true);
    nuvEvents.broadcast('NUV:loginBegun');
    const stillSameSignIn = signInTest();
    const isSmallBusiness = await this.readIsSmallBusiness();
    if (!stillSameSignIn()) return;
    this.smallBusiness.set(isSmallBusiness);
    nuvEvents.broadcast('NUV:login');
    await this.biometricSignIn.upkeep();
  }

  private async readIsSmallBusiness(): Promise<boolean> {
    try {
      return profileType(await this.$sdkAdapter.callSDKGet('profileType')).kvrtuser === true;
    } catch {
      // The sign-in holds all the same.
      return false;
    }
  }

  private endHere(): void {
    this.hasEndedHere.set(true);
    this.signedOut(true);
  }

  /** The first report of a signed-out member ends nothing. */
  private signedOut(endsSignIn = this.authenticated()): void {
    if (endsSignIn) startNewSignInPeriod();
    this.authenticated.set(false);
    this.smallBusiness.set(false);
    nuvEvents.broadcast('NUV:logout');
  }
}
