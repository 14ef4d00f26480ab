import { Directive, OnInit, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NUV, VIEW_TYPES } from '@nuv';
import { SdkError } from '@platform/zqsdk/types';
import { QuickviewAccount, QuickviewData, listed } from '../services/quickviewData';
import { ServiceQuickView } from '../services/serviceQuickView';

const INTRO = 'ShowBalance.Intro';

/** What every balance preview does: it loads, follows the member's sign-in and keeps the slide in mind. A widget extends it. */
@Directive()
export abstract class QuickviewController implements OnInit {
  protected readonly $serviceQuickView = inject(ServiceQuickView);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Refusals after which a load makes no sense until the next sign-in. */
  protected readonly lackOfRights: readonly number[] = [401];
  private last401Error = false;
  private readonly tip = signal(INTRO);
  /** Nobody has signed in or out since what is on view came. */
  protected isCurrent = signInTest();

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
    whileAlive('NUV:login', () => this.signedIn());
    whileAlive('NUV:logout', () => void this.signedOut());
  }

  ngOnInit(): void {
    if (NUV.AppConfig.quickViewTokenRefreshRequired === 'true') this.$serviceQuickView.setTokenRefreshed('false');
    if (this.$serviceQuickView.getTokenRefreshed() === 'false') this.showBalanceIntro();
    else void this.loadQuickviewData(false);
  }

  updateSlideIndex(index: number): void {
    this.currentSlide.set(index);
    this.$serviceQuickView.setIndex(index);
  }

  launchAccount({ productIdString }: QuickviewAccount): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'accountDetails',
      path: 'accountDetails',
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      authenticate: true,
      serverPath: `/OnlineBanking/Accounts/Activity/?newPid=${productIdString}`,
    });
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
    if (this.last401Error) {
      this.showBalanceIntro();
      return;
    }
    this.isLoading.set(true);
    this.tip.set(INTRO);
    try {
      this.show(await this.latest(force));
    } catch (error) {
      this.hasFailed.set(true);
      this.last401Error = this.lackOfRights.includes((error as SdkError).__status);
    } finally {
      this.isLoading.set(false);
    }
  }

  protected read(force: boolean): Promise<QuickviewData> {
    return this.$serviceQuickView.getCombinedData(force);
  }

  protected reloadAfterSignIn(): void {
    this.catchUp();
  }

  protected catchUp(): void {
    if (!this.isCurrent()) void this.loadQuickviewData(true);
  }

  /** What was asked before a sign-in or sign-out is asked again. */
  private async latest(force: boolean): Promise<QuickviewData> {
    const stillSameSignIn = signInTest();
    const answer = this.read(force);
    await Promise.allSettled([answer]);
    return stillSameSignIn() ? answer : this.latest(true);
  }

  private show(data: Partial<QuickviewData>): void {
    this.data.set(data);
    this.hasFailed.set(false);
    this.isCurrent = signInTest();
  }

  private showBalanceIntro(): void {
    if (this.isLoading()) return;
    this.show({});
    const hasSignedInHere = this.$serviceQuickView.getLastLoginSuccess() === 'true';
    this.tip.set(
      this.last401Error ? 'Error.BalanceRefresh' : hasSignedInHere ? INTRO : 'ShowBalance.Intro.ForNotMemorizedAccount',
    );
  }

  private signedIn(): void {
    if (this.$serviceQuickView.getTokenRefreshed() === 'false') {
      this.$serviceQuickView.setTokenRefreshed('true');
      NUV.AppConfig.quickViewTokenRefreshRequired = 'false';
    }
    this.last401Error = false;
    this.$serviceQuickView.setLastLoginSuccess();
    this.reloadAfterSignIn();
  }

  /** The host decides what the device may go on showing. */
  private async signedOut(): Promise<void> {
    if (this.isCurrent()) return;
    this.data.set({});
    const token = await this.$serviceQuickView.getLastQuickViewToken().catch(() => '');
    if (token) await this.loadQuickviewData(true);
    else this.showBalanceIntro();
  }
}
