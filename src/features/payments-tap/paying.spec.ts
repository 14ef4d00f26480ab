/*
 * Drives the whole tap flow against a fake phone: plugin reports go in as events, and the checks
 * read the text on screen, the calls that the plugin received and the state of the modal. The
 * first group runs inside the app, where other screens can be reached; the second runs on the
 * tap-to-pay page, where hasScreens is false. Both groups get a new phone from start() before each
 * test. Long waits go through phone.wait(), which lets countdowns and slow plugin answers run
 * their course.
 */
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { CONTACT_US } from '@core/launchItem';
import { pendingSignOut } from '@core/services/pendingSignOut';
import { PaymentMarks, TAP_FLOW, payByTap } from '@core/services/tapFlow';
import { PayingPhone, eventually, fails } from '@testing/fakePayments';
import { StateService } from '@uirouter/core';
import texts from './data/payment-tap-string.json';
import { InteracService } from './services/interacService';
import { PaymentViewsManagerService } from './services/paymentViewsManagerService';
import { ZqSpApiService } from './services/zqSpApiService';

const HOLD = 'Hold phone';
const OVER_HUNDRED = 'A passcode is required for transactions over $100.';

let phone: PayingPhone;

async function start(page = { hasScreens: true }): Promise<void> {
  // WITH_PHONE is added to the real texts so that one failure case can show {0} being filled with
  // the contact number from the control file.
  const files = {
    'payment-tap-string': { ...texts, WITH_PHONE: 'Call {0}' },
    'payment-tap-control': { 'Contact.Phone.Setting': '555-0100' },
  };
  phone = await new PayingPhone().start(files, page);
  // The flow is imported lazily; this resolves once it has started, so that a test does not report
  // anything too early.
  await TestBed.inject(TAP_FLOW)();
}

const says = (words: string) => eventually(() => expect(phone.text).toContain(words));
/**
 * Gives undefined once the flow has dropped its modal, but false for a modal that is kept and no
 * longer shown. The tests rely on the difference.
 */
const isOpen = () => TestBed.inject(PaymentMarks).$paymentModal?.isShown();
const pay = async () => payByTap(await TestBed.inject(TAP_FLOW)());
/**
 * Rejects every later count as well, so both the top-up after an outcome and the check before a
 * payment fail.
 */
const cannotCount = () =>
  phone.tap.getPaymentAvailability.mockRejectedValue({ errorCode: 12345, code: 'APP_NOT_ACTIVATED_HACK' });

async function countDown(): Promise<void> {
  await pay();
  await says(HOLD);
}

async function useUpAttempts(): Promise<void> {
  // The limit counted by the plugin is 1000, so 1000 passcodes bring the remaining attempts to 0.
  // Each call is awaited because the attempt is counted only after the availability check.
  for (let i = 0; i < 1000; i++) await TestBed.inject(InteracService).enablePaymentWithPasscode('');
}

it.each([
  ['Android', '4.4.2', true],
  ['Android', '4.3', false],
  ['iOS', '17.4', false],
])('on %s %s the terminal is listened to from the start: %s', async (platform, platformVersion, listens) => {
  phone = await new PayingPhone({ platform, platformVersion }).start({});
  if (listens) await eventually(() => expect(phone.tap.setAppReady).toHaveBeenCalledOnce());
  // The app has already asked for the flow at startup. Asking again must not start a second one,
  // so setAppReady stays at a single call.
  expect(!!(await TestBed.inject(TAP_FLOW)())).toBe(listens);
  expect(phone.tap.setAppReady).toHaveBeenCalledTimes(listens ? 1 : 0);
});

