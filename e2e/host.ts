import type { Page } from '@playwright/test';
import type { Wishes } from '../simulator/control';
import type { Sent } from '../simulator/host/inbox';

/** Tells the simulated host how to behave towards this page's browser: `await tellHost(page, { member: 'anna', fail: { bannerSetup: 500 } })`. */
export async function tellHost(page: Page, wishes: Wishes): Promise<void> {
  const answer = await page.request.post('/simulator/control', { data: wishes });
  if (!answer.ok()) throw new Error(await answer.text());
}

/** What the host has texted or mailed for this page's browser, the newest first: `const [{ code }] = await sentByHost(page)`. */
export async function sentByHost(page: Page): Promise<Sent[]> {
  return (await (await page.request.get('/simulator/inbox')).json()) as Sent[];
}
