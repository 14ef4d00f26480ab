/*
 * Drives the alert screens from navigation down to the requests they send, with a fake host and a
 * fake shell in place of the real ones. The setup gives the tests common answers, and a test
 * replaces one before the step that asks for it, so the order of answers and taps is the scenario
 * itself. Results are read as displayed texts, as the current state or as the parameters that the
 * fake host has recorded. Answers held back on purpose let a test act while a request is still
 * out.
 */
import { TestBed } from '@angular/core/testing';
import { displayLocale } from '@common/displayLocale';
import { nuvEvents } from '@common/nuvEvents';
import { endSignIn } from '@common/signInPeriod';
import { Dialogs } from '@core/services/dialogs';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import texts from './data/alerts-text.json';
import { alertsStates } from './nuv-Alerts';
import { PASSCODE } from './nuv-AlertsPasscode';
import { SelectedAlert } from './services/selectedAlert';
import { ServiceAlert } from './services/serviceAlert';
import { EMAIL, PHONE, SAVINGS, configuration, configurationAtHost } from './testing/configuration';

/**
 * Read from the text file, so that expectations built on it follow a change of wording.
 */
const FAILED = texts['Error.Alerts'];
const SAVE = 'button[type=submit]';
/**
 * An alert that exists at the host, with one address and one phone. In the default configuration
 * its row on the Manage tab is Active, beside one that is Inactive because no such alert is set
 * up.
 */
const LOGIN_ALERT = { alertConfigId: 7, type: 'ONLINE_LOGIN', emails: [EMAIL], phones: [PHONE] };

let host: FakeHost;
let shell: FakeShell;
let app: FeatureVisit;
/**
 * The login stub reads this variable when it is called, so a test can still change it after the
 * setup has run.
 */
let isSignedIn: boolean;
const dialogs = { confirm: vi.fn(), alert: vi.fn() };

beforeEach(async () => {
  isSignedIn = true;
  // The reset drops the previous test's calls and its answer alike, so the yes has to be given
  // again. Tests that delete something rely on it.
  dialogs.confirm.mockReset().mockResolvedValue(true);
  dialogs.alert.mockReset();
  shell = new FakeShell({ platform: 'Android' }).offers('webvjump');
  // No answer is set for history.get, so a test that needs the history supplies its own. The
  // reminder carries tags on purpose, to show how they are displayed.
  host = new FakeHost()
    .answers('appProperties.get', { keyValue: texts })
    .answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT] }))
    .answers('pushNotificationSettings.get', { isSupportedByCU: false })
    .answers('urgentMessages.get', [])
    .answers('financialReminders.get', [{ message: '<b>Due</b>' }]);
  app = await featureVisit(alertsStates, [
    host.provider,
    { provide: Dialogs, useValue: dialogs },
    { provide: SdkLoginStatusService, useValue: { isLoggedIn: () => isSignedIn } },
  ]);
});

/**
 * One string for the whole content, so that a pattern with ^ and $ can check the order of the
 * sections and that nothing else is there.
 */
const shown = () => app.texts('.content').join();
/**
 * Keeps the order of sending and repeats, so an empty array proves that the request was not made
 * and the length shows a double one.
 */
const sent = (wanted: string) => host.asked.filter(([request]) => request === wanted).map(([, params]) => params);
const isSaveOff = () => app.find<HTMLButtonElement>(SAVE).disabled;

async function enter(selector: string, value: string): Promise<void> {
  // Setting a value from script fires no event, so both are sent by hand: Angular's own accessors
  // listen for input on text fields and for change on selects.
  const field = Object.assign(app.find(selector), { value });
  ['input', 'change'].forEach((event) => field.dispatchEvent(new Event(event)));
  await app.rest();
}

async function back(): Promise<void> {
  TestBed.inject(UtilService).clickBackButton();
  await app.rest();
}

/**
 * The first row is the login alert. With the default configuration it has the id 7 and a save goes
 * out as alertConfig.update; where a test configures no alerts, the same tap opens a new one and
 * the save is alertConfig.add.
 */
async function openForm(): Promise<void> {
  await app.go('alerts.alert_tab');
  await app.tap('.row');
}

