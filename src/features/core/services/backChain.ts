import { Injectable, inject } from '@angular/core';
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
const EXIT = 2;

/** From a step of the loan application back to the one before it. Any other lending state leads home. */
const LENDING_BACK: Readonly<Record<string, string>> = {
  'application.personal': 'application.loan',
  'application.address': 'application.personal',
  'application.address.currentAddress': 'application.personal',
  'application.address.previousAddress': 'application.address.currentAddress',
  'application.address.modal': 'application.address.currentAddress',
  'application.employment.currentEmployment': 'application.address.currentAddress',
  'application.employment.previousEmployment': 'application.employment.currentEmployment',
  'application.contact': 'application.employment.currentEmployment',
  'application.emailupdate': 'application.contact',
  'application.confirmation': 'application.contact',
  'application.emailcreatenew': 'application.employment.currentEmployment',
  'application.emailverifynew': 'application.emailcreatenew',
  'application.emailverify': 'application.emailupdate',
  'funding.fundingaccountdetails': 'funding.fundingdetails',
};

/** Where the member stands when the back button is pressed. */
interface Place {
  /** The state on view, without the leading "app.". */
  readonly current: string;
  /** The same with its parameters. */
  readonly currentIdentity: string;
  /** What lies before it, with its parameters; home when there is nothing. */
  readonly backIdentity: string;
  readonly back?: HistoryEntry;
}

type Rule = readonly [when: (place: Place) => boolean, act: (place: Place) => unknown];

const currentIs =
  (...states: string[]) =>
  ({ current }: Place): boolean =>
    states.includes(current);
const currentIdentityIs =
  (...states: string[]) =>
  ({ currentIdentity }: Place): boolean =>
    states.includes(currentIdentity);
const backIs =
  (...states: string[]) =>
  ({ backIdentity }: Place): boolean =>
    states.includes(backIdentity);
const addingAlert = (state: string): boolean => state.startsWith('alerts_add_alert');

