import { Directive, OnInit, computed, inject, input, linkedSignal } from '@angular/core';
import { loadable } from '@common/loadable';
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

  /** Refusals that hold until the next sign-in. */
  protected readonly lackOfRights: readonly number[] = [401];
  private askedAt = 0;
  /** The key of what is said in place of balances, without asking for them. */
  private advice = '';
  private readonly reading = loadable(() => this.ask(), {
    answered: (data) => void this.followLaterDetails(data),
    failed: (error) => (this.advice = this.isRefusal(error) ? 'Error.BalanceRefresh' : ''),
  });

  readonly textProperties = input.required<Properties>();

  readonly isLoading = this.reading.loading;
  readonly hasFailed = this.reading.failed;
  /** Whether another try may have balances; else it takes a sign-in. */
  readonly canTryAgain = computed(() => {
    // An error of the app's own tells of a shell that cannot keep the device's token.
    const hasToken = this.isLoggedIn() || !(this.reading.error() instanceof Error);
    return this.hasFailed() && hasToken && !this.isRefusal(this.reading.error());
  });
  readonly data = computed((): Partial<QuickviewData> => this.reading.value() ?? {});
  /** Nothing when the host has given none. */
  readonly balances = computed(() => listed(this.data().balances));
  /** Why there are no balances. */
  readonly errorText = computed(() => {
    const { balances } = this.data();
    return this.textProperties().get(balances && 'labelKey' in balances ? balances.labelKey : INTRO);
  });
  readonly currentSlide = linkedSignal(() => {
    const remembered = this.$serviceQuickView.getIndex();
    return remembered < (this.balances()?.length ?? 0) ? remembered : 0;
  });

  ngOnInit(): void {
    // Whose balances they are is known in a moment, and then a new preview loads them.
    if (this.$sdkLoginStatusService.isSigningIn()) return;
    if (NUV.AppConfig.quickViewTokenRefreshRequired === 'true') this.marks.setTokenRefreshed('false');
    const waitsForSignIn = !this.isLoggedIn() && this.marks.getTokenRefreshed() === 'false';
    if (waitsForSignIn) this.advice = this.marks.getLastLoginSuccess() === 'true' ? INTRO : FIRST_INTRO;
    void this.reading.load();
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  onRefresh(): void {
    // Balances that are on their way for longer may be those from before a payment.
    const areOnTheirWay = this.reading.loading() && Date.now() - this.askedAt < SHORTEST_TRIP_MS;
    if (!areOnTheirWay) void this.reading.load();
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

  protected read(force: boolean): Promise<QuickviewData> {
    return this.$serviceQuickView.getCombinedData(force);
  }

  /** What a preview has first may be what the last one had. */
  private async ask(): Promise<QuickviewData> {
    const { advice: labelKey } = this;
    if (labelKey) return { settings: {}, balances: { __status: 0, labelKey, balanceError: true } };
    const isFirst = !this.askedAt;
    this.askedAt = Date.now();
    return this.read(!isFirst);
  }

  private isRefusal(error: unknown): boolean {
    return this.lackOfRights.includes(refusalOf(error).status);
  }

  private async followLaterDetails(shown: QuickviewData): Promise<void> {
    const whole = await shown.later;
    if (whole && shown === this.reading.value()) this.reading.value.set(whole);
  }
}