describe('the Received tab', () => {
  it('shows reminders that come first, and says nothing of the history until that has come', async () => {
    // The returned function delivers the answer, so the request stays open across app.go and the
    // test decides when it ends.
    const giveHistory = host.answersLater('history.get');
    await app.go('alerts');
    // The closing $ shows that not even a loading text follows the reminder. The tags appear as
    // characters, so the list treats the message as plain text.
    expect(shown()).toMatch(/^Financial Reminders.*<b>Due<\/b>$/);
    giveHistory([]);
    await app.rest();
    expect(shown()).toContain('No alerts received');
  });

  it('shows the history as soon as it has come, below the place of the reminders', async () => {
    host.answers('history.get', []);
    const giveUrgent = host.answersLater('urgentMessages.get');
    await app.go('alerts');
    expect(shown()).toMatch(/^Loading data.*No alerts received/);
    giveUrgent([]);
    await app.rest();
    expect(shown()).toMatch(/Due.*No alerts received/);
  });

  it('holds one list of reminders back until the other has come or failed', async () => {
    host.neverAnswers('history.get');
    const giveUrgent = host.answersLater('urgentMessages.get');
    await app.go('alerts');
    // The financial reminders have already been answered here, yet a single loading text is all
    // that shows.
    expect(shown()).toBe('Loading data...');
    // An answer of the wrong shape counts as a failed load. It releases the other list, so the
    // failure and the reminder that did come appear together.
    giveUrgent('nonsense');
    await app.rest();
    expect(shown()).toMatch(new RegExp(`^${FAILED}.*Due`));
  });

  it('keeps the history through a failed load, but not through a sign-out', async () => {
    host.answers('history.get', [{ destination: 'anna', creationDate: '2018-03-05', alertText: 'Low' }]);
    await app.go('alerts');
    host.refuses('history.get', 500);
    // Leaving the tab and returning starts a second load, and that is the one refused; the row
    // from the first stays below the failure.
    await app.go('alerts.settings_tab');
    await app.go('alerts');
    expect(app.texts('[role=alert], article > *')).toEqual([FAILED, 'Sent To: anna', '2018/03/05', 'Low']);
    endSignIn();
    await app.rest();
    expect(shown()).toBe(FAILED);
  });

  it('shows what it can read, and says that something is missing', async () => {
    // The second entry is kept although two of its parts cannot be read: the null destination
    // leaves 'Sent To:' with nothing after it, and the date 'soon' becomes an empty text. One
    // notice is shown in all.
    host.answers('history.get', [null, { destination: null, creationDate: 'soon', alertText: 'Low' }]);
    host.answers('urgentMessages.get', [{ message: null }]);
    await app.go('alerts');
    expect(app.texts('article > *, nuv-left-out')).toEqual(['Some entries could not be shown.', 'Sent To:', '', 'Low']);
  });

  it("asks nothing and leaves the shell's overlay until somebody signs in", async () => {
    isSignedIn = false;
    await app.go('alerts');
    expect([sent('history.get'), shell.heard]).toEqual([[], []]);
    // isSignedIn is still false at this point, so it is the event that starts the load and ends
    // the shell's transition.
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
    // Without addresses and phones, push is the one way left to reach the member. Both flags have
    // to be true for Active; an unreadable setting counts as no push. The second label belongs to
    // the alert that is not set up.
    host.answers('memberConfig.get', configuration({ alertConfigs: [{ ...LOGIN_ALERT, emails: [], phones: [] }] }));
    host.answers('pushNotificationSettings.get', push);
    await app.go('alerts.alert_tab');
    expect(app.texts('.status')).toEqual([label, 'Inactive']);
  });

  it('says so when a group has no alerts', async () => {
    // No group has the id 77, so the list is empty, while the heading takes its words from
    // filterText and needs no group.
    await app.go('alerts.alert_tab', { filter: '77', filterText: 'Old Alerts' });
    expect(app.texts('.divider, .row, .empty')).toEqual(['Showing all Old Alerts', 'There is nothing to show.']);
  });

  it('stays alive beside the other tabs, and keeps its rows when the next load fails', async () => {
    await app.go('alerts.alert_tab');
    // This is an answer and not a refusal, but without its lists it counts as a failed load. The
    // settings tab then has just the failure to show, whereas the Manage tab still has the rows of
    // the first load.
    host.answers('memberConfig.get', { alertsConfig: {} });
    await app.go('alerts.settings_tab');
    expect(shown()).toBe(FAILED);
    await app.go('alerts.alert_tab');
    expect(app.texts('[role=alert], .status')).toEqual([FAILED, 'Active', 'Inactive']);
  });
});

