/*
 * Checks that an answer which comes after the member has gone home has no effect: no change of
 * screen, no payment, no dialog, no launch. Each of these tests holds back one answer of the
 * plugin or the host, leaves, lets the answer come, and waits before it looks. The last test is
 * the counterpart: there the screens are only renewed, and the payment must still start.
 */
import { TestBed } from '@angular/core/testing';
import { BackChain } from '@core/services/backChain';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { MapBridge, NUV } from '@nuv';
import { Navigation } from '@navigation/navigation';
import { PayingPhone, eventually, staysSilent } from '@testing/fakePayments';
import { StateService } from '@uirouter/core';
import images from './data/payment-image.json';
import texts from './data/payment-text.json';

/**
 * The tests overwrite its plugin's answers, so each one gets a new phone.
 */
let phone: PayingPhone;

beforeEach(async () => {
  phone = await new PayingPhone().start({ 'payment-text': texts, 'payment-image': images });
});

/**
 * Home has to be confirmed before the late answer comes. Only then does a later 'home' show that
 * the answer moved nobody.
 */
const leave = async (): Promise<void> => {
  await TestBed.inject(StateService).go('app.home');
  await phone.wait(50);
  expect(phone.screen).toBe('home');
};
const isPaying = () => document.querySelector('nuv-payment-countdown') !== null;

describe('a member who has gone home while the phone’s plugin was thinking', () => {
  it('is not called back to the set-up', async () => {
    // The question stays open until `succeedsLate` answers it, so the member leaves in the middle
    // of it.
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: true, isPaymentSetup: staysSilent });
    await phone.open('cards');
    await phone.press('GET STARTED');
    await leave();
    // No card: to a member who had stayed, `choosePaymentsScreen` would now show the choice of
    // cards.
    await phone.succeedsLate('isPaymentSetup', false);
    await phone.wait(500);
    expect(phone.screen).toBe('home');
  });

  it('does not start a payment', async () => {
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: true, isPaymentSetup: staysSilent });
    await phone.open('cards');
    await phone.press('GET STARTED');
    await leave();
    // With a card the router goes on to the later steps and perhaps to a payment, so the countdown
    // is looked for as well as the screen.
    await phone.succeedsLate('isPaymentSetup', true);
    await phone.wait(2000);
    expect([phone.screen, isPaying()]).toEqual(['home', false]);
  });

  it('is not called back to the settings', async () => {
    phone.vorn.isPaymentSetup = staysSilent;
    await phone.open('settings_current');
    await leave();
    await phone.succeedsLate('isPaymentSetup', true);
    await phone.wait(500);
    expect(phone.screen).toBe('home');
  });

  // `count` and `fail` settle the promise made below: the first row resolves it with 9, the second
  // rejects it with an error object.
  it.each([
    ['the tokens', (count: (left: number) => void) => count(9)],
    [
      'none',
      (_: unknown, fail: (failure: object) => void) => fail({ errorCode: 12345, code: 'APP_NOT_ACTIVATED_HACK' }),
    ],
  ])('is shown no payment once it has counted %s', async (_, answer) => {
    // The answer comes after 5000 ms. Leaving takes a small part of that and the wait afterwards
    // lasts 10,000 ms, so it falls between the leaving and the check.
    phone.tap.getPaymentAvailability.mockReturnValueOnce(
      new Promise((count, fail) => setTimeout(() => answer(count, fail), 5000)),
    );
    await TestBed.inject(StateService).go('app.payment.payment_settings_error');
    void TestBed.inject(NuvLaunchAdaptor).proceedToLaunchPayment({ path: 'payment/payment_get_cards' });
    // The count must have been asked for before the member leaves, or the test would not reach the
    // case it is about.
    await eventually(() => expect(phone.tap.getPaymentAvailability).toHaveBeenCalled());
    await leave();
    await phone.wait(10_000);
    expect([document.querySelector('dialog'), phone.tap.enablePayment.mock.calls]).toEqual([null, []]);
  });

  it('is not called back by the back button that has asked it', async () => {
    NUV.ZqMap = { isMapShowing: false } as MapBridge;
    phone.vorn.getIsPaymentOptionsSetPref = staysSilent;
    await phone.open('settings_changepasscode');
    // Not awaited, because the run may hang on the answer that is being held back.
    void TestBed.inject(BackChain).run();
    await phone.wait(50);
    await leave();
    await phone.succeedsLate('getIsPaymentOptionsSetPref', true);
    await phone.wait(500);
    expect(phone.screen).toBe('home');
  });

  it('does not start a payment from the icon', async () => {
    phone.vorn.getIsPasscodeSetPref = staysSilent;
    await TestBed.inject(StateService).go('app.payment.payment_settings_error');
    // This one is awaited while the passcode question is still open, so the launch must settle
    // without that answer.
    await TestBed.inject(NuvLaunchAdaptor).proceedToLaunchPayment({ path: 'payment/payment_get_cards' });
    await phone.wait(50);
    await leave();
    await phone.succeedsLate('getIsPasscodeSetPref', true);
    await phone.wait(2000);
    expect([phone.screen, isPaying()]).toEqual(['home', false]);
  });
});

describe('a member who has gone home while the host was thinking', () => {
  const forgetPasscode = async (): Promise<void> => {
    await phone.open('settings_changepasscode');
    await phone.press('Forgot Passcode');
  };
  const loosenOption = async (): Promise<void> => {
    // The option starts switched off, so the click below switches it on and SAVE has a change to
    // save.
    phone.vorn.getPaymentAlwaysOnPref = false;
    await phone.open('settings_options');
    document.querySelector<HTMLElement>('[name=alwayson-toggle]')?.click();
    await phone.wait(0);
    await phone.press('SAVE');
  };

  // A member who had stayed would be led to the PAC or to the host's sign-in page, depending on
  // `authenticated`. 'nonsense' has no such field at all.
  it.each([
    ['a forgotten passcode', forgetPasscode, { authenticated: true }],
    ['a forgotten passcode', forgetPasscode, { authenticated: false }],
    ['an option', loosenOption, { authenticated: false }],
    ['an option', loosenOption, 'nonsense'],
  ])('about %s is led nowhere', async (_, ask, answer) => {
    // Set up before the question is asked, so that the question meets the delayed answer. `give`
    // releases it.
    const give = phone.host.answersLater('loginStatus.get');
    await ask();
    await leave();
    give(answer);
    await phone.wait(500);
    // A launch may go through the shell and leave the app's own screen at home, so the screen
    // alone would not prove that nothing happened.
    const launches = phone.shell.heard.filter(([name]) => /executeLogin|changeToLocal/.test(name));
    expect([phone.screen, launches]).toEqual(['home', []]);
  });
});

it('a payment starts although the sign-in has ended under the screen meanwhile', async () => {
  phone.vorn.getIsPasscodeSetPref = staysSilent;
  await phone.open('settings_error');
  await TestBed.inject(NuvLaunchAdaptor).proceedToLaunchPayment({ path: 'payment/payment_get_cards' });
  await phone.wait(50);
  // The renewal comes while the passcode question is open. It must not count as the member's
  // leaving, or the answer below would start nothing.
  await TestBed.inject(Navigation).renew({ fromStart: true });
  await phone.succeedsLate('getIsPasscodeSetPref', true);
  await phone.wait(2000);
  expect(isPaying()).toBe(true);
});
