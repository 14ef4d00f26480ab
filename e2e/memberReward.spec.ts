/*
 * Follows a member through the rewards pages: the disclaimer, the amounts saved, given and earned,
 * the estimators, and the case of a member without data. Failures are switched on at the host and
 * off again within a test, so that one screen is seen to fail and then to recover. The estimators
 * are opened by their own address and meet no disclaimer on the way.
 */
import { Page, expect, test } from '@playwright/test';
import { FLAWLESS, checkScreen } from './checkScreen';
import { tellHost } from './host';
import { tapHomeIcon } from './homeIcon';
import { openInShell } from './shell';

// Called at the top level, this triples the time limit of each test below.
test.slow();

/**
 * The search is limited to the main region, since a second button of the same name elsewhere would
 * make the click fail. Exact keeps a short name such as Save from matching a longer one.
 */
const button = (page: Page, name: string) => page.getByRole('main').getByRole('button', { name, exact: true });

/**
 * The tick has to come before OK, because OK without it leads home, as the first test shows.
 */
async function signDisclaimer(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'I have read and understand' }).check();
  await button(page, 'OK').click();
}

test('a member signs the disclaimer, and sees what was saved, earned and given', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Member Rewards');
  await button(page, 'OK').waitFor();
  expect(await shell.hasOverlayEnded()).toBe(true);
  // Without the tick, OK declines: the member lands on home, and the next visit asks again.
  await button(page, 'OK').click();
  await expect(page).toHaveURL(/#\/app\/home/);
  await tapHomeIcon(page, 'Member Rewards');
  await button(page, 'OK').waitFor();
  await tellHost(page, { fail: { disclaimer: 500 } });
  await signDisclaimer(page);
  await expect(page.getByRole('alert')).toContainText('Your acceptance could not be recorded');
  await tellHost(page, { fail: {} });
  // The box stays ticked after the refused attempt, so OK alone is enough now. Had the tick been
  // lost, this would lead home.
  await button(page, 'OK').click();

  await tellHost(page, { fail: { saveOnYear: 503 } });
  await button(page, 'Save').click();
  await expect(page.getByRole('alert')).toContainText('This could not be loaded');
  await tellHost(page, { fail: {} });
  await button(page, 'Try again').click();
  // A list of patterns demands exactly three items in this order, while each pattern need only
  // match a part of its item.
  await expect(page.locator('zq-m-list-item-component')).toHaveText([/Account fees.*167.40/, /e-Transfers/, /ATM/]);
  await button(page, '12 month average').click();
  await expect(page.getByText('$21.45')).toBeVisible();
  await button(page, 'Explanation').click();
  await expect(page.getByText('What a bank would charge for the same accounts.')).toBeVisible();
  // The OK that closes the explanation is sought on the whole page, not just in the main region.
  await page.getByRole('button', { name: 'OK' }).click();
  await shell.pressBack();

  await button(page, 'Give').click();
  await expect(page.getByText('Given through your banking')).toBeVisible();
  await shell.pressBack();
  await button(page, 'Earn').click();
  await button(page, 'Transfer my rewards').click();
  // As text, the log can be searched for the name wherever it stands in an entry. The poll allows
  // for a jump that is logged some time after the tap.
  await expect.poll(async () => JSON.stringify(await shell.log('webvjump'))).toContain('selectMemberReward');
});

test('each estimator keeps its entries and its result while another is on view', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'memberreward/Calculator');
  await checkScreen(page, 'app.memberReward_calculator', FLAWLESS);
  const result = page.locator('nuv-figure .money');
  await page.getByLabel('Interest rate').fill('0.5');
  await page.getByLabel('Investment amount').fill('10.5');
  // Moving to a third field leaves the second one, so both refused entries, 0.5 and 10.5, have
  // been left when the messages are read.
  await page.getByLabel('Allocation rate').focus();
  await expect(page.getByRole('alert').getByRole('listitem')).toHaveText([/^Interest rate/, /^Investment amount/]);
  await expect(button(page, 'CALCULATE')).toBeDisabled();

  await page.getByLabel('Interest rate').fill('4.4');
  await page.getByLabel('Investment amount').fill('10000');
  await expect(page.getByRole('alert')).toBeHidden();
  await button(page, 'CALCULATE').click();
  await expect(result).toHaveText('*$19.36');

  await button(page, 'dividends').click();
  await expect(page.getByText('based on a $300.05 balance:')).toBeVisible();
  await button(page, 'CALCULATE').click();
  await expect(result).toHaveText('*$9.75');
  // Another share is entered, but the line on the balance must go on naming 300.05.
  await page.getByLabel('Member Rewards share').fill('5000.5');
  await expect(page.getByText('based on a $300.05 balance:')).toBeVisible();

  await button(page, 'invest').click();
  await page.getByLabel('Investment amount').press('1');
  // Still the 19.36 from before, although the dividends estimator has shown 9.75 in the meantime.
  await expect(result).toHaveText('*$19.36');
  await page.getByLabel('Allocation rate').press('1');
  // A plain string has to match the whole text, so this means that no amount is left behind the
  // sign.
  await expect(result).toHaveText('*$');
});

test('a French keypad’s comma is the decimal mark of a loan’s rate', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { language: 'fr' }, 'memberreward/Calculator');
  await button(page, 'emprunter').click();
  await page.getByLabel('Montant du prêt').fill('10000');
  // Typed key by key, because fill would set the text at once and no key would be pressed for the
  // comma.
  await page.getByLabel('Taux d’intérêt').pressSequentially('4,4');
  await button(page, 'CALCULER').click();
  // The digits are those of the English test with 4.4 and 10000, so the comma was read as a
  // decimal mark. A rate of 44 would not give them.
  await expect(page.locator('nuv-figure .money')).toHaveText('*19,36\u00a0$');
});

test('a member without reward data is told whom to call, and a host that cannot say leads home', async ({ page }) => {
  await tellHost(page, { member: 'noah' });
  // The request is cut off in the browser, so the page has to name the advice centre without its
  // answer. A route catches only later requests and must therefore stand before the shell opens.
  await page.route(/appProperties.*MemberReward/, (route) => route.abort());
  await openInShell(page, {}, 'memberreward');
  await expect(page.getByText('call the Brindle Credit Union advice centre')).toBeVisible();
  await signDisclaimer(page);
  await expect(page.getByRole('main')).toContainText(/your Member Rewards data is missing.*\d{3}-\d{4}/);
  await button(page, 'Back').click();

  // Now the question whether there is any data fails itself. The member gets a dialog and stays on
  // home, not an empty rewards page.
  await tellHost(page, { fail: { hasRewardData: 'nonsense' } });
  await tapHomeIcon(page, 'Member Rewards');
  await expect(page.getByRole('dialog')).toContainText('This could not be loaded');
  await expect(page).toHaveURL(/#\/app\/home/);
});