describe("an alert's form", () => {
  it('says its success once, also by way of the filter', async () => {
    host.answers('alertConfig.update', {});
    await openForm();
    await app.tap(SAVE);
    expect(app.texts('.success')).toEqual(['Alert has been saved']);
    // Leads away from the Manage tab, so that going back enters it a second time, when the message
    // must be gone.
    await app.tap('.segments > :last-child');
    await back();
    expect([app.state(), app.texts('.success')]).toEqual(['app.alerts.alert_tab', []]);
  });

  it('sends what the member has chosen, with contacts and accounts as they came', async () => {
    // The number is numeric and the label null, and the request at the end has to carry both
    // unchanged. Tidying them for display must therefore not reach the object that is sent.
    const phone = { ...PHONE, number: 6045550143, label: null };
    host.answers('memberConfig.get', configurationAtHost({ phones: [phone] })).answers('alertConfig.add', {});
    await app.go('alerts.alert_tab');
    await app.tap('.rows:last-child .row:last-child');
    await app.tap(SAVE);
    const complaints = () => app.texts('[role=alert] li, .has-error > label');
    // The first Save has to produce complaints. Without this check, the empty list expected
    // further down would also pass if the form checked nothing.
    expect(complaints()).not.toEqual([]);
    await app.tap('.contact:nth-child(2) input');
    await enter('[formControlName=AMOUNT_LIMIT]', '250.50');
    await enter('[formControlName=ALERT_FREQUENCY] select', '0');
    // The first picker opens the accounts and the last the transaction types. Both leave the form
    // for another screen, so the amount, frequency and contact entered before must survive the way
    // there and back.
    for (const [picker, choice] of [
      ['nuv-field:first-of-type .pick', '[role=group]:last-child input'],
      ['nuv-field:last-of-type .pick', 'label:nth-child(2) input'],
    ]) {
      await app.tap(picker);
      await app.tap(choice);
      await back();
    }
    expect(complaints()).toEqual([]);
    await app.tap(SAVE);
    // The id 0 marks an alert that the host does not have yet. The frequency picked as option '0'
    // goes out as 'DAILY', and the amount stays the text '250.50' with its last zero. The emails
    // are empty because just the second contact, the phone, was ticked.
    const query = {
      alertConfigId: 0,
      type: 'WITHDRAWL_EXCEEDING',
      emails: [],
      phones: [phone],
      accountAliases: [SAVINGS],
      attributes: { AMOUNT_LIMIT: '250.50', ALERT_FREQUENCY: 'DAILY', TRANSACTION_TYPE: 'ATM' },
    };
    expect(sent('alertConfig.add')).toEqual([{ query }]);
  });

  it('begins with the alert as the host has it now', async () => {
    const withdrawal = { ...LOGIN_ALERT, type: 'WITHDRAWL_EXCEEDING', attributes: { AMOUNT_LIMIT: 100 } };
    host.answers('memberConfig.get', configuration({ alertConfigs: [withdrawal] }));
    await app.go('alerts.alert_tab');
    const changed = { ...withdrawal, attributes: { AMOUNT_LIMIT: 300 } };
    // The Manage tab has read a limit of 100 by now. Tapping the row must read again, or the form
    // would open with 100 and a save could undo the change to 300.
    host.answers('memberConfig.get', configuration({ alertConfigs: [changed] }));
    await app.tap('.row');
    expect(app.find<HTMLInputElement>('[formControlName=AMOUNT_LIMIT]').value).toBe('300');
  });

  it('does not open for an alert that the credit union no longer offers, and the member is told', async () => {
    await app.go('alerts.alert_tab');
    host.answers('memberConfig.get', { ...configuration(), alertGroups: [] });
    await app.tap('.row');
    expect([app.state(), app.texts('.row')]).toEqual(['app.alerts.alert_tab', []]);
    expect(dialogs.alert).toHaveBeenCalledOnce();
  });

  it('is never taken for a new one because of an answer from before it was saved', async () => {
    host.answers('memberConfig.get', configuration());
    await openForm();
    const giveFormer = host.answersLater('memberConfig.get');
    // This read starts before the save and is answered after it, still saying that no alert
    // exists. If it replaced the newer answer, the row would turn Inactive and the next save would
    // add the alert a second time.
    const former = TestBed.inject(ServiceAlert).refresh();
    host.answers('alertConfig.add', {}).answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT] }));
    await app.tap(SAVE);
    giveFormer(configuration());
    await former;
    await app.rest();
    expect(app.texts('.status')).toEqual(['Active', 'Inactive']);

    // With the read at opening refused, the form has only the kept configuration to go by. That
    // the second save is an update proves that the alert's existence was remembered.
    host.refuses('memberConfig.get', 500).answers('alertConfig.update', {});
    await app.tap('.row');
    await app.tap(SAVE);
    expect([sent('alertConfig.add').length, sent('alertConfig.update').length]).toEqual([1, 1]);
  });

  it('names apart the box that ticks a contact and the button that opens it', async () => {
    await openForm();
    const [contact] = app.texts('.contact label');
    expect(app.find('.contact > button').ariaLabel).toBe(`Edit ${contact}`);
  });

  it('does not add an alert again that the host took after the member had left it', async () => {
    host.answers('memberConfig.get', configuration());
    const accept = host.answersLater('alertConfig.add');
    await openForm();
    await app.tap(SAVE);
    await back();
    await app.tap('.row');
    // Has to be set before accept is called, because the acceptance leads to a new read. The form,
    // reopened while the alert was still unknown, learns the id 7 from it and so saves with an
    // update.
    host.answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT] }));
    accept({});
    await app.rest();
    await app.tap(SAVE);
    expect(sent('alertConfig.add')).toHaveLength(1);
    expect(sent('alertConfig.update')).toMatchObject([{ query: { alertConfigId: 7 } }]);
  });

  it('does not add an alert again that the host took although its answer got lost', async () => {
    // The status 0 stands for an answer that did not arrive, so the host may have stored the alert
    // all the same. The second Save has to look at the configuration first; it finds the id 7 and
    // sends an update instead of another add.
    host.answers('memberConfig.get', configuration()).refuses('alertConfig.add', 0).answers('alertConfig.update', {});
    await openForm();
    await app.tap(SAVE);
    expect(app.texts('[role=alert]')).toEqual([FAILED]);
    host.answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT] }));
    await app.tap(SAVE);
    expect([sent('alertConfig.add').length, app.texts('.success')]).toEqual([1, ['Alert has been saved']]);
    expect(sent('alertConfig.update')).toMatchObject([{ query: { alertConfigId: 7 } }]);
  });

  it('takes an amount as a French keypad writes it', async () => {
    displayLocale.set('fr-ca');
    // The locale is shared with the tests that follow, so it is put back even if an expectation
    // fails.
    onTestFinished(() => displayLocale.set('en-us'));
    host.answers('alertConfig.add', {});
    await app.go('alerts.alert_tab');
    await app.tap('.rows:last-child .row:last-child');
    await enter('[formControlName=AMOUNT_LIMIT]', '250,50');
    // Read from the shared selection and not from a request, since the other required entries are
    // missing and a save would not go out. The comma typed in '250,50' has become a point.
    expect(TestBed.inject(SelectedAlert).valid().data.attributes).toMatchObject({ AMOUNT_LIMIT: '250.50' });
  });

  it('follows a contact that was deleted on a computer, when it is opened and when the host refuses the alert', async () => {
    host.answers('alertConfig.update', {});
    await openForm();
    host.answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT], emails: [] }));
    // Opening a contact reads the configuration anew. The address is gone from it, so the member
    // gets a dialog and the form is left with the phone.
    await app.tap('.contact > button');
    expect(dialogs.alert).toHaveBeenCalledOnce();
    expect(app.texts('.contact')).toEqual([PHONE.number]);

    host.answers('memberConfig.get', configuration({ alertConfigs: [LOGIN_ALERT], emails: [], phones: [] }));
    // A refusal also makes the form read again, which is how the phone disappears without having
    // been opened.
    host.refuses('alertConfig.update', 400);
    await app.tap(SAVE);
    expect([app.texts('[role=alert]'), app.texts('.contact')]).toEqual([[FAILED], []]);
  });

  it('loses a deleted contact even when the read after the deletion fails', async () => {
    await openForm();
    await app.tap('.contact > button');
    // The deletion succeeds but the read that would confirm it does not, so the form must drop the
    // address on the strength of the deletion alone.
    host.answers('email.remove', {}).refuses('memberConfig.get', 500);
    await app.tap('.remove');
    expect(sent('email.remove')).toEqual([{ query: { emailId: 3 } }]);
    await back();
    expect(app.texts('.contact')).toEqual([PHONE.number]);
  });

  it('gets no contact that was added, late, for another alert', async () => {
    const accept = host.answersLater('email.add');
    await openForm();
    await app.go('alerts_add_contact');
    await enter('[inputmode=email]', 'new@example.com');
    await app.tap(SAVE);
    expect(sent('email.add')).toEqual([{ query: { email: 'new@example.com' } }]);
    await app.go('alerts.alert_tab');
    // Opens the other alert while the address is still on its way to the host.
    await app.tap('.row:has(.inactive)');
    host.answers('memberConfig.get', configuration({ emails: [{ ...EMAIL, emailId: 4, email: 'new@example.com' }] }));
    accept({});
    await app.rest();
    // The new address may be listed here, as it belongs to the member, but it must not be ticked:
    // it was added for the alert that was open before.
    expect(app.texts('.contact:has(:checked)')).toEqual([]);
  });

  it('is not opened by a late acceptance that was given for another alert', async () => {
    host.answers('memberConfig.get', configuration({ isDisclaimerAccepted: false }));
    host.answers('alertsAgreement.get', { alertsAgreement: 'Be kind' });
    const accept = host.answersLater('acceptDisclaimer.update');
    await openForm();
    await app.tap('footer button:last-child');
    await back();
    // Terms not yet accepted stand before this alert too, so the agreement opens again. The
    // acceptance then arrives for the first alert and must not move the member on from the second.
    await app.tap('.row:last-child');
    accept({});
    await app.rest();
    expect(app.state()).toBe('app.alerts_agreement');
  });

  it('keeps the entries when the host refuses, and sends one at a time', async () => {
    host.refuses('alertConfig.update', 500).refuses('alertConfig.remove', 500);
    await openForm();
    await app.tap('input');
    await app.tap('.remove');
    expect(app.texts('[role=alert] li')).toEqual(['Unexpected server error when updating contact']);
    expect(sent('alertConfig.remove')).toEqual([{ query: { alertConfigId: 7 } }]);
    // Two taps without a pause between them; the single update expected below shows that the
    // second was ignored while the first was out. Afterwards Save is on again, so the member can
    // retry.
    await Promise.all([app.tap(SAVE), app.tap(SAVE)]);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], false]);
    // The emails are empty because the first tap cleared the address's box, and the refused
    // removal did not restore it. Accounts and attributes go out even when empty, although the
    // alert came without them.
    expect(sent('alertConfig.update')).toEqual([
      { query: { ...LOGIN_ALERT, emails: [], accountAliases: [], attributes: {} } },
    ]);
  });

  it('leaves a member who went back during the save where they are, with a list that is up to date', async () => {
    const accept = host.answersLater('alertConfig.remove');
    await openForm();
    await app.tap('.remove');
    await back();
    // The list must be read again after the removal: both rows turn Inactive, and no success
    // message appears since the member had already left the form.
    host.answers('memberConfig.get', configuration());
    accept({});
    await app.rest();
    expect(app.texts('.success, .status')).toEqual(['Inactive', 'Inactive']);
  });

  // The address and the phone both have the id 3, so a contact must be matched by kind as well as
  // by id. Deleting the phone leaves phones empty; switching it off keeps it in the alert with
  // enabled false.
  it.each([
    ['deleted', 'phone.remove', ['.remove'], []],
    ['switched off', 'disablePhone.update', ['[role=switch]', SAVE], [{ ...PHONE, enabled: false }]],
  ])('keeps the address when the phone of the same id is %s', async (_, request, taps, phones) => {
    host.answers(request, {});
    await openForm();
    await app.tap('.contact:nth-child(2) > button');
    for (const selector of taps) await app.tap(selector);
    expect(sent(request)).toEqual([{ query: { phoneId: 3 } }]);
    await app.tap(SAVE);
    expect(sent('alertConfig.update')).toMatchObject([{ query: { emails: [EMAIL], phones } }]);
  });

  it('gives way to the Manage tab when its last contact is deleted, or its first is not added', async () => {
    host.answers('memberConfig.get', configuration({ phones: [] })).answers('email.remove', {});
    await openForm();
    await app.tap('.contact > button');
    // The address is the one contact here, so its deletion leaves nobody to send the alert to and
    // the form has no purpose. For the same reason the row next leads to adding a contact, and
    // going back skips the form.
    host.answers('memberConfig.get', configuration({ emails: [], phones: [] }));
    await app.tap('.remove');
    expect(app.state()).toBe('app.alerts.alert_tab');
    await app.tap('.row');
    expect(app.state()).toBe('app.alerts_add_contact');
    await back();
    expect(app.state()).toBe('app.alerts.alert_tab');
  });

  it('has a box for all accounts that does not follow the single ones', async () => {
    await app.go('alerts.alert_tab');
    await app.tap('.row:has(.inactive)');
    await app.tap('.pick');
    expect(app.texts('[role=group] > *')).toEqual(['Membership 10', 'Chequing', 'Membership 101', 'R&D Savings']);
    // The first input is the box for all. A single account is then changed, and the last tap must
    // clear everything. If the box followed the single ones, it would be off by then and the tap
    // would tick them all again.
    await app.tap('input');
    await app.tap('[role=group] input');
    await app.tap('input');
    expect(app.page.querySelectorAll(':checked')).toHaveLength(0);
  });
});

