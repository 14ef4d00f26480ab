/*
 * Walks through the app's states, fills in their fields, has the shell report the sign-in again
 * some seconds later, and compares each screen before and after. `lookClosely` marks every element
 * that it lists, so a part that was drawn anew gives itself away even if it looks the same.
 */
import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { typeEverywhere } from './handover';
import { READY_TO_PAY } from './payments';
import { allStates, atRest } from './screens';
import { beginWalk, visit } from './walk';

/**
 * Together the first two patterns leave out `invoicing`, which the bakery walks instead, and
 * `payment_validate`, which matches none of the three.
 */
const STRETCHES: readonly { states: RegExp; member: MemberKey }[] = [
  { states: /^app\.(?!invoicing)[a-l]/, member: 'anna' },
  { states: /^app\.(?!payment_validate)[m-z]/, member: 'anna' },
  { states: /^app\.invoicing/, member: 'bakery' },
];
/**
 * Well below the 61 seconds by which `reportAnotherSignIn` moves the clock to pass for somebody
 * else.
 */
const SOME_SECONDS = 10_000;

/** What the fields hold, and whether the screen's parts are those that the test has seen. Home reads its balances now and then. */
function lookClosely(page: Page): Promise<string[]> {
  return page.locator('main :not(nuv-spinner, nuv-spinner *)').evaluateAll((parts) =>
    parts.map((part) => {
      const isKnown = part.hasAttribute('data-seen');
      part.setAttribute('data-seen', '');
      return `${part.localName} ${isKnown} ${part instanceof HTMLInputElement ? part.value : ''}`;
    }),
  );
}

for (const { states, member } of STRETCHES)
  test(`a sign-in that the shell reports once more changes nothing on ${states}`, async ({ page }) => {
    test.setTimeout(300_000);
    let now = Date.now();
    await page.clock.setSystemTime(now);
    await beginWalk(page, member, READY_TO_PAY);
    for (const state of (await allStates(page)).filter((name) => states.test(name))) {
      await visit(page, state);
      await typeEverywhere(page);
      await atRest(page);
      // This look only sets the marks. The next one then reads `true` for each part that has
      // stayed, as the comparison needs.
      await lookClosely(page);
      const before = await lookClosely(page);
      await page.clock.setSystemTime((now += SOME_SECONDS));
      await page.evaluate(() => window.shell?.sessionChanged());
      await atRest(page);
      // A soft check lets the walk go on after a failure, and names the state.
      expect.soft(await lookClosely(page), state).toEqual(before);
    }
  });
