/*
 * Steps for money transfers that several journeys share: the address of a request, the filling in
 * of a new one, and the way to the confirmation of a payment.
 */
import { Page, expect } from '@playwright/test';
import { button } from './controls';

export const PLUMBER = 'fulfillMoneyRequest/step1?requestId=CA7PIPES';

/**
 * Fills in the form but does not send it, so the caller decides what happens after Continue.
 */
export async function fillInRequest(page: Page): Promise<void> {
  await expect(button(page, 'Continue')).toBeVisible();
  await button(page, /^From:/).click();
  await button(page, /^Maya Chen/).click();
  await button(page, /^To:/).click();
  await button(page, /^Household Chequing account/).click();
  await page.getByLabel('Amount:').fill('120.50');
  await page.getByLabel('Memo:').fill('For the sink');
  await page.getByLabel('Invoice #:').fill('INV-7');
  await page.getByRole('checkbox').check();
}

/**
 * Several accounts may fit the expression, so the first is taken.
 */
async function sendMoney(page: Page, account = /Chequing account/): Promise<void> {
  await expect(button(page, 'Send Money')).toBeVisible();
  await button(page, /^From:/).click();
  await button(page, account).first().click();
  await page.getByRole('checkbox').check();
  await button(page, 'Send Money').click();
}

/**
 * Fits only a payment of $386.50, as that amount is the sign that the confirmation has opened.
 */
export async function toPaymentConfirmation(page: Page, account?: RegExp): Promise<void> {
  await sendMoney(page, account);
  await expect(page.getByText('$386.50')).toBeVisible();
}
