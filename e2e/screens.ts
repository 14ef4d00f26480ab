import { Page, expect } from '@playwright/test';
import type {} from '../src/NUV-Launch';
import type {} from '../src/NUV-Router';

/** A busy machine takes its time, and nothing here is about speed. */
export const PATIENCE = { timeout: 30_000 };

declare global {
  interface Window {
    /** How many requests the page waits for, once `countRequests` was asked for. */
    openRequests?: number;
  }
}

/** Lets `atRest` wait for the host's answers too. To be called before the page opens. */
export async function countRequests(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const send = window.fetch;
    const count = (by: number) => (window.openRequests = (window.openRequests ?? 0) + by);
    window.fetch = async (...request) => {
      count(1);
      try {
        const answer = await send(...request);
        await answer.clone().blob();
        return answer;
      } finally {
        count(-1);
      }
    };
  });
}

/** The names of all states that show a screen, as the running app's router has them. */
export async function allStates(page: Page): Promise<string[]> {
  await atRest(page);
  return page.evaluate(() => window.NUVRouter?.states() ?? []);
}

/** Opens a state as the shell does. The answer is the state at which the app comes to rest, which may be another. */
export async function open(page: Page, state: string): Promise<string> {
  await page.evaluate((name) => window.NUVLaunch?.runSection(name), state);
  return atRest(page);
}

/** Waits until nothing moves or loads any more, and gives the state on view. */
export async function atRest(page: Page): Promise<string> {
  let state = '';
  await expect
    .poll(async () => (state = await page.evaluate(stateAtRest)), { ...PATIENCE, intervals: [0, 20, 50] })
    .toMatch(/^app\./);
  return state;
}

/** Runs in the page. While it is not at rest, it tells why. */
async function stateAtRest(): Promise<string> {
  const isShown = (part: Element) => part.checkVisibility({ visibilityProperty: true });
  const look = (): string => {
    const shell = document.querySelector('html > div')?.shadowRoot;
    if (window.openRequests) return 'a request is open';
    if (window.shell?.isCrossing()) return 'the shell has yet to answer';
    if (shell?.querySelector('.busy:popover-open, .splash:popover-open')) return 'the shell covers the app';
    if ([...document.querySelectorAll('.spinner, [aria-busy=true]')].some(isShown)) return 'something loads';
    if (document.getAnimations().some(isGoingToEnd)) return 'something moves';
    return window.NUVRouter?.current() || 'a move is under way';
  };
  const isGoingToEnd = ({ playState, effect }: Animation) =>
    playState === 'running' && effect?.getComputedTiming().endTime !== Infinity;

  // One step begins the next: an answer is drawn in the following frame, and what is drawn may ask again.
  const first = look();
  for (let frame = 0; frame < 3; frame++) {
    await new Promise(requestAnimationFrame);
    if (look() !== first) return 'something has changed';
  }
  return first;
}
