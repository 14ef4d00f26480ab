import { Injectable, Injector, afterNextRender, inject, signal } from '@angular/core';
import { nuvEvents, whileAlive } from '@common/nuvEvents';
import { onResume } from '@common/onResume';
import { anything, boolean, record } from '@common/shape';
import { endSignIn, signInTest, startNewSignInPeriod } from '@common/signInPeriod';
import { BiometricSignIn } from './biometricSignIn';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';
import { SdkAdapter } from './sdkAdapter';
import { ZQSDK } from './zqsdk';

const NO_SESSION = 401;
/** A status request may fail without a word. After the last of these waits, a sign-in that nobody has confirmed is none. */
const ASK_AGAIN_AFTER_MS = [2000, 5000, 10_000, 20_000];
/** The shell may report a sign-in that much later than SDK or bridge have told of it. */
const REPORT_DELAY_MS = 5000;

const profileType = record({ kvrtuser: anything });
const loginStatus = record({ authenticated: boolean });

/**
 * - `unknown`: since the start of the app nobody has said anything.
 * - `announced`: the shell has let somebody in, and neither SDK nor bridge confirms it yet.
 */
type Stage = 'unknown' | 'out' | 'announced' | 'in';

/**
 * Who is signed in, by the word of parties that may disagree, be late or stay silent: the SDK with its stream, the
 * shell with its calls, and the shell's bridge, which answers when asked. Whoever first says that a sign-in has ended
 * or changed is believed at once, and everything of the member before goes.
 *
 * | word                             | nobody is in                                    | a member is in                          |
 * |----------------------------------|-------------------------------------------------|-----------------------------------------|
 * | the SDK says yes                 | a sign-in begins, unless a sign-out pends       |                                         |
 * | the SDK says no                  |                                                 | it ends (1)                             |
 * | the SDK's stream fails           | the SDK is asked again                          | it ends (2), and the SDK is asked again |
 * | the shell lets somebody in       | a sign-in begins once SDK or bridge say yes (3) | it ends, and the next one begins so (4) |
 * | the shell or the app signs out   |                                                 | it ends                                 |
 * | the bridge says yes              | a sign-in begins, unless one has ended (5)      |                                         |
 * | the bridge turns to no           |                                                 | it ends                                 |
 * | the host refuses a call with 401 |                                                 | SDK and host are asked again            |
 * | the app comes back to the front, |                                                 | the host is asked                       |
 * | or into view after a native view |                                                 |                                         |
 * | the host, when asked, says yes   | as when the SDK says so                         |                                         |
 * | the host, when asked, says no    |                                                 | it ends                                 |
 *
 * 1. Unless the bridge says yes, the SDK never has, and no call was refused: its first word may precede the host's.
 * 2. Unless the bridge says yes.
 * 3. What was shown of somebody else goes at once. Where neither says yes in the end, nobody has signed in.
 * 4. Unless SDK or bridge have told of the sign-in a few seconds ago, and the shell has not yet: then it is the same one.
 *    Not so where a page of the host was opened since, on which somebody else may have signed in.
 * 5. The bridge may be late to hear of the end. Of the next sign-in the shell tells by itself.
 *
 * A stream that has ended may stay so for whoever listens anew, or fall silent. Then the host is asked too.
 *
 * Screens ask `SdkLoginStatusService`.
 */
@Injectable({ providedIn: 'root' })
export class SignInState {
  private readonly injector = inject(Injector);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly biometricSignIn = inject(BiometricSignIn);
  private readonly authentication = inject(ZQSDK).api.authentication;

  private readonly stage = signal<Stage>(pendingSignOut.isMarked() ? 'out' : 'unknown');
  private sdkSaid?: boolean;
  private bridgeSaid?: boolean;
  /** When the sign-in began whose report by the shell is still to come. */
  private unreportedSince = 0;
  private hasOneEnded = pendingSignOut.isMarked();
  /** By a page of the host or another native view, until the shell shows the app again. */
  private isCovered = false;
  /** The host has refused one of the member's calls. */
  private isDoubted = false;
  private isStreamOpen = false;
  private nextQuestion?: ReturnType<typeof setTimeout>;

  private readonly shellCalls = signal(0);
  private readonly smallBusiness = signal(false);
  readonly isSmallBusiness = this.smallBusiness.asReadonly();

