import type { Page } from '@playwright/test';
import type { Wishes } from '../simulator/control';

/** Tells the simulated host how to behave towards this page's browser: `await tellHost(page, { member: 'anna', fail: { bannerSetup: 500 } })`. */
export async function tellHost(page: Page, wishes: Wishes): Promise<void> {
  const answer = await page.request.post('/simulator/control', { data: wishes });
  if (!answer.ok()) throw new Error(await answer.text());
}
