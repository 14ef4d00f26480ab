import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { Dialogs } from '@core/services/dialogs';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import texts from './data/alerts-text.json';
import { alertsStates } from './nuv-Alerts';
import { PASSCODE } from './nuv-AlertsPasscode';
import { EMAIL, PHONE, configuration } from './testing/configuration';

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

const FAILED = texts['Error.Alerts'];
const SAVE = 'button[type=submit]';
const LOGIN_ALERT = { alertConfigId: 7, type: 'ONLINE_LOGIN', emails: [EMAIL], phones: [PHONE] };

let host: FakeHost;
let shell: FakeShell;
let app: Rendered<Root>;
let isSignedIn: boolean;
const dialogs = { confirm: vi.fn(), alert: vi.fn() };

beforeEach(async () => {
  isSignedIn = true;
  dialogs.confirm.mockReset().mockResolvedValue(2);
  dialogs.alert.mockReset();
  shell = new FakeShell({ platform: 'Android' }).offers('webvjump');
  Object.assign(NUV, { addOnViewLoadedListener: vi.fn(), ZqMap: { isMapShowing: false } });
  host = new FakeHost()
    .answers('appProperties.get', { keyValue: texts })
    .answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT] }))
    .answers('pushNotificationSettings.get', { isSupportedByCU: false })
    .answers('urgentMessages.get', [])
    .answers('financialReminders.get', [{ message: '<b>Due</b>' }]);
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      provideNavigation(() => [{ name: 'app', url: '/app', abstract: true }, ...alertsStates]),
      { provide: Dialogs, useValue: dialogs },
      { provide: SdkLoginStatusService, useValue: { isLoggedIn: () => isSignedIn } },
    ],
  });
  app = await rendered(Root);
});

const state = () => TestBed.inject(Navigation).currentState();
const shown = () => app.texts('.content').join();
const sent = (wanted: string) => host.asked.filter(([request]) => request === wanted).map(([, params]) => params);
const isSaveOff = () => app.find<HTMLButtonElement>(SAVE).disabled;

/** Until every answer that the host has given is drawn, and no screen has sent the member on. */
async function rest(): Promise<void> {
  let before: string;
  do {
    before = app.page.innerHTML;
    await settled();
    await app.fixture.whenStable();
  } while (before !== app.page.innerHTML || TestBed.inject(Navigation).isMoving());
}

async function go(name: string, params: object = {}): Promise<void> {
  await TestBed.inject(StateService).go(`app.${name}`, params);
  await rest();
}

async function tap(selector: string): Promise<void> {
  app.find(selector).click();
  await rest();
}

async function enter(selector: string, value: string): Promise<void> {
  const field = Object.assign(app.find(selector), { value });
  ['input', 'change'].forEach((event) => field.dispatchEvent(new Event(event)));
  await rest();
}

async function back(): Promise<void> {
  TestBed.inject(UtilService).clickBackButton();
  await rest();
}

async function openForm(): Promise<void> {
  await go('alerts.alert_tab');
  await tap('.row');
}

describe('the Received tab', () => {
  it('shows reminders that come first, and says nothing of the history until that has come', async () => {
    const giveHistory = host.answersLater('history.get');
    await go('alerts');
    expect(shown()).toMatch(/^Financial Reminders.*<b>Due<\/b>$/);
    giveHistory([]);
    await rest();
    expect(shown()).toContain('No alerts received');
  });

  it('holds one list of reminders back until the other has come or failed', async () => {
    host.neverAnswers('history.get');
    const giveUrgent = host.answersLater('urgentMessages.get');
    await go('alerts');
    expect(shown()).toBe('Loading data...');
    giveUrgent('nonsense');
    await rest();
    expect(shown()).toMatch(new RegExp(`^${FAILED}.*Due`));
  });

  it('keeps the history through a failed load, but not through a sign-out', async () => {
    host.answers('history.get', [{ destination: 'anna', creationDate: '2018-03-05', alertText: 'Low' }]);
    await go('alerts');
    host.refuses('history.get', 500);
    await go('alerts.settings_tab');
    await go('alerts');
    expect(app.texts('[role=alert], article > *')).toEqual([FAILED, 'Sent To: anna', '2018/03/05', 'Low']);
    nuvEvents.broadcast('NUV:logout');
    await rest();
    expect(shown()).toBe(FAILED);
  });

  it("asks nothing and leaves the shell's overlay until somebody signs in", async () => {
    isSignedIn = false;
    await go('alerts');
    expect([sent('history.get'), shell.heard]).toEqual([[], []]);
    nuvEvents.broadcast('NUV:login');
    expect([sent('history.get').length, shell.operations()]).toEqual([1, ['webvjump.transitionEnd']]);
  });
});