describe('adding a contact', () => {
  async function openAddContact(): Promise<void> {
    await app.go('alerts_manage_contacts');
    await app.tap('footer button');
  }

  // The carrier is the value of an option: '0' is the prompt 'Select Carrier' and '1' is the first
  // real one.
  async function savePhone(typed: string, carrier: string): Promise<void> {
    await openAddContact();
    await app.tap('label:nth-child(2) > [type=radio]');
    await enter('[type=tel]', typed);
    await enter('select', carrier);
    await app.tap(SAVE);
  }

  it.each([
    ['1 604 555 0199', 'Please enter a valid phone number.'],
    ['604-555-0143', 'Phone number already exist.'],
    ['604-555-0199', 'Please select a carrier.'],
  ])('says one thing of %s without a carrier', async (typed, message) => {
    // The missing carrier is a fault in all three cases, yet it is named just in the last. The
    // number's form comes first, then whether it is already a contact, then the carrier.
    await savePhone(typed, '0');
    expect([app.texts('[role=alert] li'), isSaveOff()]).toEqual([[message], false]);
    expect(app.texts('option')).toEqual(['Select Carrier', 'Fido']);
  });

  it('sends the passcode once and with its zeros, and takes another after a refusal', async () => {
    host.answers('isPasscodeRequired.get', { isPasscodeRequired: true }).answers('passcode.get', {});
    host.refuses('phone.add', 400, { errorCodes: [PASSCODE.wrongCode] });
    await savePhone('(604) 555-0199', '1');
    await enter('[inputmode=numeric]', '0042');
    await Promise.all([app.tap(SAVE), app.tap(SAVE)]);
    // The number is reduced to its digits and option '1' is sent as the carrier's code 113. The
    // passcode has to remain text, since as a number '0042' would become 42.
    expect(sent('phone.add')).toEqual([{ query: { number: '6045550199', carrier: 113, passcode: '0042' } }]);
    expect(app.texts('[role=alert] li')).toEqual(['Incorrect passcode.']);
    // The same passcode may be sent again because the refusal left Save on. This time the error
    // has no passcode code, so the general failure replaces 'Incorrect passcode.'
    host.refuses('phone.add', 500);
    await app.tap(SAVE);
    expect(app.texts('[role=alert]')).toEqual([FAILED]);
  });

  it('does not send a passcode again that the host has taken', async () => {
    host.answers('isPasscodeRequired.get', { isPasscodeRequired: true }).answers('passcode.get', {});
    await savePhone('6045550199', '1');
    await enter('[inputmode=numeric]', '0042');
    // The host takes the phone but the read after it fails. Save stays off, as another tap would
    // send a passcode that has already been used.
    host.answers('phone.add', {}).refuses('memberConfig.get', 500);
    await app.tap(SAVE);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], true]);
  });

  it('needs no passcode where the host asks for none, and the list says its success once', async () => {
    host.answers('isPasscodeRequired.get', { isPasscodeRequired: false }).answers('phone.add', {});
    await savePhone('6045550199', '1');
    expect(app.texts('.success')).toEqual(["You've successfully added a contact"]);
    await app.tap('.row');
    await back();
    expect([app.state(), app.texts('.success')]).toEqual(['app.alerts_manage_contacts', []]);
  });

  it.each([
    ['email.add', false],
    ['memberConfig.get', true],
  ])('when %s fails, Save is off: %s', async (request, isOff) => {
    await openAddContact();
    // The order matters: in the first case both calls concern email.add and the refusal has to
    // win. A refused add may be tried again, so Save stays on; after an add that was taken it goes
    // off.
    host.answers('email.add', {}).refuses(request, 500);
    await enter('[inputmode=email]', 'new@example.com');
    await app.tap(SAVE);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], isOff]);
  });

  it('adds an address once, also when the answer gets lost', async () => {
    await openAddContact();
    host.refuses('email.add', 0);
    await enter('[inputmode=email]', 'new@example.com');
    await app.tap(SAVE);
    // The host has the address although its answer got lost. The second Save finds it in the
    // configuration and reports success without sending it again.
    host.answers('memberConfig.get', configuration({ phones: [], emails: [{ ...EMAIL, email: 'new@example.com' }] }));
    await app.tap(SAVE);
    expect([sent('email.add').length, app.texts('.success').length]).toEqual([1, 1]);
  });

  // A null list means that there are no addresses, whereas an entry without its emailId is left
  // out and the member is told so.
  it.each([
    [null, 'No contact info saved'],
    [[{ email: 'anna@example.com' }], 'Some entries could not be shown.'],
  ])('says of the addresses %j: %s', async (emails, said) => {
    host.answers('memberConfig.get', configurationAtHost({ emails, phones: null }));
    await app.go('alerts_manage_contacts');
    expect(app.texts('.empty, nuv-left-out p')).toEqual([said]);
  });

  it('is not offered at the maximum', async () => {
    // The default address and phone already make two. The direct way to the adding screen is
    // closed as well, not just the button in the footer.
    host.answers('memberConfig.get', configuration({}, { maxNumContacts: 2 }));
    await app.go('alerts_manage_contacts');
    await app.go('alerts_add_contact');
    expect([app.state(), app.texts('footer')]).toEqual(['app.alerts_manage_contacts', []]);
    expect(shown()).toContain('a maximum of 2 contact methods');
  });

  it('waits for terms that the member can read, and for an acceptance that the host has taken', async () => {
    const accept = 'footer button:last-child';
    host.answers('memberConfig.get', configuration({ isDisclaimerAccepted: false }));
    host.refuses('alertsAgreement.get', 500);
    await openAddContact();
    expect(app.find<HTMLButtonElement>(accept).disabled).toBe(true);
    // The first load of the terms was refused and Accept was off, so this answer serves the retry
    // button in the content. Unlike a reminder, the terms are rendered as markup: the tags vanish
    // from the text.
    host.answers('alertsAgreement.get', { alertsAgreement: 'Be <b>kind</b>' });
    await app.tap('.content button');
    expect(shown()).toBe('Be kind');

    // No answer is set for the acceptance yet, so it fails and the member stays with the terms.
    // Moving on here would leave the host without a record of it.
    await app.tap(accept);
    expect(app.texts('[role=alert]')).toEqual([expect.stringContaining('could not be recorded')]);
    expect(app.state()).toBe('app.alerts_agreement');
    host.answers('acceptDisclaimer.update', {});
    await app.tap(accept);
    expect(app.state()).toBe('app.alerts_add_contact');
  });

  // Terms without text are a valid answer, unlike the failed load that keeps Accept off. Otherwise
  // a credit union with no text could not let its members past this screen.
  it.each([{}, { alertsAgreement: '' }])('takes an acceptance of the terms %j, which have no text', async (terms) => {
    host.answers('memberConfig.get', configuration({ isDisclaimerAccepted: false }));
    host.answers('alertsAgreement.get', terms).answers('acceptDisclaimer.update', {});
    await openAddContact();
    expect(shown()).toBe('');
    await app.tap('footer button:last-child');
    expect(app.state()).toBe('app.alerts_add_contact');
  });
});

