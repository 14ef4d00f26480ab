/*
 * Puts a plugin on the window that gives one answer to whatever it is asked, and checks when
 * `Vorn` looks for it and how it reads yes and no.
 */
import { TestBed } from '@angular/core/testing';
import { Vorn } from './vorn';

afterEach(() => vi.unstubAllGlobals());

const offers = (answer: unknown) =>
  vi.stubGlobal('dunmere', {
    VornPlugin: new Proxy({}, { get: () => (success: (answer: unknown) => void) => success(answer) }),
  });

it('waits for a plugin that comes with the platform, after it was asked', async () => {
  vi.stubGlobal('cordova', {});
  // Asked before the plugin exists: it is looked up only once the platform is ready, so one that
  // arrives in between is found.
  const asked = TestBed.inject(Vorn).getMpaId();
  offers('mpa-1');
  document.dispatchEvent(new Event('deviceready'));
  expect(await asked).toBe('mpa-1');
});

it.each([
  ['getIsPasscodeSetPref', 'false', false],
  ['getPasscodeAlwaysRequiredPref', 1, true],
  ['verifyPasscode', 'false', false],
  ['getPasscodeAttempts', 1, 1],
  ['isPaymentSetup', undefined, undefined],
  // Whoever asks must not take it for "no passcode".
  ['getIsPasscodeSetPref', undefined, 'fails'],
  ['getPasscodeAlwaysRequiredPref', '', 'fails'],
] as const)('%s, answered with %j, says %j', async (operation, answer, says) => {
  offers(answer);
  expect(
    await TestBed.inject(Vorn)
      [operation]('')
      .catch(() => 'fails'),
  ).toBe(says);
});