describe('the Manage tab', () => {
  it.each([
    [{ isSupportedByCU: true, isEnabledForMemberDevice: true }, 'Active'],
    [{ isSupportedByCU: false, isEnabledForMemberDevice: true }, 'Incomplete'],
    ['nonsense', 'Incomplete'],
  ])('with the push setting %j calls an alert without contacts %s', async (push, label) => {
    host.answers('memberConfig.get', configuration({ alertConfigs: [{ ...LOGIN_ALERT, emails: [], phones: [] }] }));
    host.answers('pushNotificationSettings.get', push);
    await go('alerts.alert_tab');
    expect(app.texts('.status')).toEqual([label, 'Inactive']);
  });

  it('stays alive beside the other tabs, and keeps its rows when the next load fails', async () => {
    await go('alerts.alert_tab');
    host.answers('memberConfig.get', { alertsConfig: {} });
    await go('alerts.settings_tab');
    expect(shown()).toBe(FAILED);
    await go('alerts.alert_tab');
    expect(app.texts('[role=alert], .status')).toEqual([FAILED, 'Active', 'Inactive']);
  });
});

describe("an alert's form", () => {
  it('keeps the entries when the host refuses, and sends one at a time', async () => {
    host.refuses('alertConfig.update', 500).refuses('alertConfig.remove', 500);
    await openForm();
    await tap('input');
    await tap('.second');
    expect(app.texts('[role=alert] li')).toEqual(['Unexpected server error when updating contact']);
    await Promise.all([tap(SAVE), tap(SAVE)]);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], false]);
    expect(sent('alertConfig.update')).toEqual([
      { query: { ...LOGIN_ALERT, emails: [], accountAliases: [], attributes: {} } },
    ]);
  });

  it('leaves a member who went back during the save where they are, with a list that is up to date', async () => {
    const accept = host.answersLater('alertConfig.remove');
    await openForm();
    await tap('.second');
    await back();
    host.answers('memberConfig.get', configuration());
    accept({});
    await rest();
    expect(app.texts('.success, .status')).toEqual(['Inactive', 'Inactive']);
  });

  it.each([
    ['deleted', ['.second'], []],
    ['switched off', ['[role=switch]', SAVE], [{ ...PHONE, enabled: false }]],
  ])('keeps the address when the phone of the same id is %s', async (_, taps, phones) => {
    host.answers('phone.remove', {}).answers('disablePhone.update', {});
    await openForm();
    await tap('.contact:nth-child(2) > button');
    for (const selector of taps) await tap(selector);
    await tap(SAVE);
    expect(sent('alertConfig.update')).toMatchObject([{ query: { emails: [EMAIL], phones } }]);
  });

  it('gives way to the Manage tab when its last contact is deleted, or its first is not added', async () => {
    host.answers('memberConfig.get', configuration({ phones: [] })).answers('email.remove', {});
    await openForm();
    await tap('.contact > button');
    host.answers('memberConfig.get', configuration({ emails: [], phones: [] }));
    await tap('.second');
    expect(state()).toBe('app.alerts.alert_tab');
    await tap('.row');
    expect(state()).toBe('app.alerts_add_contact');
    await back();
    expect(state()).toBe('app.alerts.alert_tab');
  });

  it('has a box for all accounts that does not follow the single ones', async () => {
    await go('alerts.alert_tab');
    await tap('.row:has(.inactive)');
    await tap('.pick');
    expect(app.texts('[role=group] > *')).toEqual(['Membership 10', 'Chequing', 'Membership 101', 'Savings']);
    await tap('input');
    await tap('[role=group] input');
    await tap('input');
    expect(app.page.querySelectorAll(':checked')).toHaveLength(0);
  });
});

describe('adding a contact', () => {
  async function openAddContact(): Promise<void> {
    await go('alerts_manage_contacts');
    await tap('footer button');
  }

  async function savePhone(typed: string, carrier: string): Promise<void> {
    await openAddContact();
    await tap('label:nth-child(2) > [type=radio]');
    await enter('[type=tel]', typed);
    await enter('select', carrier);
    await tap(SAVE);
  }

  it.each([
    ['1 604 555 0199', 'Please enter a valid phone number.'],
    ['604-555-0143', 'Phone number already exist.'],
    ['604-555-0199', 'Please select a carrier.'],
  ])('says one thing of %s without a carrier', async (typed, message) => {
    await savePhone(typed, '0');
    expect([app.texts('[role=alert] li'), isSaveOff()]).toEqual([[message], false]);
    expect(app.texts('option')).toEqual(['Select Carrier', 'Fido']);
  });

  it('sends the passcode once and with its zeros, and takes another after a refusal', async () => {
    host.answers('isPasscodeRequired.get', { isPasscodeRequired: true }).answers('passcode.get', {});
    host.refuses('phone.add', 400, { errorCodes: [PASSCODE.wrongCode] });
    await savePhone('(604) 555-0199', '1');
    await enter('[inputmode=numeric]', '0042');
    await Promise.all([tap(SAVE), tap(SAVE)]);
    expect(sent('phone.add')).toEqual([{ query: { number: '6045550199', carrier: 113, passcode: '0042' } }]);
    expect(app.texts('[role=alert] li')).toEqual(['Incorrect passcode.']);
    host.refuses('phone.add', 500);
    await tap(SAVE);
    expect(app.texts('[role=alert]')).toEqual([FAILED]);
  });

  it('needs no passcode where the host asks for none, and the list says its success once', async () => {
    host.answers('isPasscodeRequired.get', { isPasscodeRequired: false }).answers('phone.add', {});
    await savePhone('6045550199', '1');
    expect(app.texts('.success')).toEqual(["You've successfully added a contact"]);
    await tap('.row');
    await back();
    expect([state(), app.texts('.success')]).toEqual(['app.alerts_manage_contacts', []]);
  });

  it.each([
    ['email.add', false],
    ['memberConfig.get', true],
  ])('when %s fails, Save is off: %s', async (request, isOff) => {
    await openAddContact();
    host.answers('email.add', {}).refuses(request, 500);
    await enter('[inputmode=email]', 'new@example.com');
    await tap(SAVE);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], isOff]);
  });

  it('is not offered at the maximum', async () => {
    host.answers('memberConfig.get', configuration({}, { maxNumContacts: 2 }));
    await go('alerts_manage_contacts');
    await go('alerts_add_contact');
    expect([state(), app.texts('footer')]).toEqual(['app.alerts_manage_contacts', []]);
    expect(shown()).toContain('a maximum of 2 contact methods');
  });

  it('waits for an acceptance of the agreement that the host has taken, also without its text', async () => {
    host.answers('memberConfig.get', configuration({ isDisclaimerAccepted: false }));
    await openAddContact();
    await tap('footer button:last-child');
    expect([state(), app.texts('[role=alert]')]).toEqual(['app.alerts_agreement', [FAILED]]);
    host.answers('acceptDisclaimer.update', {});
    await tap('footer button:last-child');
    expect(state()).toBe('app.alerts_add_contact');
  });
});

