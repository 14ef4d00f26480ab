import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import type { ShellSettings } from '../simulator/shell/settings';
import { hostPage, tap } from './controls';
import { tellHost } from './host';
import { READY_TO_PAY, enterPasscode } from './payments';
import { open } from './screens';
import { openInShell } from './shell';

// The phone pays with Anna's card and asks for her passcode each time, or it takes fingerprints. It is in other hands.

interface Holder {
  readonly member?: MemberKey;
  /** The host has ended the session unnoticed. */
  readonly isTimedOut?: boolean;
}

const HOLDERS: Readonly<Record<string, Holder>> = {
  'nobody signed in': {},
  'a session that has timed out': { member: 'anna', isTimedOut: true },
  'another member': { member: 'maximilian' },
};

interface Try {
  readonly device?: Partial<ShellSettings>;
  readonly on: string;
  readonly act: (page: Page) => Promise<void>;
  /** What a member does and sees whose phone it is not. */
  readonly goOn?: (page: Page) => Promise<void>;
  readonly end: string;
  /** What whoever the host does not know is told, where they are not led to its sign-in page. */
  readonly endUnknown?: RegExp;
}

const NOT_YOURS = 'has not been set up yet for this membership';

/** It is the same for all simulated members, and proves who holds the phone, not whose it is. */
async function provePac(page: Page): Promise<void> {
  await page.getByLabel('PAC').fill('1234');
  await tap(page, 'Verify PAC');
}

async function setPasscode(page: Page): Promise<void> {
  await enterPasscode(page, 'Passcode:', '2468');
  await enterPasscode(page, 'Verify Passcode:', '2468');
  await tap(page, 'SET PASSCODE');
}

async function resetPasscode(page: Page): Promise<void> {
  await provePac(page);
  await setPasscode(page);
}

const TRIES: Readonly<Record<string, Try>> = {
  'does without the passcode': {
    on: 'app.payment.payment_settings_options',
    act: async (page) => {
      await page.getByRole('switch', { name: 'Require Passcode' }).click();
      await tap(page, 'SAVE');
    },
    end: NOT_YOURS,
  },
  'has forgotten the passcode': {
    on: 'app.payment.payment_settings_changepasscode',
    act: (page) => tap(page, 'Forgot Passcode'),
    goOn: resetPasscode,
    end: NOT_YOURS,
  },
  'has used up its attempts': {
    on: 'app.payment.payment_current_passcode_errors',
    act: (page) => tap(page, 'RESET PASSCODE'),
    goOn: resetPasscode,
    end: NOT_YOURS,
  },
  'goes straight to the PAC': {
    on: 'app.payment.payment_reset_passcode_login',
    act: provePac,
    goOn: setPasscode,
    end: NOT_YOURS,
  },
  'puts another card on the phone': {
    on: 'app.payment.payment_settings_changecard',
    act: (page) => tap(page, 'SELECT'),
    end: 'Please enter your Personal Access Code',
  },
  'wants to sign in by fingerprint': {
    device: { platform: 'iOS' },
    on: 'app.biometric',
    act: async (page) => {
      await tap(page, 'Accept');
      await page.getByRole('switch').click();
      await tap(page, 'Enable Face/Touch Login');
      await page.getByLabel('Enter PAC').fill('9999');
      await tap(page, 'SAVE');
    },
    end: 'Your PAC is incorrect',
    endUnknown: /Your session has ended|Something is wrong/,
  },
};

/** What the shell's plugins keep. */
function deviceRecord(page: Page): Promise<unknown> {
  return page.evaluate(() => [
    location.search,
    Object.entries(localStorage).filter(([key]) => /^shell\..*\.(card|passcode|activation|keychain)$/.test(key)),
  ]);
}

test.beforeEach(async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('hideModal', 'true'));
  // Some hosts only take note of a new passcode, and judge nothing.
  await page.route('**/passcodeReset', (route) => route.fulfill({ json: {} }));
  // Some go by the device, and take any PAC for it while nobody is signed in.
  const settings = { isSupportedByCU: true, isBiometricLoginEnabled: false, loginKey: '', nickname: 'Anna' };
  await page.route('**/api/biometricSettings?*', (route) => route.fulfill({ json: settings }));
  await page.route('**/api/touchID', async (route) => {
    const response = await route.fetch();
    const isRefused = response.status() === 401;
    await route.fulfill(isRefused ? { json: { loginKey: '1', encryptedPac1: 'key' } } : { response });
  });
});

for (const [who, { member, isTimedOut }] of Object.entries(HOLDERS))
  test(`with ${who}, nothing loosens what guards the phone`, async ({ page }) => {
    test.slow();
    for (const [what, { device, on, act, goOn, end, endUnknown }] of Object.entries(TRIES))
      await test.step(`who ${what}`, async () => {
        await page.goto('about:blank');
        await tellHost(page, { member });
        await openInShell(page, { ...READY_TO_PAY, passcodeAlwaysRequired: true, ...device });
        await expect(page.getByRole('button', { name: member ? 'Log Out' : 'Log In' }).first()).toBeVisible();
        await open(page, on);
        const before = await deviceRecord(page);
        if (isTimedOut) await tellHost(page, { member: null });

        // Without a sign-in there are no cards to choose from.
        if (member || on !== 'app.payment.payment_settings_changecard') await act(page);
        if (member && !isTimedOut) {
          await goOn?.(page);
          await expect(page.getByText(end)).toBeVisible();
        } else if (endUnknown) {
          await expect(page.getByText(endUnknown)).toBeVisible();
        } else {
          await expect(hostPage(page).getByRole('button', { name: 'Anna' })).toBeVisible();
        }
        expect(await deviceRecord(page)).toEqual(before);
      });
  });

test('a sign-in as somebody else resets no passcode', async ({ page }) => {
  await openInShell(page, { ...READY_TO_PAY, passcodeAttempts: 0 });
  await open(page, 'app.payment.payment_current_passcode_errors');
  const before = await deviceRecord(page);
  await tap(page, 'RESET PASSCODE');
  await hostPage(page).getByRole('button', { name: 'Maximilian' }).click();
  await setPasscode(page);
  await expect(page.getByText(NOT_YOURS)).toBeVisible();
  expect(await deviceRecord(page)).toEqual(before);
});
