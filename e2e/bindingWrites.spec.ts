import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { fillIn, toConfirmation } from './bills';
import { button } from './controls';
import { holdAnswer, tellHost } from './host';
import { balanceAtHost } from './money';
import { openInShell } from './shell';

interface BindingWrite {
  readonly member: MemberKey;
  readonly route: string;
  /** From there to the button that sends it. */
  readonly steps: (page: Page) => Promise<unknown>;
  readonly button: string;
  /** The host's method that acts. */
  readonly method: string;
  /** What the host has on record, and what would change again if it acted twice. */
  readonly atHost: (page: Page) => Promise<unknown>;
}

const WRITES: Record<string, BindingWrite> = {
  'paying a bill': {
    member: 'anna',
    route: 'paybills',
    steps: async (page) => {
      await fillIn(page);
      await toConfirmation(page);
    },
    button: 'Confirm',
    method: 'mobileBillPayPayBill',
    atHost: balanceAtHost,
  },
};

for (const [name, write] of Object.entries(WRITES)) {
  test(`${name}: nothing leads away from it, nobody waits for ever, and it is not sent again unasked`, async ({
    page,
  }) => {
    const lostAnswer = page.getByText(/^No answer came/);
    await tellHost(page, { member: write.member });
    await page.clock.install();
    const shell = await openInShell(page, {}, write.route);
    await write.steps(page);
    const before = await write.atHost(page);
    const answer = await holdAnswer(page, write.method);
    await button(page, write.button).click();
    await answer.hostHasActed;
    const after = await write.atHost(page);
    expect(after).not.toEqual(before);

    await expect(page.getByRole('dialog')).toBeVisible();
    await shell.pressBack();
    await page.evaluate(() => {
      window.NUVLaunch?.reloadCurrentState();
      window.NUVLaunch?.runSection('app.home');
      location.hash = '#/app/help';
    });
    await page.clock.fastForward(20_000);
    await button(page, 'Stop Waiting').click();
    await expect(lostAnswer).toBeVisible();

    await page.evaluate(() => window.NUVLaunch?.runSection('app.home'));
    await expect(lostAnswer).toBeHidden();
    await page.evaluate((route) => (location.hash = `#/app/${route}`), write.route);
    await write.steps(page);
    await button(page, write.button).click();
    await expect(page.getByRole('dialog')).toContainText('No answer came');
    await button(page, 'Cancel').last().click();
    await expect(lostAnswer).toBeVisible();
    expect(await write.atHost(page)).toEqual(after);
  });
}
