import { Locator, Page, expect, test } from '@playwright/test';
import { inConsole } from './checkScreen';
import { PATIENCE, atRest, open } from './screens';
import { ShellInPage } from './shell';
import { Device, beginWalk } from './walk';

declare global {
  interface Window {
    waysOut?: string[];
  }
}

const BANNER_TURN_MS = 8000;
/** No row of the menu leads here, so each of them leaves it. */
const BESIDE_MENU = 'app.settings';

/** Follows every icon, row or banner of a kind, and expects a working screen or page behind each. */
export class Destinations {
  private constructor(
    private readonly page: Page,
    private readonly isSignedIn: boolean,
  ) {}

  /** A business is offered the most. */
  static async on(page: Page, device: Device, { signedIn = true } = {}): Promise<Destinations> {
    test.setTimeout(400_000);
    await page.addInitScript(noteWaysOut);
    await page.clock.install();
    await beginWalk(page, signedIn ? 'bakery' : null, device);
    return new Destinations(page, signedIn);
  }

  followOnHome(buttons: string): Promise<void> {
    return this.followEach('app.home', this.page.locator(buttons), (button) => button.dispatchEvent('click'));
  }

  followMenu(): Promise<void> {
    return this.followEach(BESIDE_MENU, this.page.locator('.menu .row'), async (row) => {
      await this.page.getByRole('button', { name: 'Menu', exact: true }).click();
      await row.click();
    });
  }

  followBanners(): Promise<void> {
    return this.followEach('app.home', this.page.locator('.banner'), async (banner) => {
      while (!(await banner.isVisible())) {
        await this.page.clock.fastForward(BANNER_TURN_MS);
        await atRest(this.page);
      }
      await banner.dispatchEvent('click');
    });
  }

  private async followEach(origin: string, ways: Locator, take: (way: Locator) => Promise<void>): Promise<void> {
    await open(this.page, origin);
    await expect(ways.first()).toBeAttached(PATIENCE);
    await atRest(this.page);
    for (const [index, label] of (await ways.allTextContents()).entries()) {
      await test.step(label.trim() || `number ${index + 1}`, async () => {
        const openedBefore = (await this.openedOutside()).length;
        await take(ways.nth(index));
        await this.expectArrival(origin, openedBefore);
        expect(await inConsole(this.page)).toEqual([]);
        await this.returnTo(origin);
      });
    }
  }

  private async expectArrival(origin: string, openedBefore: number): Promise<void> {
    const outside = async () => (await this.openedOutside()).at(openedBefore);
    const hasLeft = async () =>
      (await atRest(this.page)) !== origin || (await this.shellView().isVisible()) || !!(await outside());
    await expect.poll(hasLeft, { ...PATIENCE, intervals: [0] }).toBe(true);
    await atRest(this.page);

    const hostPage = this.page.locator('iframe[title="Host page"]');
    const address = (await hostPage.count()) ? await hostPage.getAttribute('src') : await outside();
    if (address) await this.expectPage(new URL(address, this.page.url()));
    else if (await this.shellView().isVisible()) await expect(this.shellView()).not.toBeEmpty();
    else await this.expectScreen();
  }

  private async expectPage(address: URL): Promise<void> {
    expect(address.protocol).toMatch(/^https?:$/);
    // Other sites are not ours to test. The device's browser knows this machine by its number.
    if (!['localhost', '127.0.0.1'].includes(address.hostname)) return;
    const answer = await this.page.request.get(address.href);
    await expect(answer).toBeOK();
    if (this.isSignedIn) expect(answer.url()).not.toContain('Logon');
  }

  private async expectScreen(): Promise<void> {
    await expect(this.page.locator('main.view')).toContainText(/\w/, PATIENCE);
    await expect(this.page.locator('.box.errors')).toHaveCount(0);
    await expect.poll(() => new ShellInPage(this.page).hasOverlayEnded(), PATIENCE).toBe(true);
  }

  private async returnTo(origin: string): Promise<void> {
    if (await this.shellView().isVisible()) await this.shellView().getByRole('button', { name: '‹' }).click();
    await expect(this.shellView()).toBeHidden(PATIENCE);
    // The map hands back to the app some time after it has gone.
    await expect.poll(() => this.page.evaluate('NUV.ZqMap.isMapShowing'), PATIENCE).toBe(false);
    await atRest(this.page);
    expect(await open(this.page, origin)).toBe(origin);
  }

  /** A page of the host, the map, or the camera for a cheque. */
  private shellView(): Locator {
    return this.page.locator('dialog.whole.view');
  }

  private openedOutside(): Promise<string[]> {
    return this.page.evaluate(() => window.waysOut ?? []);
  }
}

/** Runs in the page. An address for the device's browser, or for the web view in place of the app, is noted instead of opened. */
function noteWaysOut(): void {
  if (window !== top) return;
  const waysOut: string[] = (window.waysOut = []);
  window.open = (address) => {
    waysOut.push(String(address));
    return null;
  };
  const { navigation } = window as unknown as { navigation: EventTarget };
  navigation.addEventListener('navigate', (event) => {
    const { destination } = event as Event & { destination: { url: string; sameDocument: boolean } };
    if (destination.sameDocument) return;
    event.preventDefault();
    waysOut.push(destination.url);
  });
}