describe('push notices', () => {
  // The pattern captures the last part of a request's name, so a sequence reads as 'add' or
  // 'remove'; reads of the setting do not match and drop out.
  const changes = () => host.requests().flatMap((request) => /^push\w+\.(add|remove)/.exec(request)?.[1] ?? []);

  async function open(deviceToken: string | undefined): Promise<void> {
    shell.offers('AppConfig', { getPushNotificationToken: () => deviceToken });
    host.answers('pushNotificationSettings.add', {}).answers('pushNotificationSettings.remove', {});
    await app.go('alerts_notification', { enable: 'true', serverToken: 'known' });
  }

  // The server knows the token 'known'. A device with the same one changes nothing. A different
  // one brings a question, and yes sends an add while no sends a remove. Without a token, the old
  // registration is removed with no question.
  it.each([
    ['known', true, [], true],
    ['new', true, ['add'], true],
    ['new', false, ['remove'], false],
    [undefined, true, ['remove'], false],
  ])('with the token %s, and %s for an answer, opening sends %j and stays', async (token, answer, requests, isOn) => {
    dialogs.confirm.mockResolvedValue(answer);
    await open(token);
    expect(dialogs.confirm).toHaveBeenCalledTimes(token === 'new' ? 1 : 0);
    expect([changes(), app.find<HTMLInputElement>('input').checked]).toEqual([requests, isOn]);
    expect(app.state()).toBe('app.alerts_notification');
  });

  it('warns at Save that the device has no token, and sends nothing', async () => {
    await open(undefined);
    await app.tap('input');
    await app.tap(SAVE);
    expect(dialogs.alert).toHaveBeenCalledWith(texts['Notification.popup.message'], 'Warning', 'OK');
    // The one removal dates from opening the screen. Save adds nothing to it, and the switch that
    // was just turned on goes back to off.
    expect([changes(), app.find<HTMLInputElement>('input').checked]).toEqual([['remove'], false]);
  });

  it('moves on only after a Save that the host has taken', async () => {
    await open('known');
    await app.tap('input');
    host.refuses('pushNotificationSettings.remove', 500);
    await app.tap(SAVE);
    expect(app.state()).toBe('app.alerts_notification');
    // The refused Save left the switch off, so this tap turns it on again and the next Save sends
    // an add, not a second remove.
    await app.tap('input');
    await app.tap(SAVE);
    const query = { deviceId: 'device-1', deviceType: 'Android', deviceTokenType: 'GCM', deviceToken: 'known' };
    expect([app.state(), sent('pushNotificationSettings.add')]).toEqual(['app.alerts.settings_tab', [{ query }]]);
  });
});

