/*
 * Takes the member from an introduction or an agreement to the partner's site in the in-app
 * browser, and on to another view afterwards. Entering loads the registration, on which the choice
 * of text rests. `handOff` then fetches a sign-on message and gives it to `PartnerWindow`, which
 * calls back when the visit is over. Declining and returning both leave through `leaveFor`, so
 * neither keeps this screen in the history.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { VIEW_TYPES } from '@nuv';
import { iftTexts } from '../services/iftTexts';
import { PartnerWindow } from '../services/partnerWindow';
import { ServiceIft } from '../services/serviceIft';

const HOME: LaunchItem = {
  feature: 'Home',
  path: 'home',
  serverPath: '',
  featurePathType: VIEW_TYPES.VIEW_HOME,
  authenticate: false,
};
const FRESH_ACCOUNTS: LaunchItem = {
  feature: 'AccountSummary',
  path: '',
  serverPath: '/OnlineBanking/Accounts/?balanceRefresh=true',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  authenticate: true,
};

/** The introduction or the agreement, from which the member goes on to the partner's site. */
@Component({
  selector: 'nuv-ift',
  templateUrl: '../html/landingpage.html',
  imports: [NuvBar, NuvSpinner, RichText, ZqMErrorMessage],
})
export class IftController implements ScreenLifecycle {
  private readonly $serviceIft = inject(ServiceIft);
  private readonly partnerWindow = inject(PartnerWindow);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly history = inject(NavigationHistory);
  private readonly screen = inject(Screen);

  readonly texts = iftTexts(resolved<Properties>('_TextProperties'));
  readonly registration = loadable(() => this.$serviceIft.isMemberRegistered());
  /** When the host cannot tell, the member is shown the agreement. */
  readonly isRegistered = computed(() => this.registration.value()?.registered === true);
  readonly showError = signal(false);
  readonly hideItWhenRedirect = signal(false);

  readonly handOff = oneAtATime(async () => {
    // A failed request becomes undefined and so ends like a window that did not start: the page
    // stays and shows the error.
    const signOn = await this.$serviceIft.iftLogin().catch(() => undefined);
    // The member may have left during the request, and the partner's window must not open over
    // another screen.
    if (!this.screen.isShown()) return;
    const hasStarted = !!signOn && this.partnerWindow.open(signOn, () => this.showAccounts());
    // The two signals are set as opposites on each attempt, so a retry that succeeds also takes
    // away an earlier error.
    this.hideItWhenRedirect.set(hasStarted);
    this.showError.set(!hasStarted);
  });

  onEnter(): void {
    void this.registration.load();
    // The registration is not awaited, so a slow host does not hold up the transition.
    this.nuvTransition.transitionEnd();
  }

  decline(): void {
    this.leaveFor(HOME);
    this.nuvTransition.transitionStart({ source: 'backbutton' });
  }

  /**
   * May run more than once for a single hand-off.
   */
  private showAccounts(): void {
    this.leaveFor(FRESH_ACCOUNTS);
    // The shell may show this view again as it was left, and it must not be blank then.
    this.hideItWhenRedirect.set(false);
    // The value read on entry dates from before the visit to the partner.
    void this.registration.loadAnew();
  }

  private leaveFor(item: LaunchItem): void {
    // Both history calls come before the launch, because they have to apply to the view that it
    // opens.
    this.history.clear();
    this.history.nextIsRoot();
    // The items are constants shared by every launch, so a copy is handed over to keep them
    // unchanged.
    this.NuvLaunchAdaptor.launchNuvView({ ...item });
  }
}
