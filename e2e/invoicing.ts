import { Page, expect } from '@playwright/test';
import { askHost, tellHost } from './host';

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
  await fillInInvoice(page);
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0057');
}

/** From the bakery's dashboard. */
export async function fillInInvoice(page: Page): Promise<void> {
  await tap(page, 'Create Invoice', 'Add Customer', 'Harbour Hotel');
  await addLine(page, '100');
}

export async function toMoneyRequest(page: Page): Promise<void> {
  await fillInInvoice(page);
  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue');
  await tap(page, /Invoice payments will be deposited/, 'Business Chequing', 'Send & Request Money');
}

/** From another screen of invoicing. Who has signed up is not led there, so the host forgets an earlier time. */
export async function toTerms(page: Page): Promise<void> {
  await tellHost(page, { scenarios: { invoicingEnrolment: 'lapsed' } });
  await page.evaluate(() => (location.hash = '/app/invoicing'));
  await tap(page, 'Sign Up Now', 'Please select an Account', /^Business Chequing/);
}

interface Offer {
  readonly accounts?: object[];
  readonly accountList?: object[];
}

/** Puts an account that the host does not know before those of the member, so that choosing another matters. */
export async function offerAnotherAccount(page: Page): Promise<void> {
  await page.route(/\/api\/(memberAccounts|chequingAccounts)/, async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as Offer[] | { memberships: Offer[] };
    const [{ accounts = [], accountList = accounts }] = Array.isArray(answer) ? answer : answer.memberships;
    accountList.unshift({ ...accountList[0], accountId: 'unknown', name: 'Other', description: 'Other' });
    await route.fulfill({ response, json: answer });
  });
}

/** The host's own records of the invoices with that number. */
export async function storedAs(page: Page, number: string): Promise<Listed[]> {
  const invoices = (await listedAtHost(page, 'invoiceList')) as Listed[];
  return invoices.filter(({ invoiceNumber }) => invoiceNumber === number);
}

/** What the member does on a computer while the app is open. */
export async function changeAtHost(page: Page, method: string, data: object): Promise<void> {
  const answer = await page.request.put(`/api-proxy/host/brindle.com/api/${method}`, { data });
  expect(answer.ok()).toBe(true);
}

export async function listedAtHost(page: Page, method: string): Promise<unknown[]> {
  return (await (await askHost(page, `api/${method}`)).json()) as unknown[];
}