describe('in the app', () => {
  beforeEach(() => start());

  // An option that cannot be read counts as switched on: passcodeIsAlwaysRequired() turns the
  // failure into true.
  it.each([true, fails()])('the phone is not armed before the passcode where the option is %s', async (option) => {
    phone.vorn.getPasscodeAlwaysRequiredPref = option;
    await pay();
    await says('Your passcode is required.');
    expect(phone.tap.enablePayment).not.toHaveBeenCalled();
  });

  it('the countdown runs out, begins anew with More Time, and also runs after a cancelled payment', async () => {
    await countDown();
    await phone.press('Cancel');
    expect([isOpen(), phone.screen, phone.given('exitQuenbyApp')]).toEqual([undefined, 'home', [[]]]);

    await countDown();
    const timer = () => document.querySelector('[role=timer]')?.textContent;
    await phone.wait(10_000);
    expect(timer()).toBeUndefined();
    // Together with the 10 seconds before, 35 have passed. A timer that did not stop itself at
    // zero would show -5 here.
    await phone.wait(25_000);
    expect([timer(), phone.text.includes('Time has expired.')]).toEqual(['0', true]);
    // This sets transactionError, with which a new countdown view would stand still at 30; More
    // Time has to clear it before the timer runs again.
    phone.reportFailure(1001);
    await phone.press('More Time');
    expect([timer(), phone.text.includes(HOLD), phone.tap.requestMoreTime.mock.calls.length]).toEqual([
      undefined,
      true,
      1,
    ]);
  });

  // The option matters for 1019: switched off, the daily limit is named; switched on, the passcode
  // is asked for. Code 7 with a key that has no text ends in the general message with 1021.
  it.each([
    [1002, 'PAYMENT_ERROR_PAYMENT_DECLINED', false, 'please try tapping again. (Error Code 1002)'],
    [1014, 'PAYMENT_ERROR_UNKNOWN_AID', false, 'Card account not found.'],
    [1008, 'PAYMENT_ERROR_INVALID_CVM', false, 'Passcode entered is invalid.'],
    [1011, 'PAYMENT_ERROR_CARD_DECLINED', false, 'For assistance please contact us'],
    [1012, '', false, OVER_HUNDRED],
    [1019, '', false, 'exceeded your daily transaction limit'],
    [1019, '', true, 'Your passcode is requiredPlease'],
    [1020, '', false, 'Your passcode is requiredPlease'],
    [7, 'NO_SUCH_TEXT', false, '(Error Code 1021)'],
    [7, 'WITH_PHONE', false, 'Call 555-0100'],
  ])('the failure %d %s (passcode always: %s) says %j', async (errorCode, code, always, words) => {
    phone.vorn.getPasscodeAlwaysRequiredPref = always;
    phone.reportFailure(errorCode, code);
    await says(words);
  });

  it('a decline with a known reason names it, without the link', async () => {
    vi.spyOn(TestBed.inject(ZqSpApiService), 'getReasonForCardDecline').mockResolvedValue({ reason: 'suspended' });
    phone.reportFailure(1011, 'PAYMENT_ERROR_CARD_DECLINED');
    await says('This card has been suspended.');
    // Exactly one dialog may be open: finding the reason must not leave a second view beside the
    // first.
    expect([phone.button('contact us'), document.querySelectorAll('dialog').length]).toEqual([undefined, 1]);
  });

  // The payload is read leniently: the string "7" still shows $7.00, a purchase without an amount
  // keeps its heading, and a lone 0 shows no amount.
  it.each([
    [{ amount: 12.5, transactionType: 'purchase' }, 'Requested purchase amount:$12.50Done'],
    [{ amount: -7, transactionType: 'refund' }, 'Requested refund amount:-$7.00Done'],
    [{ transactionType: 'purchase' }, 'Requested purchase amount:Done'],
    [{ amount: '7', transactionType: 'other' }, 'Response$7.00Done'],
    [{ amount: 0 }, 'ResponseDone'],
  ])('the success %j says %j, also when the tokens cannot be counted', async (payload, words) => {
    // topUp() now answers false, which succeeded() ignores because its view is already up.
    cannotCount();
    nuvEvents.broadcast('paymentstap.transactionSuccessful', payload);
    await phone.wait(100);
    await eventually(() => expect(phone.text.replace(/ ?Done/, 'Done')).toContain(words));
  });

  it('a failure does not take the place of a success that came after it', async () => {
    // The first count belongs to the failure and is still open when the success arrives. When
    // failed() goes on, successes has risen from 0 to 1, so it shows nothing; the second wait
    // covers the late answer too.
    phone.tap.getPaymentAvailability.mockReturnValueOnce(new Promise((count) => setTimeout(() => count(9), 60_000)));
    phone.reportFailure(1013, 'PAYMENT_ERROR_NFC_LINK_LOST');
    nuvEvents.broadcast('paymentstap.transactionSuccessful', { amount: 40 });
    await says('$40.00');
    await phone.wait(60_000);
    expect(phone.text).toContain('$40.00');
  });

  it.each([
    ['the phone is taken away', () => phone.reportFailure(1013, 'PAYMENT_ERROR_NFC_LINK_LOST')],
    ['the passcode is asked for late', () => nuvEvents.broadcast('paymentstap.requestPasscodeFromUser')],
    ['a new passcode is demanded', () => nuvEvents.broadcast('paymentstap.passcodeResetRequired')],
  ])('a success holds when %s, also once it has been left; after it a failure is shown as usual', async (_, report) => {
    nuvEvents.broadcast('paymentstap.transactionSuccessful', { amount: 40 });
    await says('$40.00');
    report();
    await phone.wait(100);
    expect([phone.text.includes('$40.00'), phone.screen]).toEqual([true, '']);
    await phone.press('Done');
    // The same report is still ignored right after Done, whereas a failure that comes five seconds
    // later is shown as that of another payment.
    report();
    await phone.wait(5000);
    expect(phone.text).not.toMatch(/Error Code|passcode/i);
    phone.reportFailure(1013, 'PAYMENT_ERROR_NFC_LINK_LOST');
    await says('(Error Code 1013)');
  });

  it.each([
    ['is declined', () => phone.reportFailure(1002, 'PAYMENT_ERROR_PAYMENT_DECLINED'), '(Error Code 1002)'],
    ['needs the passcode', () => nuvEvents.broadcast('paymentstap.requestPasscodeFromUser'), OVER_HUNDRED],
    ['is begun by the shortcut', () => pay(), HOLD],
  ])('the next payment that %s takes the place of a success that nobody has left', async (_, begin, words) => {
    nuvEvents.broadcast('paymentstap.transactionSuccessful', { amount: 40 });
    await says('$40.00');
    expect(isOpen()).toBe(true);
    await phone.wait(10_000);
    // By now the modal no longer counts as shown, though its text is still on the page: isOpen()
    // gives false, not undefined. The next payment has to replace that leftover view.
    expect([isOpen(), phone.text.includes('$40.00')]).toEqual([false, true]);
    void begin();
    await says(words);
    expect(phone.text).not.toContain('$40.00');
  });

  it('a failure is shown although the plugin never says how many tokens are left', async () => {
    // This promise never settles. topUp() gives up after PLUGIN_WAIT_MS, 3000, and still answers
    // true, since silence is not a refusal; the reported 1002 is therefore kept.
    phone.tap.getPaymentAvailability.mockReturnValue(new Promise(() => undefined));
    phone.reportFailure(1002, 'PAYMENT_ERROR_PAYMENT_DECLINED');
    await phone.wait(3000);
    await says('(Error Code 1002)');
  });

  it('a view that has gone is not kept, nor the passcode in it', async () => {
    await countDown();
    await phone.press('Cancel');
    expect(TestBed.inject(PaymentMarks).$paymentModal).toBeUndefined();
  });

  it('tokens that cannot be counted take the place of a failure, but not of a cancel', async () => {
    await countDown();
    // A cancel counts as asked for in failed(), so the missing count does not turn it into an
    // error. The payment begun next fails its own availability check, and that is shown.
    cannotCount();
    await phone.press('Cancel');
    await phone.wait(100);
    expect(isOpen()).toBeUndefined();
    await pay();
    await says('(Error Code 2004)');
  });

  // The boundary lies between 3 and 4. The failure comes after a success and is not shown, yet it
  // still counts the tokens first, hence 2 requests and not 1.
  it.each([
    [3, 2],
    [4, 0],
  ])('with %d tokens left, a success and a failure ask the host %d times for more', async (left, times) => {
    phone.tap.getPaymentAvailability.mockResolvedValue(left);
    nuvEvents.broadcast('paymentstap.transactionSuccessful', {});
    phone.reportFailure(1001);
    await phone.wait(100);
    expect(phone.sent('paymentsReplenishment.add')).toHaveLength(times);
  });

  it('after the passcode the countdown runs, and More Time asks for the passcode again', async () => {
    phone.reportFailure(1012);
    await says(OVER_HUNDRED);
    await phone.enter('2468');
    await phone.press('Continue');
    await says(HOLD);
    // One second more than the 30 of the countdown, so that it has surely expired.
    await phone.wait(31_000);
    await says('Time has expired.');
    await phone.press('More Time');
    await says(OVER_HUNDRED);
    expect(phone.tap.verifyPasscode.mock.calls).toEqual([['2468']]);
    // The transaction still requires the passcode, so moreTime disarms the phone and returns to
    // the passcode view instead of asking the plugin for more time.
    expect([phone.tap.disablePayment.mock.calls.length, phone.tap.requestMoreTime.mock.calls.length]).toEqual([1, 0]);
  });

  it.each([
    [1012, 'Continue', 'verifyPasscode'],
    [1002, 'Retry', 'enablePayment'],
  ] as const)('after %d, a cancel while %s runs leaves the phone disarmed', async (errorCode, button, arms) => {
    phone.reportFailure(errorCode);
    await says(button);
    // Set only once the view is up, so that it delays the check behind the button and not the
    // count made for the failure. Cancel then falls into those 10 seconds, and the check must
    // reject before the plugin is armed.
    phone.tap.getPaymentAvailability.mockReturnValueOnce(new Promise((count) => setTimeout(() => count(9), 10_000)));
    await phone.press(button);
    await phone.press('Cancel');
    await phone.wait(60_000);
    expect([isOpen(), phone.tap[arms].mock.calls]).toEqual([undefined, []]);
  });

  it('a view that was asked for before the flow ended does not come after it', async () => {
    await countDown();
    const views = TestBed.inject(PaymentViewsManagerService);
    // No await stands between this call and the next, so the view is still on its way when the
    // flow ends.
    views.showError('Too late');
    views.hideCurrentPaymentView();
    await phone.wait(100);
    expect(document.querySelector('dialog')).toBeNull();
  });

  it.each([
    ['knows no session', false],
    ['still holds one that was left', true],
  ])('who is out of attempts signs in to reset the passcode, when the host %s', async (_, authenticated) => {
    // In the second case the sign-out is pending and the host refuses it, so the session still
    // reads as authenticated. The member must nevertheless reach the state for those who are not
    // signed in.
    phone.host.answers('loginStatus.get', { authenticated }).refuses('logout.add', 503);
    if (authenticated) pendingSignOut.mark();
    const go = vi.spyOn(TestBed.inject(StateService), 'go').mockReturnValue(undefined as never);
    // The used-up count survives the failure below, because failed() keeps the transaction when
    // the passcode was wrong.
    await useUpAttempts();
    phone.reportFailure(1008);
    await phone.press('Reset passcode');
    expect([go.mock.calls, isOpen(), TestBed.inject(PaymentMarks).paymentFlowPasscodeResetIsOn]).toEqual([
      [['app.payment.payment_reset_passcode_not_login']],
      undefined,
      true,
    ]);
  });
});

