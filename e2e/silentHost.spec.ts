import { expect, test } from '@playwright/test';
import { outwait, tellHost } from './host';
import { openInShell } from './shell';

test('the app starts with the texts that it ships when the host keeps its own back', async ({ page }) => {
  await tellHost(page, { fail: { appProperties: 'never' } });
  await page.clock.install();
  await outwait(page, 'appProperties', 4000, () => page.goto('/'));
  await expect(page.getByRole('button', { name: 'Log In', exact: true })).toBeVisible();
});

test('a hotel’s sign-in page in place of the host’s answer is a failure to the member', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { 'touchID.add': 'nonsense' } });
  await openInShell(page, { platform: 'iOS' }, 'biometric');
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'Enable Face/Touch Login' }).click();
  await page.getByLabel('Enter PAC').fill('1234');
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByText('Something is wrong, please try again later.')).toBeVisible();
});
