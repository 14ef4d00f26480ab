/*
 * Tests the simulated host itself: its sign-in page, the pages a member sees there, and the panel
 * that steers it. Some steps go through the page and others straight to the host's api with
 * page.request, which shares the page's cookies and so acts as the same signed-in member. This
 * lets a test change something on one side and check it on the other.
 */
import { expect, test } from '@playwright/test';
import { sentByHost, tellHost } from './host';

const HOST = '/api-proxy/host/brindle.com/';

test('the sign-in page refuses a wrong PAC, and leads a member to where the app wanted to go', async ({ page }) => {
  await page.goto(`${HOST}/OnlineBanking/Logon?targetPageId=nativeBridge&localPath=help&debug=true&X-DeviceId=1`);
  await page.getByLabel('Member number').fill('1001');
  const pac = page.getByLabel('Personal Access Code');
  await pac.fill('9999');
  await pac.press('Enter');
  await expect(page.getByRole('alert')).toContainText('is not right');
  // The refusal keeps the member number, which is why just the PAC is filled in again below.
  await expect(page.getByLabel('Member number')).toHaveValue('1001');

  // The app's own page is replaced by an empty one, so the address checked at the end is the one
  // the host led to, not one the app moved on to.
  await page.route('/', (route) => route.fulfill({ body: '' }));
  await pac.fill('1234');
  await pac.press('Enter');
  await expect(page).toHaveURL('/#/app/help');
});

test('a page of a member’s own asks for a sign-in first, and its QuickView switch shows balances to the signed-out device', async ({
  page,
}) => {
  await page.goto(`${HOST}app//OnlineBanking/Settings/?openPreferences=true`);
  await page.getByRole('button', { name: 'Anna' }).click();
  await page.getByLabel('QuickView').check();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('status')).toHaveText('Saved.');

  // The token has to be fetched while the member is signed in. After the logout it is what the
  // balance request carries in place of a session.
  const quickViewOfflineTokenInfo: unknown = await (await page.request.get(`${HOST}api/quickviewToken`)).json();
  await page.request.post(`${HOST}api/logout`, { data: {} });
  const balances = await page.request.put(`${HOST}api/quickviewBalance`, { data: { quickViewOfflineTokenInfo } });
  expect(await balances.json()).toContainEqual(expect.objectContaining({ acctDesc: 'Everyday Chequing' }));
});

test('the pages show what belongs to the member who is signed in, in French too', async ({ browser }) => {
  const page = await browser.newPage({ locale: 'fr-CA' });
  await tellHost(page, { member: 'olivia' });
  await page.goto(`${HOST}OnlineBanking/Accounts/Activity/?backToLocal=true&account=0:0`);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/^Overdrawn Chequing/);
  await expect(page.getByText('-1 234,56 $').first()).toBeVisible();
  await page.close();
});

test('the panel offers the features’ scenarios, and shows what the host has mailed', async ({ page }) => {
  const ask = async (method: string, path: string, data?: object) =>
    (await (await page.request.fetch(`${HOST}api/${path}`, { method, data })).json()) as Record<string, string>;
  await tellHost(page, { member: 'anna', scenarios: { moneyManager: 'PENDING' } });
  await page.goto('/shell/');

  const enrolment = page.getByRole('combobox', { name: 'Money manager' });
  await expect(enrolment).toHaveValue('PENDING');
  await enrolment.selectOption('out of order');
  // The panel passes the choice on in its own time, so the host is asked repeatedly until its
  // answer changes.
  await expect.poll(() => ask('GET', 'memberData')).toMatchObject({ responseCode: 'GENERAL_ERROR' });

  // The host assigns the contact's id, and the money request needs it to find the address to mail.
  const { contactId } = await ask('POST', 'interacContactAdd', { contactName: 'Lee', emailAddress: 'lee@example.com' });
  await ask('PUT', 'initiateMoneyRequestSend', { contactId, amount: 20, accountId: 'account-1001101' });
  await expect(page.getByText('Anna requests $20.00.')).toBeVisible();
  // An array must match in length too, so exactly one message was sent.
  expect(await sentByHost(page)).toMatchObject([{ to: 'lee@example.com' }]);
});