describe('on the tap-to-pay page', () => {
  beforeEach(() => start({ hasScreens: false }));

  it('nothing is offered that leads to a screen', async () => {
    phone.reportFailure(1011, 'PAYMENT_ERROR_CARD_DECLINED');
    await says('contact us');
    await phone.wait(100);
    expect(phone.button('Choose a new card')).toBeUndefined();

    // Must come after the first failure: a failure other than a wrong passcode finishes the
    // transaction, which would set the attempts back to 0.
    await useUpAttempts();
    phone.reportFailure(1008);
    await says('Passcode entered is invalid.');
    expect(phone.button('Reset passcode')).toBeUndefined();
  });

  it('a decline still offers its way out after "contact us"', async () => {
    phone.reportFailure(1011, 'PAYMENT_ERROR_CARD_DECLINED');
    await phone.press('contact us');
    // The contact page is opened through the shell, so the error view stays and its Cancel can
    // still end the flow.
    expect(phone.shell.heard).toContainEqual(['webvjump.changeToServer', CONTACT_US, null]);
    await phone.press('Cancel');
    expect(phone.given('exitQuenbyApp')).toHaveLength(1);
  });

  it('a demand for a new passcode is told, with a way out and none to pay', async () => {
    // Without screens, leadToNewPasscode() shows a final error instead of going to the state where
    // the passcode is changed.
    nuvEvents.broadcast('paymentstap.passcodeResetRequired');
    await says('log into the mobile app and reset');
    expect(phone.button('Retry')).toBeUndefined();
    await phone.press('Cancel');
    // Leaving this error only closes the flow; the plugin is not told to disable a payment.
    expect([isOpen(), phone.given('exitQuenbyApp'), phone.tap.disablePayment.mock.calls]).toEqual([
      undefined,
      [[]],
      [],
    ]);
  });
});
