import { Page, expect } from '@playwright/test';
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

/** What the host itself says, whatever the app shows. */
export async function askHost(page: Page, path: string) {
  const answer = await page.request.get(`/api-proxy/host/brindle.com/${path}`);
  expect(answer.ok()).toBe(true);
  return answer;
}

/** What the app gives the host from now on to add or to change by the method. */
export function sentToHost(page: Page, method: string): unknown[] {
  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.postData() && request.url().endsWith(`/api/${method}`)) sent.push(request.postDataJSON());
  });
  return sent;
}

/** The host acts on the method's request at once, and its answer waits until the test lets it through, or loses it. */
export async function holdAnswer(page: Page, method: string) {
  let decide: (isDelivered: boolean) => void;
  let acted: () => void;
  const decided = new Promise<boolean>((resolve) => (decide = resolve));
  const hostHasActed = new Promise<void>((resolve) => (acted = resolve));
  await page.route(`**/${method}`, async (route) => {
    const response = await route.fetch();
    acted();
    await ((await decided) ? route.fulfill({ response }) : route.abort());
  });
  return { hostHasActed, deliver: () => decide(true), lose: () => decide(false) };
}

/** Takes a step that asks the host for the method, and then lets the time pass that the app waits for an answer. Needs `page.clock`. */
export async function outwait(page: Page, method: string, ms: number, step: () => Promise<unknown>): Promise<void> {
  await Promise.all([page.waitForRequest(new RegExp(`/${method}\\b`)), step()]);
  await page.clock.fastForward(ms);
}