  constructor() {
    whileAlive('NUV:callRefused', () => this.callRefused());
    whileAlive('NUV:nativeViewAsked', () => {
      this.unreportedSince = 0;
      this.isCovered = true;
    });
    onResume(() => this.resumed());
    // Caught on its way down, since some shells tell the document alone.
    window.addEventListener('online', () => this.backOnline(), { capture: true });
    if (pendingSignOut.isMarked()) void this.endSession();
    this.shellHasCalled();
    this.listen();
    this.askAgainLater();
  }

  isLoggedIn(): boolean {
    this.shellCalls();
    return this.stage() === 'in' && bridgeSays() !== false;
  }

  /** The shell has let somebody in, and nobody has confirmed it yet. */
  isAnnounced(): boolean {
    return this.stage() === 'announced';
  }

  /** Whether the host may hold a session, be it one that the app counts as ended. */
  holdsSession(): boolean {
    return bridgeSays() ?? this.sdkSaid === true;
  }

  /** The bridge changes its answer without notice. So the app, and what is on view, asks it again whenever the shell calls. */
  shellHasCalled(): void {
    this.shellCalls.update((calls) => calls + 1);
    const before = this.bridgeSaid;
    this.bridgeSaid = bridgeSays();
    const stage = this.stage();
    if (this.bridgeSaid && (stage === 'announced' || (stage !== 'in' && !this.hasOneEnded))) void this.begin();
    if (this.bridgeSaid === false && before && stage === 'in') this.end();
  }

  /** The shell shows the app again, perhaps after a page of the host on which the session has run out. */
  viewLoaded(): void {
    if (!this.isCovered) return this.shellHasCalled();
    this.isCovered = false;
    this.resumed();
  }

  /** Whoever comes may be somebody else than the member before, whose session the host may have ended unnoticed. */
  shellSignedIn(): void {
    pendingSignOut.clear();
    if (this.stage() !== 'in') return this.letIn();
    const isSameSignIn = Date.now() - this.unreportedSince < REPORT_DELAY_MS;
    this.unreportedSince = 0;
    if (isSameSignIn) return;
    this.end();
    const nothingSince = signInTest();
    // What was on view for the member before is gone by then.
    afterNextRender(() => nothingSince() && this.letIn(), { injector: this.injector });
  }

  /**
   * Whether the host knows the member at this moment. Whatever loosens a protection asks it first, since the app may take
   * a session for alive that has timed out. Fails without an answer, and where somebody has signed in since.
   */
  async isConfirmed(): Promise<boolean> {
    const nothingSince = signInTest();
    const isKnown = await this.hostKnowsMember();
    if (pendingSignOut.isMarked()) return false;
    if (!nothingSince()) {
      // Whoever takes "nobody" for an answer offers to sign in, and that would prove nothing.
      if (this.stage() !== 'out') throw new Error('Somebody has signed in since');
      return false;
    }
    this.isDoubted ||= !isKnown;
    this.sdkSays(isKnown);
    return isKnown;
  }

  /** What belongs to the member leaves the device at once. Settles when the host has answered, or failed to. */
  async endSession(): Promise<void> {
    pendingSignOut.mark();
    this.hasOneEnded = true;
    const answer = this.$sdkAdapter.repeatable.callSDKPost('logout');
    if (this.stage() !== 'out') this.end();
    const nobodyCameSince = signInTest();
    const isOver = await answer.then(
      () => true,
      (refusal) => refusalOf(refusal).status === NO_SESSION,
    );
    if (!isOver || !nobodyCameSince()) return;
    pendingSignOut.clear();
    nuvEvents.broadcast('NUV:logoutConfirmed');
  }

  private sdkSays(signedIn: boolean): void {
    const before = this.sdkSaid;
    this.sdkSaid = signedIn;
    const stage = this.stage();
    if (signedIn) {
      // A session that the member has left is none, although the host still holds it.
      if (!before && stage !== 'in' && !pendingSignOut.isMarked()) void this.begin();
    } else if (stage === 'unknown') {
      this.tellSignedOut();
    } else if (stage === 'in' && (before || this.isDoubted || !bridgeSays())) {
      this.end();
    }
  }