/** What the back button does on every screen of the app: the first rule that fits acts. */
@Injectable({ providedIn: 'root' })
export class BackChain {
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
    const texts = await this.PropertiesLoaderService.getPropertiesAtOnce('features/home/data/home-text', {
      feature: 'HomePage',
    });
    const answer = await this.dialogs.confirm(
      texts.get('Dialog.ConfirmExit.V13'),
      texts.get('Dialog.TitleLabel'),
      texts.get('Dialog.ExitLabels.V13'),
    );
    if (answer === EXIT) navigator.app?.exitApp();
  });

  private readonly rules: readonly Rule[] = [
    // The branch finder and its native map
    [() => NUV.ZqMap.isMapShowing, (place) => this.leaveMap(place)],
    [currentIs('findBranchAtm'), () => NUV.ZqMap.showMapFromList()],
    [
      currentIs('findBranchAtmDetail'),
      () => (NUV.ZqMap.loadedFromMap ? NUV.ZqMap.showMapFromDetail() : this.oneStep()),
    ],

    [currentIdentityIs('help'), () => this.goHome()],

    // Mobile debit
    [backIs('payment.payment_cards'), () => this.goHome()],
    [currentIdentityIs('payment.payment_common_errors', 'payment.payment_cards_errors'), () => this.goHome()],
    [
      (place) =>
        currentIdentityIs('payment.payment_set_passcode')(place) && backIs('payment.payment_get_cards_start')(place),
      () => this.goHomeWithoutLaunch(),
    ],
    [
      (place) =>
        currentIdentityIs('payment.payment_set_passcode')(place) && this.paymentMarks.paymentFlowPasscodeResetIsOn,
      () => {
        this.paymentMarks.paymentFlowPasscodeResetIsOn = false;
        this.goHome();
      },
    ],
    [
      currentIdentityIs(
        'payment.payment_set_passcode',
        'payment.payment_set_options',
        'payment.payment_setup_complete',
        'payment.payment_settings_error',
        'payment.payment_settings_changepasscode',
      ),
      (place) => this.leavePaymentSetup(place),
    ],
    [
      backIs('payment.payment_settings_changecard', 'payment.payment_settings_error'),
      () => this.go('payment.payment_settings'),
    ],
    [
      currentIdentityIs('payment.payment_settings'),
      () => {
        this.nuvTransition.transitionStart({ source: 'backbutton' });
        this.NuvLaunchAdaptor.launchNuvView({ ...HOST_SETTINGS });
      },
    ],

    // Alerts
    [currentIs('alerts.history_tab'), () => this.goHome()],
    [
      currentIs('alerts_manage_contacts', 'alerts_view_nicknames', 'alerts_language'),
      () => this.go('alerts.settings_tab'),
    ],
    [currentIs('alerts_edit_nickname'), () => this.go('alerts_view_nicknames')],
    [currentIs('alerts_add_alert.account', 'alerts_add_alert.transactionType'), () => this.oneStep()],
    [({ current }) => addingAlert(current), () => this.go('alerts.alert_tab')],
    [currentIs('alerts.settings_tab', 'alerts.alert_tab'), () => this.go('alerts.history_tab')],
    [
      currentIs('alerts_filter'),
      ({ back }) => (!back || back.name === 'app.alerts_filter' ? this.go('alerts.alert_tab') : this.oneStep()),
    ],
    [
      currentIs('alerts_agreement'),
      ({ backIdentity }) => this.go(addingAlert(backIdentity) ? 'alerts.alert_tab' : 'alerts_manage_contacts'),
    ],
    [
      (place) => currentIs('alerts_add_contact')(place) && addingAlert(place.backIdentity),
      () => (this.contactsOfAlert.count() ? this.oneStep() : this.go('alerts.alert_tab')),
    ],
    [
      ({ current, currentIdentity, backIdentity }) => currentIdentity === backIdentity && current.startsWith('alerts'),
      () => this.go('alerts.history_tab'),
    ],

    // Voting
    [currentIs('votingComplete'), () => this.go('voting')],
    [
      (place) => currentIs('voting')(place) && (!place.back || place.back.name === 'app.votingComplete'),
      () => this.goHome(),
    ],

    // The money manager
    [currentIs('moneymanager'), () => this.still(() => this.goHome())],
    [
      currentIs('moneymanager_detail'),
      ({ backIdentity }) => this.still(() => (backIdentity === 'home' ? this.goHome() : this.go('moneymanager'))),
    ],
    [
      currentIs('moneymanager_consent'),
      ({ back }) => this.still(() => (back?.params['backToMoneyManager'] ? this.go('moneymanager') : this.goHome())),
    ],

    [({ current }) => current.startsWith('lending'), ({ current }) => this.leaveLendingStep(current)],
    [currentIs('tsys'), () => this.NuvLaunchAdaptor.launchNuvView({ ...HOST_ACCOUNTS })],

    [currentIs('home'), () => this.askToExit()],
    [backIs('home'), () => this.goHome()],
    [currentIs('biometric.setting'), () => this.NuvLaunchAdaptor.goToServerSettings()],
    [() => NUV.PDFView?.isShowing === true, () => closePdf()],
    [({ current, back }) => back?.name === `app.${current}`, () => this.goHome()],
    [() => true, () => this.oneStep()],
  ];

  async run(): Promise<void> {
    const place = this.place();
    try {
      await this.rules.find(([when]) => when(place))?.[1](place);
    } catch {
      // The screen stays.
    }
  }

  private place(): Place {
    const current = this.history.current();
    const back = this.history.back();
    return {
      current: withoutApp(current?.name ?? ''),
      currentIdentity: withoutApp(identity(current)),
      backIdentity: withoutApp(back ? identity(back) : 'app.home'),
      back,
    };
  }

  private go(state: string): void {
    this.$state.go(`app.${state}`);
  }

  private oneStep(): void {
    void this.navigation.goBack();
  }

  private still(move: () => void): void {
    this.navigation.nextWithoutAnimation();
    move();
  }

  /** Home is launched afresh, with nothing before it. */
  private goHome(): void {
    this.history.clear();
    if (this.navigation.currentState() !== 'app.home') this.history.nextIsRoot();
    this.NuvLaunchAdaptor.launchNuvView({ ...HOME });
    this.nuvTransition.transitionStart({ source: 'backbutton' });
  }

  private goHomeWithoutLaunch(): void {
    this.history.nextIsRoot();
    this.go('home');
  }

  private leaveMap({ current }: Place): void {
    NUV.ZqMap.exitFindBranch();
    if (current !== 'home') return;
    NUV.ZqMap.isMapShowing = false;
    this.nuvTransition.webReady();
  }

  private async leavePaymentSetup({ current }: Place): Promise<void> {
    const isSetUp = await this.Vorn.getIsPaymentOptionsSetPref().catch(() => undefined);
    const fromSettings = ['payment.payment_settings_error', 'payment.payment_settings_changepasscode'].includes(
      current,
    );
    if (isSetUp || (isSetUp === false && fromSettings)) this.go('payment.payment_settings');
    else this.goHome();
  }

  private leaveLendingStep(current: string): void {
    const before = LENDING_BACK[current.replace('lending.', '')];
    this.go(before ? `lending.${before}` : 'home');
  }
}

function withoutApp(name: string): string {
  return name.replace(/^app\./, '');
}

function closePdf(): void {
  const close = (): void => {
    if (NUV.PDFView) NUV.PDFView.isShowing = false;
  };
  window.pdf?.close(close);
  close();
}
