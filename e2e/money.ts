import type { Page } from '@playwright/test';
import { expect } from '@playwright/test';

export function button(page: Page, name: string | RegExp) {
  return page.getByRole('button', { name, exact: true }).filter({ visible: true });
}

/** The page of the host that the shell shows over the app. */
export function hostPage(page: Page) {
  return page.frameLocator('iframe[title="Host page"]');
}

/** Opens a feature as a member does, from the menu beside a screen. */
export async function fromMenu(page: Page, name: string | RegExp): Promise<void> {
  await button(page, 'Menu').click();
  await page.getByRole('navigation').getByRole('button', { name, exact: true }).click();
}

/** What the host itself says, whatever the app shows. */
export async function askHost(page: Page, path: string) {
  const answer = await page.request.get(`/api-proxy/host/brindle.com/${path}`);
  expect(answer.ok()).toBe(true);
  return answer;
}

/** The balance of the member's first account, in the host's own books. */
export async function balanceAtHost(page: Page): Promise<number> {
  const answer = await askHost(page, 'api/memberAccounts');
  const { memberships } = (await answer.json()) as { memberships: { accounts: { balance: number }[] }[] };
  return memberships[0].accounts[0].balance;
}

/** How many of the member's payments the host holds for approval. */
export async function heldAtHost(page: Page): Promise<number> {
  const scheduled = await askHost(page, 'OnlineBanking/Scheduled');
  return (await scheduled.text()).split('Waiting for approval').length - 1;
}

/** The host acts on the method's request at once, and its answer waits until the test lets it through, or loses it. */
export async function holdAnswer(page: Page, method: string) {
  let decide: (isDelivered: boolean) => void;
  let acted: () => void;
  const decided = new Promise<boolean>((resolve) => (decide = resolve));
  const hostHasActed = new Promise<void>((resolve) => (acted = resolve));
  await page.route(`**/api/${method}`, async (route) => {
    const response = await route.fetch();
    acted();
    await ((await decided) ? route.fulfill({ response }) : route.abort());
  });
  return { hostHasActed, deliver: () => decide(true), lose: () => decide(false) };
}

/** Two taps on the right half of a button, the second as the next screen arrives. */
export async function tapThrough(page: Page, name: string, next: string): Promise<void> {
  await button(page, name).click({ trial: true });
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  const tap = () => page.mouse.click(x + 0.75 * width, y + height / 2);
  // With its animations standing still the next screen has only just come, however slow this machine is.
  const browser = await page.context().newCDPSession(page);
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0 });
  await tap();
  await expect(button(page, next)).toBeEnabled();
  await tap();
  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
}

/** "YYYY-MM-DD", far enough from today for any time zone. */
export function dayIn(days: number): string {
  return new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);
}
