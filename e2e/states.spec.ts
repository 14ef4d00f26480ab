import fs from 'node:fs';
import path from 'node:path';
import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { EXAMPLES, statesAfter } from './calculatorExamples';
import { NARROWEST, TEXT_CHECKS, checkScreen } from './checkScreen';
import { READY_TO_PAY } from './payments';
import { allStates } from './screens';
import { beginWalk, visit } from './walk';

/** The walk has stretches, which run side by side. A state belongs to the first that fits its name. */
const STRETCHES: readonly { name: string; states: RegExp; member: MemberKey }[] = [
  { name: 'invoicing', states: /^app\.invoicing/, member: 'bakery' },
  { name: 'lending', states: /^app\.lending/, member: 'anna' },
  { name: 'mobile debit', states: /^app\.payment/, member: 'anna' },
  { name: 'alerts, spending and rewards', states: /^app\.(alerts|spending|memberReward)/, member: 'anna' },
  { name: 'the rest of the app', states: /./, member: 'anna' },
];

/** These have nothing to show, and only decide where the member goes. */
const LEADS_ON: Readonly<Record<string, string | undefined>> = {
  'app.lending.router': 'app.lending.application.loan',
  'app.lending.application': 'app.lending.application.loan',
  'app.memberReward': 'app.memberReward_disclaimer',
  'app.payment.payment_settings_current': 'app.payment.payment_settings',
};

/** It is their purpose to tell of a failure. */
const TELLS_OF_FAILURE = /_errors?$|_not_login$/;

/** `calculators.spec.ts` checks these as it works out each example. */
const LATER_IN_CALCULATORS = Object.values(EXAMPLES)
  .flatMap(statesAfter)
  .filter((state) => /\.(step\d|results)$/.test(state));

/** The states that need earlier steps: a journey takes those, and checks the state when it gets there. */
function checkedByJourneys(): string[] {
  return fs
    .readdirSync(import.meta.dirname)
    .filter((file) => file.endsWith('.spec.ts'))
    .map((file) => fs.readFileSync(path.join(import.meta.dirname, file), 'utf8'))
    .flatMap((journeys) => [...journeys.matchAll(/^ +await checkScreen\(page, '(.+)'(, FLAWLESS)?\);$/gm)])
    .map(([, state]) => state);
}

async function statesOf(page: Page, stretch: (typeof STRETCHES)[number]): Promise<string[]> {
  const elsewhere = [...checkedByJourneys(), ...LATER_IN_CALCULATORS];
  const states = (await allStates(page))
    .filter((state) => STRETCHES.find(({ states }) => states.test(state)) === stretch)
    .filter((state) => !elsewhere.includes(state));
  expect(states).not.toEqual([]);
  return states;
}

for (const stretch of STRETCHES) {
  for (const language of ['en', 'fr'] as const) {
    test(`every state of ${stretch.name} opens without a fault (${language})`, async ({ page }) => {
      test.slow();
      await beginWalk(page, stretch.member, { ...READY_TO_PAY, language });
      await page.setViewportSize({ width: NARROWEST, height: 568 });

      for (const state of await statesOf(page, stretch)) {
        const shown = LEADS_ON[state] ?? state;
        const reached = await visit(page, state);
        expect.soft(reached, `${state} opens by itself, or a journey checks it`).toBe(shown);
        if (reached !== shown) continue;
        await checkScreen(page, shown, language === 'fr' ? TEXT_CHECKS : undefined);
        const failures = await page.locator('.box.errors').allInnerTexts();
        if (!TELLS_OF_FAILURE.test(state)) expect.soft(failures, `${state} works`).toEqual([]);
      }
    });
  }
}
