/*
 * Presses the back button for a given screen, the screen before it and a few marks, and compares
 * the calls that follow as one line of text. The real BackChain runs with the real ContactsOfAlert
 * and PaymentMarks; history, navigation, router, launcher, plugin and dialogs are fakes that write
 * down what they are asked. The notes are joined in the order of the calls, so an expected text
 * fixes that order as well as the choice of rule.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { MapBridge, NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { LaunchItem } from '../launchItem';
import { BackChain } from './backChain';
import { ContactsOfAlert } from './contactsOfAlert';
import { Dialogs } from './dialogs';
import { NuvLaunchAdaptor } from './NuvLaunchAdaptor';
import { NuvTransition } from './nuvTransition';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { PaymentMarks } from './tapFlow';
import { Vorn } from './vorn';

/** What else decides, beside the screen on view and the one before it. */
interface Marks {
  map?: Partial<MapBridge>;
  resetsPasscode?: boolean;
  /** What the mobile-debit plugin says; without it there is no plugin. */
  paymentIsSetUp?: boolean;
  contacts?: number;
  pdf?: boolean;
  agrees?: boolean;
}

/**
 * The four calls of goHome in their order. On home itself the second is left out, which is why one
 * row removes it from this text.
 */
const HOME = 'forget the way, next is root, launch /, overlay backbutton';

/** "alerts_filter?id=1" as an entry of the history. */
function entry(place: string | null) {
  // No place means that the history has nothing before the screen, which some rules treat
  // differently from home lying there.
  if (place === null) return undefined;
  const [name, query] = place.split('?');
  // From "alerts_filter?id=1" come the name "app.alerts_filter" and the parameters { id: '1' };
  // without a question mark the parameters are empty.
  return { name: `app.${name}`, params: Object.fromEntries(new URLSearchParams(query)), screens: [] };
}

/**
 * Sets up one press and returns its notes, joined by commas. It configures the TestBed, so a test
 * that calls it twice has to reset the module in between. NUV lies outside the injector and
 * survives that reset, so its map and document are set anew here.
 */
async function pressBack(current: string, before: string | null, marks: Marks = {}): Promise<string> {
  const done: string[] = [];
  const notes = (what: string) => () => void done.push(what);
  const { map, resetsPasscode = false, paymentIsSetUp, pdf, agrees = false } = marks;

  NUV.ZqMap = {
    isMapShowing: false,
    exitFindBranch: notes('leave the finder'),
    showMapFromList: notes('map of the list'),
    showMapFromDetail: notes('map of the place'),
    ...map,
  } as MapBridge;
  NUV.PDFView = { isShowing: pdf === true };
  // This close never calls back, so the test of the open document shows that closePdf clears the
  // mark without waiting for that.
  Object.assign(window, { pdf: { close: notes('close the document') } });
  Object.assign(navigator, { app: { exitApp: notes('end the app') } });
  TestBed.configureTestingModule({
    providers: [
      {
        provide: NavigationHistory,
        useValue: {
          current: () => entry(current),
          back: () => entry(before),
          clear: notes('forget the way'),
          nextIsRoot: notes('next is root'),
        },
      },
      {
        provide: Navigation,
        useValue: {
          currentState: () => entry(current)?.name,
          goBack: notes('one step'),
          // The member counts as having stayed on the screen, so leavePaymentSetup goes on to act
          // once the plugin has answered.
          stayTest: () => () => true,
          nextWithoutAnimation: notes('still'),
        },
      },
      { provide: StateService, useValue: { go: (state: string) => done.push(state.replace('app.', '')) } },
      {
        provide: NuvLaunchAdaptor,
        useValue: {
          launchNuvView: (item: LaunchItem) => done.push(`launch ${item.serverPath}`),
          goToServerSettings: notes('host settings'),
        },
      },
      {
        provide: NuvTransition,
        useValue: {
          transitionStart: ({ source }: { source: string }) => done.push(`overlay ${source}`),
          webReady: notes('web ready'),
        },
      },
      {
        provide: Vorn,
        useValue: {
          // True and false are the plugin's own answers; undefined makes the question fail, which
          // leavePaymentSetup treats differently from false.
          getIsPaymentOptionsSetPref: () =>
            paymentIsSetUp === undefined ? Promise.reject('no plugin') : Promise.resolve(paymentIsSetUp),
        },
      },
      {
        provide: PropertiesLoaderService,
        useValue: { getPropertiesAtOnce: () => Promise.resolve({ get: (key: string) => key }) },
      },
      { provide: Dialogs, useValue: { confirm: (message: string) => (done.push(message), Promise.resolve(agrees)) } },
    ],
  });
  // A count of 0 is not set but left to the service's starting value, and the rows with 0 contacts
  // rely on that value meaning none.
  if (marks.contacts) TestBed.inject(ContactsOfAlert).count.set(marks.contacts);
  TestBed.inject(PaymentMarks).paymentFlowPasscodeResetIsOn = resetsPasscode;
  // The chosen action is awaited, so notes made after the plugin or the dialog has answered are in
  // the text too.
  await TestBed.inject(BackChain).run();
  return done.join(', ');
}

