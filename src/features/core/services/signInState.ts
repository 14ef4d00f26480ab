import { Injectable, Injector, afterNextRender, inject, signal } from '@angular/core';
import { nuvEvents, whileAlive } from '@common/nuvEvents';
import { onBackOnline, onResume } from '@common/onResume';
import { anything, boolean, record } from '@common/shape';
import { endSignIn, signInTest, startNewSignInPeriod } from '@common/signInPeriod';
import { BiometricSignIn } from './biometricSignIn';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';
import { SdkAdapter } from './sdkAdapter';
import { ZQSDK } from './zqsdk';

const NO_SESSION = 401;
/** No answer, or only that of a gateway. */
const UNANSWERED = [0, 502, 503, 504];
const FAULT = 500;
/** A status request may fail without a word. After the last of these waits, a sign-in that nobody has confirmed is none. */
const ASK_AGAIN_AFTER_MS = [2000, 5000, 10_000, 20_000];
const FIRST_WAIT_MS = 5000;
const LONGEST_WAIT_MS = 60_000;
/** No session ends by itself so soon after a word that it lives. */
const LIVES_ON_MS = 60_000;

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
 * | the shell lets somebody in       | a sign-in begins once SDK or bridge say yes (3) | nothing, or the next one begins (4)     |
 * | the shell or the app signs out   |                                                 | it ends                                 |
 * | the bridge turns to yes          | a sign-in begins, unless one has ended (5)      | all is built anew                       |
 * | the bridge turns to no           |                                                 | it ends                                 |
 * | the host refuses a call with 401 |                                                 | SDK and host are asked again            |
 * | the app comes back into view     |                                                 | the host is asked until it has answered |
 * | the host, when asked, says yes   | as when the SDK says so                         |                                         |
 * | the host, when asked, says no    |                                                 | it ends                                 |
 *
 * 1. Unless the bridge says yes, the SDK never has, and no call was refused: its first word may precede the host's.
 * 2. Unless the bridge says yes.
 * 3. What was shown of somebody else goes at once. Where neither says yes in the end, nobody has signed in.
 * 4. Within a minute of the last word that the session lives it is still the same one, however often it is reported, unless
 *    a page of the host or another native view was opened since. Later it may be anybody's.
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
  /** Until then whoever is said to be signed in is the member of this sign-in. */
  private isSameUntil = 0;
  private hasOneEnded = pendingSignOut.isMarked();
  /** By a page of the host or another native view, until the shell shows the app again. */
  private isCovered = false;
  /** The host has refused one of the member's calls. */
  private isDoubted = false;
  private isStreamOpen = false;
  private nextQuestion?: ReturnType<typeof setTimeout>;
  /** Whether the session still lives. */
  private openQuestion?: object;

  private readonly shellCalls = signal(0);
  private readonly smallBusiness = signal(false);
  readonly isSmallBusiness = this.smallBusiness.asReadonly();

  constructor() {
    whileAlive('NUV:callRefused', () => this.callRefused());
    whileAlive('NUV:nativeViewAsked', () => {
      pendingSignOut.mayBeOver();
      this.isSameUntil = 0;
      this.isCovered = true;
    });
    onResume(() => this.resumed());
    onBackOnline(() => this.backOnline());
    this.confirmSignOut();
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
    const isNews = stage === 'in' ? before === false : stage === 'announced' || !this.hasOneEnded;
    if (this.bridgeSaid && isNews) void this.begin();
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
    if (this.livesOn()) return;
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
    // Somebody may be signing in on the page that lies over the app.
    if (this.isCovered) pendingSignOut.mayBeOver();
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
    this.openQuestion = undefined;
    const before = this.sdkSaid;
    this.sdkSaid = signedIn;
    const stage = this.stage();
    if (signedIn) {
      this.livesOn();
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
    if (this.stage() === 'in') void this.askHost();
    // Somebody may have signed in meanwhile, and the shell's word of it be lost.
    else this.ask();
  }

  private backOnline(): void {
    if (pendingSignOut.isMarked()) this.confirmSignOut();
    else if (!this.isSettled()) this.ask();
  }

  /**
   * Somebody may have signed in on a page of the host since, and the shell may reload the app before it tells of that: so
   * it is given the time.
   */
  private confirmSignOut(): void {
    const confirm = (): void => {
      if (pendingSignOut.isMarked()) void this.endSession();
    };
    if (pendingSignOut.isPerhapsOver()) setTimeout(confirm, LIVES_ON_MS);
    else confirm();
  }

  /** Takes a word that the session lives. After a longer silence nobody knows whose session that is. */
  private livesOn(): boolean {
    const isSame = Date.now() < this.isSameUntil;
    if (isSame) this.isSameUntil = Date.now() + LIVES_ON_MS;
    return isSame;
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
    if (!this.isStreamOpen || this.isDoubted) void this.askHost();
    if (!this.isStreamOpen) this.listen();
    this.authentication.refreshAuthStatus();
  }

  /**
   * Without an answer nothing has changed. A connection may need a while to come back, so a member's session is asked about
   * again, less and less often, until somebody has answered.
   */
  private async askHost(): Promise<void> {
    const question = (this.openQuestion = {});
    const nothingSince = signInTest();
    const isOpen = (): boolean => this.stage() === 'in' && nothingSince() && this.openQuestion === question;
    for (let wait = FIRST_WAIT_MS; ; wait = Math.min(2 * wait, LONGEST_WAIT_MS)) {
      try {
        await this.isConfirmed();
        return;
      } catch (failure) {
        if (!isOpen()) return;
        // Not every SDK and host knows the question. The SDK has a way of its own to ask, and takes silence for the end.
        const { status } = refusalOf(failure);
        // A host may fail for a moment. One that still does after a minute does not know the question.
        const mayRecover = UNANSWERED.includes(status) || (status === FAULT && wait < LONGEST_WAIT_MS);
        const isUnknown = !this.$sdkAdapter.offers('loginStatus') || !mayRecover;
        if (isUnknown && navigator.onLine) return void this.authentication.refreshAuthStatus();
      }
      await nextChance(wait);
      if (!isOpen()) return;
    }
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
      this.shellHasCalled();
      if (this.isSettled()) return;
      if (waits.length) {
        this.ask();
        this.askAgainLater(waits);
      } else if (this.stage() === 'announced') {
        this.end();
      }
    }, wait);
  }

  /** The SDK can be heard, and has said what the app goes by. So has the bridge, where it tells of a member. */
  private isSettled(): boolean {
    const isIn = this.stage() === 'in';
    const agrees = isIn ? this.bridgeSaid !== false : this.stage() === 'out';
    return this.isStreamOpen && agrees && this.sdkSaid === isIn;
  }

  private letIn(): void {
    if (this.sdkSaid || bridgeSays()) return void this.begin();
    this.startPeriod('announced');
    if (!this.isStreamOpen) this.ask();
  }

  private async begin(): Promise<void> {
    this.isSameUntil = Date.now() + LIVES_ON_MS;
    this.bridgeSaid = bridgeSays();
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

/** After the given time, or as soon as the network returns. */
function nextChance(ms: number): Promise<unknown> {
  return new Promise((now) => {
    setTimeout(now, ms);
    window.addEventListener('online', now, { capture: true, once: true });
  });
}