  private streamFailed(hasSpoken: boolean): void {
    this.isStreamOpen = false;
    if (!bridgeSays()) {
      if (this.stage() === 'unknown') this.tellSignedOut();
      if (hasSpoken) {
        this.sdkSaid = undefined;
        if (this.stage() === 'in') this.end();
      }
    }
    if (!this.nextQuestion) this.askAgainLater();
  }

  private callRefused(): void {
    if (this.stage() !== 'in') return;
    this.isDoubted = true;
    this.ask();
  }

  private resumed(): void {
    this.shellHasCalled();
    if (this.stage() === 'in') this.askHost();
  }

  private backOnline(): void {
    if (pendingSignOut.isMarked()) void this.endSession();
    else if (!this.isSettled()) this.ask();
  }

  private listen(): void {
    this.isStreamOpen = true;
    let hasSpoken = false;
    this.authentication.getAuthenticationState().subscribe(
      (signedIn) => {
        hasSpoken = true;
        this.sdkSays(signedIn);
      },
      () => this.streamFailed(hasSpoken),
      () => (this.isStreamOpen = false),
    );
  }

  private ask(): void {
    // A silent SDK would leave a member whose session has ended with screens that cannot load.
    if (!this.isStreamOpen || this.isDoubted) this.askHost();
    if (!this.isStreamOpen) this.listen();
    this.authentication.refreshAuthStatus();
  }

  private askHost(): void {
    // Without an answer nothing has changed.
    this.isConfirmed().catch(() => undefined);
  }

  private async hostKnowsMember(): Promise<boolean> {
    try {
      return loginStatus(await this.$sdkAdapter.callSDKGet('loginStatus')).authenticated;
    } catch (failure) {
      if (refusalOf(failure).status === NO_SESSION) return false;
      throw failure;
    }
  }

  private askAgainLater([wait, ...waits] = ASK_AGAIN_AFTER_MS): void {
    clearTimeout(this.nextQuestion);
    this.nextQuestion = setTimeout(() => {
      this.nextQuestion = undefined;
      if (this.isSettled()) return;
      if (waits.length) {
        this.ask();
        this.askAgainLater(waits);
      } else if (this.stage() === 'announced') {
        this.end();
      }
    }, wait);
  }

  /** The SDK can be heard, and has said what the app goes by. */
  private isSettled(): boolean {
    const agrees = this.stage() === 'in' ? this.sdkSaid === true : this.stage() === 'out' && this.sdkSaid === false;
    return this.isStreamOpen && agrees;
  }

  private letIn(): void {
    if (this.sdkSaid || bridgeSays()) {
      void this.begin();
      this.unreportedSince = 0;
      return;
    }
    this.startPeriod('announced');
    if (!this.isStreamOpen) this.ask();
  }

  private async begin(): Promise<void> {
    this.unreportedSince = this.stage() === 'announced' ? 0 : Date.now();
    this.startPeriod('in');
    const stillSameSignIn = signInTest();
    const isSmallBusiness = await this.readIsSmallBusiness();
    if (!stillSameSignIn()) return;
    this.smallBusiness.set(isSmallBusiness);
    nuvEvents.broadcast('NUV:login');
    await this.biometricSignIn.upkeep();
  }

  private startPeriod(stage: 'announced' | 'in'): void {
    startNewSignInPeriod();
    this.isDoubted = false;
    this.stage.set(stage);
    nuvEvents.broadcast('NUV:loginBegun');
    this.askAgainLater();
  }

  private async readIsSmallBusiness(): Promise<boolean> {
    try {
      return profileType(await this.$sdkAdapter.callSDKGet('profileType')).kvrtuser === true;
    } catch {
      // The sign-in holds all the same.
      return false;
    }
  }

  private end(): void {
    this.hasOneEnded = true;
    this.stage.set('out');
    this.smallBusiness.set(false);
    endSignIn();
  }

  /** At the start of the app: nobody was in. */
  private tellSignedOut(): void {
    this.stage.set('out');
    nuvEvents.broadcast('NUV:logout');
  }
}

/** Nothing where the shell's bridge cannot tell. */
function bridgeSays(): boolean | undefined {
  const answer = window.AppConfig?.getIsAuthenticated?.();
  return answer === undefined ? undefined : answer === 'true';
}
