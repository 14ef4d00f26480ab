import { expect, test } from '@playwright/test';
import { tellHost } from './host';

test('home shows one account after the other, and the same one again on the way back without asking the host', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await page.goto('/');
  const preview = page.locator('zq-m-quickview');
  const shown = (name: string) => expect(preview.getByText(name)).toBeInViewport({ ratio: 1 });
  await shown('Everyday Chequing');

  await preview.getByRole('button', { name: 'Next' }).click();
  await shown('High Interest Savings');
  await preview.getByText('High Interest Savings').hover();
  await page.mouse.wheel(250, 0);
  await shown('US Dollar Savings');
  await page.setViewportSize({ width: 600, height: 700 });
  await shown('US Dollar Savings');

  await page.goto('/#/app/calculators');
  await expect(preview).toHaveCount(0);
  await tellHost(page, { fail: { memberAccounts: 500 } });
  await page.goto('/#/app/home');
  await shown('US Dollar Savings');
});

test('a tablet adds the last days of the account, until the member signs out', async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await tellHost(page, { member: 'anna', preview: 'balances' });
  await page.goto('/');
  const preview = page.locator('zq-m-quickview');
  await expect(preview.getByRole('img')).toBeVisible();
  await expect(preview.getByText('Recent Transactions')).toBeVisible();
  await expect(preview.getByText('Top Spending Categories')).toBeVisible();

  await page.getByRole('button', { name: 'Log Out' }).click();
  await expect(preview.getByText('Recent Transactions')).toHaveCount(0);
  await expect(preview.getByText('Everyday Chequing')).toBeVisible();
});
