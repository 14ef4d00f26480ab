import { Directive, OnInit, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { accountDetails } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { refusalOf } from '@core/services/refusal';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { NUV, VIEW_TYPES } from '@nuv';
import { QuickviewAccount, QuickviewData, listed } from '../services/quickviewData';
import { QuickviewMarks } from '../services/quickviewMarks';
import { ServiceQuickView } from '../services/serviceQuickView';

const INTRO = 'ShowBalance.Intro';
const FIRST_INTRO = 'ShowBalance.Intro.ForNotMemorizedAccount';
/** Nobody pays or transfers on a page of the host, and comes back, any sooner. */
const SHORTEST_TRIP_MS = 3000;

/** What every balance preview does: it loads and keeps the slide in mind. A widget extends it. */
@Directive()
export abstract class QuickviewController implements OnInit {
  protected readonly $serviceQuickView = inject(ServiceQuickView);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly marks = inject(QuickviewMarks);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Refusals that tell a signed-out device that it may not see balances. */
  protected readonly lackOfRights: readonly number[] = [401];
  private readonly isRefused = signal(false);
  private readonly tip = signal(INTRO);

  private askedAt = 0;
  /** The balances that are on their way may be those from before a payment. */
  private mustAskAgain = false;

  readonly textProperties = input.required<Properties>();

  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  /** Whether another try may have balances; else it takes a sign-in. */
  readonly canTryAgain = computed(() => this.hasFailed() && (this.isLoggedIn() || !this.isRefused()));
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

  ngOnInit(): void {
    // Whose balances they are is known in a moment, and then a new preview loads them.
    if (this.$sdkLoginStatusService.isSigningIn()) return this.isLoading.set(true);
    if (NUV.AppConfig.quickViewTokenRefreshRequired === 'true') this.marks.setTokenRefreshed('false');
    const waitsForSignIn = !this.isLoggedIn() && this.marks.getTokenRefreshed() === 'false';
    if (waitsForSignIn) this.showBalanceIntro();
    else void this.loadQuickviewData(false);
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  onRefresh(): void {
    const isAnswerOld = this.isLoading() && Date.now() - this.askedAt > SHORTEST_TRIP_MS;
    this.mustAskAgain ||= isAnswerOld;
    void this.loadQuickviewData(true);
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
    this.isLoading.set(true);
    this.tip.set(INTRO);
    this.askedAt = Date.now();
    const [outcome] = await Promise.allSettled([this.read(force)]);
    this.isLoading.set(false);
    if (outcome.status === 'fulfilled') this.show(outcome.value);
    else this.fail(outcome.reason);
    void this.followLaterDetails();
    if (!this.mustAskAgain) return;
    this.mustAskAgain = false;
    await this.loadQuickviewData(true);
  }

  protected read(force: boolean): Promise<QuickviewData> {
    return this.$serviceQuickView.getCombinedData(force);
  }

  private show(data: Partial<QuickviewData>): void {
    this.data.set(data);
    this.hasFailed.set(false);
  }

  private async followLaterDetails(): Promise<void> {
    const shown = this.data();
    const whole = await shown.later;
    if (whole && shown === this.data()) this.show(whole);
  }

  private fail(error: unknown): void {
    this.hasFailed.set(true);
    // An error of the app's own tells of a shell that cannot keep the device's token.
    this.isRefused.set(error instanceof Error || this.lackOfRights.includes(refusalOf(error).status));
  }

  private showBalanceIntro(): void {
    this.tip.set(this.marks.getLastLoginSuccess() === 'true' ? INTRO : FIRST_INTRO);
  }
}
