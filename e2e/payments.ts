import { Page, expect } from '@playwright/test';
import type { ShellSettings } from '../simulator/shell/settings';

/** A phone whose set-up is complete. Its passcode is 1234. */
export const READY_TO_PAY = {
  cardProvisioned: true,
  passcodeSet: true,
  paymentOptionsSet: true,
} satisfies Partial<ShellSettings>;

/** Taps the field, and types on its keypad. */
export async function enterPasscode(page: Page, label: string, digits: string): Promise<void> {
  await page.getByRole('button', { name: new RegExp(`^${label}`) }).click();
  const keypad = page.getByRole('group', { name: new RegExp(`^${label}`) });
  for (const digit of digits) await keypad.getByRole('button', { name: digit }).click();
}

/** Holds the phone to the terminal, once it is asked for. */
export async function tapTerminal(page: Page, terminal: Partial<ShellSettings> = {}): Promise<void> {
  await expect(page.locator('nuv-payment-countdown dialog')).toBeVisible();
  await page.evaluate((settings) => {
    window.shell?.set(settings);
    window.shell?.holdToTerminal();
  }, terminal);
}
