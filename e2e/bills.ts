/*
 * Fills in a bill payment and takes it to its confirmation. Call fillIn first, because
 * toConfirmation looks for the $18.07 entered there.
 */
import { Page, expect } from '@playwright/test';
import { button } from './controls';

export async function fillIn(page: Page, payee = /^City Hydro/, account = /Chequing/): Promise<void> {
  await page.getByLabel('Amount:').fill('18.07');
  await button(page, /^From:/).click();
  await button(page, account).first().click();
  await button(page, /^To:/).click();
  await button(page, payee).click();
}

export async function toConfirmation(page: Page): Promise<void> {
  await button(page, 'Pay This Bill').click();
  await expect(page.getByText('$18.07')).toBeVisible();
}
