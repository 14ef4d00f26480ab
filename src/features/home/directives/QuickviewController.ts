import { Directive, OnInit, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { accountDetails } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { refusalOf } from '@core/services/refusal';
import { NUV, VIEW_TYPES } from '@nuv';
import { QuickviewAccount, QuickviewData, listed } from '../services/quickviewData';
import { QuickviewMarks } from '../services/quickviewMarks';
import { ServiceQuickView } from '../services/serviceQuickView';

const INTRO = 'ShowBalance.Intro';
const FIRST_INTRO = 'ShowBalance.Intro.ForNotMemorizedAccount';

/** What every balance preview does: it loads, follows the member's sign-in and keeps the slide in mind. A widget extends it. */
@Directive()
export abstract class QuickviewController implements OnInit {
  protected readonly $serviceQuickView = inject(ServiceQuickView);
  private readonly marks = inject(QuickviewMarks);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Refusals after which a load makes no sense until the next sign-in. */
  protected readonly lackOfRights: readonly number[] = [401];
  private last401Error = false;
  private readonly tip = signal(INTRO);
  /** Nobody has signed in or out since the preview last began afresh. */
  private isCurrent = signInTest();
  /** From a sign-in until the member's own balances are asked for. */
  protected readonly isDue = signal(false);

  readonly textProperties = input.required<Properties>();

  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  readonly data = signal<Partial<QuickviewData>>({});
  /** Nothing when the host has given none. */
  readonly balances = computed(() => listed(this.data().balances));
  /** Why there are no balances. */
  readonly errorText = computed(() => {
    const { balances } = this.data();
    return this.textProperties().get(balances && 'labelKey' in balances ? balances.labelKey : this.tip());
  });
  readonly currentSlide = linkedSignal(() => {
    const remembered = this.$serviceQuickView.getIndex();
    return remembered < (this.balances()?.length ?? 0) ? remembered : 0;
  });

  constructor() {
    whileAlive('NUV:loginBegun', () => this.signInBegun());
    whileAlive('NUV:login', () => this.signedIn());
    whileAlive('NUV:logout', () => void this.signedOut());
  }

  ngOnInit(): void {
    if (NUV.AppConfig.quickViewTokenRefreshRequired === 'true') this.marks.setTokenRefreshed('false');
    if (this.marks.getTokenRefreshed() === 'false') this.showBalanceIntro();
    else void this.loadQuickviewData(false);
  }

  updateSlideIndex(index: number): void {
    this.currentSlide.set(index);
    this.$serviceQuickView.setIndex(index);
  }

  launchAccount({ productIdString }: QuickviewAccount): void {
    const activity = productIdString ? `/Activity/?newPid=${productIdString}` : '';
    this.NuvLaunchAdaptor.launchNuvView(accountDetails(`/OnlineBanking/Accounts${activity}`));
  }

  /** The host's settings, where the member lets the preview show balances. */
  launchLogin(): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'Settings',
      path: 'Settings',
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      authenticate: this.$serviceQuickView.isSavedLogin(),
      serverPath: '/OnlineBanking/Settings/?openPreferences=true',
    });
  }

  /** A failure leaves on view what was there. */
  protected async loadQuickviewData(force: boolean): Promise<void> {
    if (this.isLoading()) return;
    if (this.last401Error) return this.showBalanceIntro();
    this.isDue.set(false);
    this.isLoading.set(true);
    this.tip.set(INTRO);
    const stillSameSignIn = signInTest();
    const [outcome] = await Promise.allSettled([this.read(force)]);
    // The preview has begun afresh, and may be loading for somebody else.
    if (!stillSameSignIn()) return;
    this.isLoading.set(false);
    if (outcome.status === 'fulfilled') this.show(outcome.value);
    else this.fail(outcome.reason);
  }

  protected read(force: boolean): Promise<QuickviewData> {
    return this.$serviceQuickView.getCombinedData(force);
  }

  protected reloadAfterSignIn(): void {
    this.catchUp();
  }

  protected catchUp(): void {
    if (this.isDue()) void this.loadQuickviewData(true);
  }

  private show(data: Partial<QuickviewData>): void {
    this.data.set(data);
    this.hasFailed.set(false);
  }

  private fail(error: unknown): void {
    this.hasFailed.set(true);
    this.last401Error = this.lackOfRights.includes(refusalOf(error).status);
  }

  private showBalanceIntro(): void {
    if (this.isLoading()) return;
    this.show({});
    const advice = this.marks.getLastLoginSuccess() === 'true' ? INTRO : FIRST_INTRO;
    this.tip.set(this.last401Error ? 'Error.BalanceRefresh' : advice);
  }

  /** Neither what is on view nor what is under way belongs to whoever comes now. */
  private beginAfresh(): void {
    this.show({});
    this.isLoading.set(false);
    this.isDue.set(false);
    this.last401Error = false;
    this.isCurrent = signInTest();
  }

  private signInBegun(): void {
    const wasLoading = this.isLoading();
    this.beginAfresh();
    this.isDue.set(true);
    if (wasLoading) this.catchUp();
  }

  private signedIn(): void {
    // A preview that was built in the midst of the sign-in has waited for a new token.
    if (!this.isLoading() && !this.balances()) this.isDue.set(true);
    this.last401Error = false;
    this.reloadAfterSignIn();
  }

  /** The host decides what the device may go on showing. */
  private async signedOut(): Promise<void> {
    // At start the host reports that nobody is signed in, which ends nothing.
    if (this.isCurrent()) return;
    this.beginAfresh();
    const stillSignedOut = signInTest();
    this.isLoading.set(true);
    const token = await this.$serviceQuickView.getLastQuickViewToken().catch(() => '');
    if (!stillSignedOut()) return;
    this.isLoading.set(false);
    if (token) await this.loadQuickviewData(true);
    else this.showBalanceIntro();
  }
}
