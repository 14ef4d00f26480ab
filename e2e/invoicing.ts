import { Page, expect } from '@playwright/test';
import { tellHost } from './host';

interface Listed {
  readonly invoiceNumber: string;
  readonly customerName: string;
  readonly invoiceStatus: string;
}

/** Taps the buttons one after the other. Of two with one name, that of a question on top. */
export async function tap(page: Page, ...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) await page.getByRole('button', { name, exact: true }).last().click();
}

/** The bar's back button, which must lead to the screen of that title. */
export async function backTo(page: Page, title: string): Promise<void> {
  await tap(page, 'Back');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(title);
}

export async function addLine(page: Page, rate: string, taxes: readonly string[] = []): Promise<void> {
  await tap(page, 'Add Line Item');
  await page.getByLabel('Description').fill('Wedding cake');
  await page.getByLabel('Rate').fill(rate);
  await page.getByLabel('Quantity').fill('2');
  if (taxes.length) {
    await tap(page, 'Add a tax');
    for (const name of taxes) await page.getByRole('switch', { name }).check();
    await tap(page, 'Apply Tax');
  }
  await tap(page, 'Add Line Item');
  await expect(page.getByRole('button', { name: 'Remove Wedding cake' })).toBeVisible();
}

/** Leaves the bakery in the editor with its next invoice, INV-0057, ready to be sent. */
export async function writeInvoice(page: Page): Promise<void> {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing');
  await tap(page, 'Create Invoice', 'Add Customer', 'Harbour Hotel');
  await addLine(page, '100');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0057');
}

/** The host's own records of the invoices with that number. */
export async function storedAs(page: Page, number: string): Promise<Listed[]> {
  const answer = await page.request.get('/api-proxy/host/brindle.com/api/invoiceList');
  return ((await answer.json()) as Listed[]).filter(({ invoiceNumber }) => invoiceNumber === number);
}