describe('a screen opened without the one before it', () => {
  it.each([
    ['alerts_reminders_detail', 'history_tab'],
    ['alerts_add_alert.account', 'alert_tab'],
    ['alerts_add_alert.transactionType', 'alert_tab'],
    ['alerts_language', 'settings_tab'],
    ['alerts_edit_nickname', 'settings_tab'],
  ])('%s gives way to the %s', async (state, tab) => {
    // These screens work on something chosen on an earlier one. Entered directly they have nothing
    // to show, so they lead to the tab from which that choice is made.
    await app.go(state);
    expect(app.state()).toBe(`app.alerts.${tab}`);
  });

  it('is a filter that says why it has no groups, and leads to all alerts', async () => {
    // Entered first, so no configuration has been loaded from which the groups could come.
    await app.go('alerts_filter');
    expect(app.texts('[role=alert]')).toEqual([FAILED]);
    await app.tap(SAVE);
    expect(app.texts('.divider')).toEqual(['Showing all alerts']);
  });
});

describe('the other settings', () => {
  it('offers only what the credit union has', async () => {
    host.answers('memberConfig.get', configuration({}, { canSetAccountAlias: false }));
    await app.go('alerts.settings_tab');
    expect(app.texts('.row b')).toEqual(['Manage Alert Contacts', 'Manage Account Nicknames']);
    await app.go('alerts_view_nicknames');
    // The nicknames can still be viewed, but with canSetAccountAlias false a row must not open the
    // editor.
    await app.tap('.row');
    expect(app.state()).toBe('app.alerts_view_nicknames');
  });

  it('takes a nickname anew only after the field has changed', async () => {
    await app.go('alerts.settings_tab');
    await app.go('alerts_view_nicknames');
    await app.tap('.rows:last-child .row');
    expect(app.texts('nuv-review')).toEqual([expect.stringContaining('R&D SAVINGS')]);
    expect(isSaveOff()).toBe(true);
    // The first nickname fails as not unique before anything is sent. The second, ' ab1 ', is
    // trimmed and put in capitals, goes to the host as 'AB1' and is refused there, so one request
    // is expected in all.
    for (const [typed, message] of [
      ['ch', texts['EditNickName.Error.Unique.Text']],
      [' ab1 ', texts['EditNickName.Error.Server.Text']],
    ]) {
      await enter('input', typed);
      // Changing the field removes the old message before the next Save; after a refusal Save
      // stays off until such a change.
      expect(app.texts('[role=alert] li')).toEqual([]);
      await app.tap(SAVE);
      expect([app.texts('[role=alert] li'), isSaveOff()]).toEqual([[message], true]);
    }
    expect(sent('accountAlias.update')).toEqual([{ query: { aliasId: 2, alias: 'AB1' } }]);
  });

  it('stays with the language when the host refuses it', async () => {
    await app.go('alerts.settings_tab');
    await app.go('alerts_language');
    // No answer is set for the language request, so it fails; Save stays on because the same
    // choice can be sent again.
    await app.tap(SAVE);
    expect([app.texts('[role=alert]'), isSaveOff()]).toEqual([[FAILED], false]);
  });
});