describe('push notices', () => {
  const changes = () => host.requests().flatMap((request) => /^push\w+\.(add|remove)/.exec(request)?.[1] ?? []);

  async function open(deviceToken: string | undefined): Promise<void> {
    shell.offers('AppConfig', { getPushNotificationToken: () => deviceToken });
    host.answers('pushNotificationSettings.add', {}).answers('pushNotificationSettings.remove', {});
    await go('alerts_notification', { enable: 'true', serverToken: 'known' });
  }

  it.each([
    ['known', 2, [], true],
    ['new', 2, ['add'], true],
    ['new', 1, ['remove'], false],
    ['new', 0, ['remove'], false],
    [undefined, 2, ['remove'], false],
  ])('with the token %s and the answer %i, opening sends %j and stays', async (token, answer, requests, isOn) => {
    dialogs.confirm.mockResolvedValue(answer);
    await open(token);
    expect(dialogs.confirm).toHaveBeenCalledTimes(token === 'new' ? 1 : 0);
    expect([changes(), app.find<HTMLInputElement>('input').checked]).toEqual([requests, isOn]);
    expect(state()).toBe('app.alerts_notification');
  });

  it('warns at Save that the device has no token, and sends nothing', async () => {
    await open(undefined);
    await tap('input');
    await tap(SAVE);
    expect(dialogs.alert).toHaveBeenCalledWith(texts['Notification.popup.message'], 'Warning', 'OK');
    expect([changes(), app.find<HTMLInputElement>('input').checked]).toEqual([['remove'], false]);
  });

  it('moves on only after a Save that the host has taken', async () => {
    await open('known');
    await tap('input');
    host.refuses('pushNotificationSettings.remove', 500);
    await tap(SAVE);
    expect(state()).toBe('app.alerts_notification');
    await tap('input');
    await tap(SAVE);
    const query = { deviceId: 'device-1', deviceType: 'Android', deviceTokenType: 'GCM', deviceToken: 'known' };
    expect([state(), sent('pushNotificationSettings.add')]).toEqual(['app.alerts.settings_tab', [{ query }]]);
  });
});

describe('the other settings', () => {
  it('offers only what the credit union has', async () => {
    host.answers('memberConfig.get', configuration({}, { canSetAccountAlias: false }));
    await go('alerts.settings_tab');
    expect(app.texts('.row b')).toEqual(['Manage Alert Contacts', 'Manage Account Nicknames']);
    await go('alerts_view_nicknames');
    await tap('.row');
    expect(state()).toBe('app.alerts_view_nicknames');
  });

  it('takes a nickname anew only after the field has changed', async () => {
    await go('alerts.settings_tab');
    await go('alerts_view_nicknames');
    await tap('.row');
    expect(isSaveOff()).toBe(true);
    for (const [typed, message] of [
      ['sa', texts['EditNickName.Error.Unique.Text']],
      [' ab1 ', texts['EditNickName.Error.Server.Text']],
    ]) {
      await enter('input', typed);
      await tap(SAVE);
      expect([app.texts('[role=alert] li'), isSaveOff()]).toEqual([[message], true]);
    }
    expect(sent('accountAlias.update')).toEqual([{ query: { aliasId: 1, alias: 'AB1' } }]);
  });

  it('stays with the language when the host refuses it', async () => {
    await go('alerts.settings_tab');
    await go('alerts_language');
    await tap(SAVE);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], false]);
  });
});
