/*
 * Decides what a press of the back button does. A press takes one picture of the current and the
 * previous history entry, goes down an ordered list of conditions with actions, and carries out
 * the first that fits; the last fits any place. The actions move by router state, step back in the
 * history, hand over to the launcher or the native map, or ask the member. Some conditions also
 * read marks that live elsewhere, on NUV and PaymentMarks, at the moment of the press. What an
 * action throws goes to the ErrorHandler.
 */
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { HistoryEntry, NavigationHistory, identity } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { NUV, VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { HOME, LaunchItem } from '../launchItem';
import { ContactsOfAlert } from './contactsOfAlert';
import { Dialogs } from './dialogs';
import { NuvLaunchAdaptor } from './NuvLaunchAdaptor';
import { NuvTransition } from './nuvTransition';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { PaymentMarks } from './tapFlow';
import { Vorn } from './vorn';

/**
 * Launched as a copy, like the accounts and home, so that nothing written into the launched item
 * changes the constant.
 */
const HOST_SETTINGS: LaunchItem = {
  feature: 'settings',
  path: 'settings',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  authenticate: false,
  serverPath: '/OnlineBanking/Settings',
};
const HOST_ACCOUNTS: LaunchItem = {
  authenticate: true,
  feature: 'AccountSummary',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  serverPath: '/OnlineBanking/Accounts',
  path: '',
};

/** From a step of the loan application back to the one before it. Any other lending state leads home. */
const LENDING_BACK: Readonly<Record<string, StateName>> = {
  'app.lending.application.personal': 'app.lending.application.loan',
  'app.lending.application.address': 'app.lending.application.personal',
  'app.lending.application.address.currentAddress': 'app.lending.application.personal',
  'app.lending.application.address.previousAddress': 'app.lending.application.address.currentAddress',
  'app.lending.application.address.modal': 'app.lending.application.address.currentAddress',
  'app.lending.application.employment.currentEmployment': 'app.lending.application.address.currentAddress',
  'app.lending.application.employment.previousEmployment': 'app.lending.application.employment.currentEmployment',
  'app.lending.application.contact': 'app.lending.application.employment.currentEmployment',
  'app.lending.application.emailupdate': 'app.lending.application.contact',
  'app.lending.application.confirmation': 'app.lending.application.contact',
  'app.lending.application.emailcreatenew': 'app.lending.application.employment.currentEmployment',
  'app.lending.application.emailverifynew': 'app.lending.application.emailcreatenew',
  'app.lending.application.emailverify': 'app.lending.application.emailupdate',
  'app.lending.funding.fundingaccountdetails': 'app.lending.funding.fundingdetails',
};

/** Where the member stands when the back button is pressed. */
interface Place {
  /** The state on view. */
  readonly current: string;
  /** The same with its parameters. */
  readonly currentIdentity: string;
  /** What lies before it, with its parameters; home when there is nothing. */
  readonly backIdentity: string;
  /**
   * Undefined when nothing lies before. backIdentity says home in that case too, so rules that
   * must tell the two apart, such as those for voting and the alerts filter, look here.
   */
  readonly back?: HistoryEntry;
}

type StateName = `app.${string}`;

type Rule = readonly [when: (place: Place) => boolean, act: (place: Place) => unknown];

/**
 * Goes by the name alone: "app.alerts_filter" fits with whatever parameters it was opened.
 */
const currentIs =
  (...states: StateName[]) =>
  ({ current }: Place): boolean =>
    states.some((state) => state === current);
/**
 * Compares the state together with its parameters, so a bare name stands for the state opened
 * without any.
 */
const currentIdentityIs =
  (...states: StateName[]) =>
  ({ currentIdentity }: Place): boolean =>
    states.some((state) => state === currentIdentity);
/**
 * As backIdentity is home when nothing lies before, backIs('app.home') also fits an empty way
 * back.
 */
const backIs =
  (...states: StateName[]) =>
  ({ backIdentity }: Place): boolean =>
    states.some((state) => state === backIdentity);
/**
 * Takes a name or an identity: the prefix covers the steps below it and parameters behind it, but
 * not "app.alerts_add_contact".
 */
const addingAlert = (state: string): boolean => state.startsWith('app.alerts_add_alert');

/** What the back button does on every screen of the app: the first rule that fits acts. */
@Injectable({ providedIn: 'root' })
export class BackChain {
  private readonly errors = inject(ErrorHandler);
  private readonly history = inject(NavigationHistory);
  private readonly navigation = inject(Navigation);
  private readonly $state = inject(StateService);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly dialogs = inject(Dialogs);
  private readonly Vorn = inject(Vorn);
  private readonly contactsOfAlert = inject(ContactsOfAlert);
  private readonly paymentMarks = inject(PaymentMarks);

  private readonly askToExit = oneAtATime(async () => {
    // Words read earlier are used without asking the host, so the question appears quickly. If
    // they never were read, the loader's time limit applies and the shipped file steps in.
    const texts = await this.PropertiesLoaderService.getPropertiesAtOnce('features/home/data/home-text', {
      feature: 'HomePage',
    });
    const isSure = await this.dialogs.confirm(
      texts.get('Dialog.ConfirmExit.V13'),
      texts.get('Dialog.TitleLabel'),
      texts.get('Dialog.ExitLabels.V13'),
    );
    if (isSure) navigator.app?.exitApp();
  });

  /**
   * The order decides. The account and transaction type steps of adding an alert must come before
   * the prefix rule, which would send them to the alert tab. Home must come before
   * backIs('app.home'): with nothing before it, it would fit that rule and be launched again
   * instead of asking to exit. That wide rule in turn stands below the screens with a way of their
   * own, so "app.tsys" reached from home still opens the host's accounts.
   */
  private readonly rules: readonly Rule[] = [
    // The branch finder and its native map
    [() => NUV.ZqMap.isMapShowing, (place) => this.leaveMap(place)],
    [currentIs('app.findBranchAtm'), () => NUV.ZqMap.showMapFromList()],
    [
      currentIs('app.findBranchAtmDetail'),
      () => (NUV.ZqMap.loadedFromMap ? NUV.ZqMap.showMapFromDetail() : this.oneStep()),
    ],

    [currentIdentityIs('app.help'), () => this.goHome()],

    // Mobile debit
    [backIs('app.payment.payment_cards'), () => this.goHome()],
    [currentIdentityIs('app.payment.payment_common_errors', 'app.payment.payment_cards_errors'), () => this.goHome()],
    [
      (place) =>
        currentIdentityIs('app.payment.payment_set_passcode')(place) &&
        backIs('app.payment.payment_get_cards_start')(place),
      () => this.goHomeWithoutLaunch(),
    ],
    [
      (place) =>
        currentIdentityIs('app.payment.payment_set_passcode')(place) && this.paymentMarks.paymentFlowPasscodeResetIsOn,
      () => {
        // Used up before leaving; if it stayed set, a later press on the passcode screen would
        // lead home again without asking the plugin.
        this.paymentMarks.paymentFlowPasscodeResetIsOn = false;
        this.goHome();
      },
    ],
    [
      currentIdentityIs(
        'app.payment.payment_set_passcode',
        'app.payment.payment_set_options',
        'app.payment.payment_setup_complete',
        'app.payment.payment_settings_error',
        'app.payment.payment_settings_changepasscode',
      ),
      (place) => this.leavePaymentSetup(place),
    ],
    [
      backIs('app.payment.payment_settings_changecard', 'app.payment.payment_settings_error'),
      () => this.go('app.payment.payment_settings'),
    ],
    [
      currentIdentityIs('app.payment.payment_settings'),
      () => {
        this.nuvTransition.transitionStart({ source: 'backbutton' });
        this.NuvLaunchAdaptor.launchNuvView({ ...HOST_SETTINGS });
      },
    ],

    // Alerts
    [currentIs('app.alerts.history_tab'), () => this.goHome()],
    [
      currentIs('app.alerts_manage_contacts', 'app.alerts_view_nicknames', 'app.alerts_language'),
      () => this.go('app.alerts.settings_tab'),
    ],
    [currentIs('app.alerts_edit_nickname'), () => this.go('app.alerts_view_nicknames')],
    [currentIs('app.alerts_add_alert.account', 'app.alerts_add_alert.transactionType'), () => this.oneStep()],
    [({ current }) => addingAlert(current), () => this.go('app.alerts.alert_tab')],
    [currentIs('app.alerts.settings_tab', 'app.alerts.alert_tab'), () => this.go('app.alerts.history_tab')],
    [
      currentIs('app.alerts_filter'),
      ({ back }) => (!back || back.name === 'app.alerts_filter' ? this.go('app.alerts.alert_tab') : this.oneStep()),
    ],
    [
      currentIs('app.alerts_agreement'),
      ({ backIdentity }) => this.go(addingAlert(backIdentity) ? 'app.alerts.alert_tab' : 'app.alerts_manage_contacts'),
    ],
    [
      (place) => currentIs('app.alerts_add_contact')(place) && addingAlert(place.backIdentity),
      () => (this.contactsOfAlert.count() ? this.oneStep() : this.go('app.alerts.alert_tab')),
    ],
    [
      ({ current, currentIdentity, backIdentity }) =>
        currentIdentity === backIdentity && current.startsWith('app.alerts'),
      () => this.go('app.alerts.history_tab'),
    ],

    // Voting
    [currentIs('app.votingComplete'), () => this.go('app.voting')],
    [
      (place) => currentIs('app.voting')(place) && (!place.back || place.back.name === 'app.votingComplete'),
      () => this.goHome(),
    ],

    // The money manager
    [currentIs('app.moneymanager'), () => this.still(() => this.goHome())],
    [
      currentIs('app.moneymanager_detail'),
      ({ backIdentity }) =>
        this.still(() => (backIdentity === 'app.home' ? this.goHome() : this.go('app.moneymanager'))),
    ],
    [
      currentIs('app.moneymanager_consent'),
      ({ back }) =>
        this.still(() => (back?.params['backToMoneyManager'] ? this.go('app.moneymanager') : this.goHome())),
    ],

    [({ current }) => current.startsWith('app.lending'), ({ current }) => this.leaveLendingStep(current)],
    [currentIs('app.tsys'), () => this.NuvLaunchAdaptor.launchNuvView({ ...HOST_ACCOUNTS })],

    [currentIs('app.home'), () => this.askToExit()],
    [backIs('app.home'), () => this.goHome()],
    [currentIs('app.biometric.setting'), () => this.NuvLaunchAdaptor.goToServerSettings()],
    [() => NUV.PDFView?.isShowing === true, () => closePdf()],
    [({ current, back }) => back?.name === current, () => this.goHome()],
    [() => true, () => this.oneStep()],
  ];

  async run(): Promise<void> {
    const place = this.place();
    try {
      // Awaiting the action brings the rejection of an asynchronous one into the catch below. It
      // waits only for what the action returns: go and oneStep return nothing, so a press can be
      // done here before the screen has changed.
      await this.rules.find(([when]) => when(place))?.[1](place);
    } catch (error) {
      // The screen stays.
      this.errors.handleError(error);
    }
  }

  /**
   * Read once per press, so that all rules judge the same place. For "app.spending" with nothing
   * before it, back is undefined and backIdentity is "app.home", which leads home.
   */
  private place(): Place {
    const current = this.history.current();
    const back = this.history.back();
    return {
      current: current?.name ?? '',
      currentIdentity: identity(current),
      backIdentity: back ? identity(back) : 'app.home',
      back,
    };
  }

  private go(state: StateName): void {
    this.$state.go(state);
  }

  private oneStep(): void {
    void this.navigation.goBack();
  }

  private still(move: () => void): void {
    // Has to come before the move, because it applies to the navigation that follows.
    this.navigation.nextWithoutAnimation();
    move();
  }

  /** Home is launched afresh, with nothing before it. */
  private goHome(): void {
    this.history.clear();
    // The mark is meant for the state that comes next, so it is not set when home is already on
    // view.
    if (this.navigation.currentState() !== 'app.home') this.history.nextIsRoot();
    this.NuvLaunchAdaptor.launchNuvView({ ...HOME });
    this.nuvTransition.transitionStart({ source: 'backbutton' });
  }

  /**
   * For leaving the passcode screen when the cards' start lies before it: a plain change of state,
   * without the launch and the transition that goHome brings. Home is marked as root before the
   * move.
   */
  private goHomeWithoutLaunch(): void {
    this.history.nextIsRoot();
    this.go('app.home');
  }

  /**
   * Only on home is the map's mark cleared and the web view reported ready; on other screens the
   * method ends after exitFindBranch and leaves the mark as it is.
   */
  private leaveMap({ current }: Place): void {
    NUV.ZqMap.exitFindBranch();
    if (current !== 'app.home') return;
    NUV.ZqMap.isMapShowing = false;
    this.nuvTransition.webReady();
  }

  private async leavePaymentSetup({ current }: Place): Promise<void> {
    // Taken before the plugin is asked, since the member may move on while it answers; a late
    // answer must not pull them off another screen.
    const hasStayed = this.navigation.stayTest();
    const isSetUp = await this.Vorn.getIsPaymentOptionsSetPref().catch(() => undefined);
    if (!hasStayed()) return;
    const fromSettings = ['app.payment.payment_settings_error', 'app.payment.payment_settings_changepasscode'].includes(
      current,
    );
    // True leads to the payment settings from all five screens, false only from the two that
    // belong to the settings, and a failed question, undefined here, leads home. From changing the
    // passcode, false therefore gives the settings and a failure gives home; testing for false
    // exactly keeps these apart.
    if (isSetUp || (isSetUp === false && fromSettings)) this.go('app.payment.payment_settings');
    else this.goHome();
  }

  private leaveLendingStep(current: string): void {
    // "app.lending.start" has no entry, so it goes to home as a plain state, without the cleared
    // history and fresh launch of goHome.
    this.go(LENDING_BACK[current] ?? 'app.home');
  }
}

/**
 * The mark is cleared twice, by the callback and directly, so it falls even where there is no
 * window.pdf or its close does not call back. Left set, it would catch the next press on this
 * screen instead of letting it step back.
 */
function closePdf(): void {
  const close = (): void => {
    if (NUV.PDFView) NUV.PDFView.isShowing = false;
  };
  window.pdf?.close(close);
  close();
}