// A row gives the screen on view, the one before it, the expected notes and the marks, with states
// named without "app.". Neighbouring rows often differ in one thing, to show where a rule ends:
// "spending?id=1" after "spending?id=2" leads home because the names agree though the parameters
// differ, while "spending" after "alerts" falls through to one step.
describe('the back button', () => {
  it.each<[current: string, before: string | null, outcome: string, marks?: Marks]>([
    // The branch finder and its native map
    ['alerts', 'voting', 'leave the finder', { map: { isMapShowing: true } }],
    ['home', 'help', 'leave the finder, web ready', { map: { isMapShowing: true } }],
    ['findBranchAtm?filter=atm', 'home', 'map of the list'],
    ['findBranchAtmDetail?uid=1', 'home', 'map of the place', { map: { loadedFromMap: true } }],
    ['findBranchAtmDetail?uid=1', 'home', 'one step'],

    ['help', 'alerts', HOME],

    // Mobile debit
    ['payment.payment_get_cards', 'payment.payment_cards', HOME],
    ['home', 'payment.payment_cards', HOME.replace('next is root, ', '')],
    ['payment.payment_common_errors', 'voting', HOME],
    ['payment.payment_set_passcode', 'payment.payment_get_cards_start', 'next is root, home'],
    ['payment.payment_set_passcode', 'voting', HOME, { resetsPasscode: true, paymentIsSetUp: true }],
    ['payment.payment_set_passcode', 'voting', 'payment.payment_settings', { paymentIsSetUp: true }],
    ['payment.payment_set_passcode', 'voting', HOME, { paymentIsSetUp: false }],
    ['payment.payment_set_options', 'voting', HOME, { paymentIsSetUp: false }],
    ['payment.payment_settings_error', 'voting', 'payment.payment_settings', { paymentIsSetUp: false }],
    ['payment.payment_settings_changepasscode', 'voting', 'payment.payment_settings', { paymentIsSetUp: false }],
    ['payment.payment_settings_changepasscode', 'voting', HOME],
    ['payment.payment_get_cards', 'payment.payment_settings_changecard', 'payment.payment_settings'],
    ['payment.payment_settings', 'payment.payment_settings_error', 'payment.payment_settings'],
    ['payment.payment_settings', 'home', 'overlay backbutton, launch /OnlineBanking/Settings'],

    // Alerts
    ['alerts_add_alert.account', 'alerts_add_alert.form', 'one step'],
    ['alerts_add_alert.form', 'alerts_add_alert.account', 'alerts.alert_tab'],
    ['alerts_filter?id=1', 'alerts_filter?id=2', 'alerts.alert_tab'],
    ['alerts_filter', 'alerts.alert_tab', 'one step'],
    ['alerts_filter', null, 'alerts.alert_tab'],
    ['alerts_agreement', 'alerts_add_alert.form?id=1', 'alerts.alert_tab'],
    ['alerts_agreement', 'alerts.settings_tab', 'alerts_manage_contacts'],
    ['alerts_add_contact', 'alerts_add_alert.form', 'alerts.alert_tab', { contacts: 0 }],
    ['alerts_add_contact', 'alerts_add_alert.form', 'one step', { contacts: 1 }],
    ['alerts_add_contact', 'alerts_manage_contacts', 'one step', { contacts: 0 }],
    ['alerts_details?id=1', 'alerts_details?id=1', 'alerts.history_tab'],

    // Voting
    ['votingComplete', 'voting', 'voting'],
    ['voting', 'votingComplete?id=1', HOME],
    ['voting', null, HOME],
    ['voting', 'alerts', 'one step'],

    // The money manager
    ['moneymanager', 'voting', `still, ${HOME}`],
    ['moneymanager_detail', 'home', `still, ${HOME}`],
    ['moneymanager_detail', 'moneymanager', 'still, moneymanager'],
    ['moneymanager_consent', 'moneymanager?backToMoneyManager=true', 'still, moneymanager'],
    ['moneymanager_consent', 'moneymanager', `still, ${HOME}`],

    // The loan application
    ['lending.start', 'alerts', 'home'],

    ['tsys', 'home', 'launch /OnlineBanking/Accounts'],

    // Home, and what lies right behind it
    ['home', 'alerts', 'Dialog.ConfirmExit.V13'],
    ['home', null, 'Dialog.ConfirmExit.V13, end the app', { agrees: true }],
    ['spending', 'home', HOME],
    ['biometric.setting', 'home', HOME],
    ['biometric.setting', 'biometric.agreement', 'host settings'],
    ['candidate', 'voting', 'close the document', { pdf: true }],
    ['spending?id=1', 'spending?id=2', HOME],
    ['spending', null, HOME],
    ['spending', 'alerts', 'one step'],
  ])('on %s, after %s: %s', async (current, before, outcome, marks) => {
    expect(await pressBack(current, before, marks)).toBe(outcome);
  });

  // Each list is a way back on which one state must lead to the next. The screen before is
  // "voting" throughout, so the current state alone decides. The last entry is only expected and
  // never pressed on, which lets the second list end in the notes of goHome.
  it.each([
    [
      'a loan’s last question to its first',
      [
        'lending.application.emailverify',
        'lending.application.emailupdate',
        'lending.application.contact',
        'lending.application.employment.currentEmployment',
        'lending.application.address.currentAddress',
        'lending.application.personal',
        'lending.application.loan',
      ],
    ],
    [
      'an account’s nickname home',
      ['alerts_edit_nickname', 'alerts_view_nicknames', 'alerts.settings_tab', 'alerts.history_tab', HOME],
    ],
  ])('leads step by step from %s', async (_, way) => {
    // A list of five makes four presses: i counts from 0 over the shortened list, so way[i] is the
    // screen and next the entry after it.
    for (const [i, next] of way.slice(1).entries()) {
      TestBed.resetTestingModule();
      expect(await pressBack(way[i], 'voting')).toBe(next);
    }
  });

  it('forgets that a passcode was reset once it has led home, and that a document was open', async () => {
    await pressBack('payment.payment_set_passcode', 'voting', { resetsPasscode: true });
    // Has to be read before the reset below, since a new module would bring a new PaymentMarks
    // with its own starting value.
    expect(TestBed.inject(PaymentMarks).paymentFlowPasscodeResetIsOn).toBe(false);
    TestBed.resetTestingModule();
    await pressBack('candidate', 'voting', { pdf: true });
    expect(NUV.PDFView?.isShowing).toBe(false);
  });
});
