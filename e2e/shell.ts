import type { Page } from '@playwright/test';
import type { LogEntry } from '../simulator/shell/device/log';
import { ShellSettings, writeSettings } from '../simulator/shell/settings';

const SIZES = { phone: { width: 390, height: 844 }, tablet: { width: 1024, height: 768 } };

/** Opens the app in the simulated shell: `const shell = await openInShell(page, { platform: 'iOS', language: 'fr' })`. */
export async function openInShell(page: Page, settings: Partial<ShellSettings> = {}, route = ''): Promise<ShellInPage> {
  await page.setViewportSize(SIZES[settings.device ?? 'phone']);
  await page.goto(`/shell/app/?${writeSettings(settings)}${route && `#/app/${route}`}`);
  return new ShellInPage(page);
}

const BEYOND_SAME_SIGN_IN_MS = 61_000;

/** Somebody else has signed in past the app, after the session of the member before has run out. */
export async function reportAnotherSignIn(page: Page): Promise<void> {
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + BEYOND_SAME_SIGN_IN_MS);
  await page.evaluate(() => window.shell?.sessionChanged());
}

export class ShellInPage {
  constructor(private readonly page: Page) {}

  /** What the app asked of the shell, oldest first; of one plugin or operation, if its name is given. */
  async log(call = ''): Promise<LogEntry[]> {
    const entries = await this.page.evaluate(() => [...(window.shell?.log ?? [])]);
    return entries.filter((entry) => entry.call.startsWith(call));
  }

  /** Whether the app has ended the overlay that a real shell raises when it is asked for a local screen. */
  async hasOverlayEnded(): Promise<boolean> {
    const calls = (await this.log('webvjump')).map(({ call }) => call);
    return calls.lastIndexOf('webvjump.transitionEnd') > calls.lastIndexOf('webvjump.changeToLocal');
  }

  async set(changes: Partial<ShellSettings>): Promise<void> {
    await this.page.evaluate((given) => window.shell?.set(given), changes);
  }

  /** Its plugins come after the first screen. */
  async isReady(): Promise<void> {
    await this.page.waitForFunction(() => window.device);
  }

  async pressBack(): Promise<void> {
    // The key reaches the page no sooner than the plugins do.
    await this.isReady();
    // What has just come in place of a cover does not hear it yet.
    await this.page.waitForFunction(() => !document.querySelector('.page-guard'));
    await this.page.evaluate(() => window.shell?.pressBack());
  }
}
