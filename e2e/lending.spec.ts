import AxeBuilder from '@axe-core/playwright';
import { Page, expect, test } from '@playwright/test';
import { browserPage, browserWindow, takePhoto } from './device';
import { sentByHost, tellHost } from './host';
import { openInShell } from './shell';

// An application has many steps, and pauses of its own.
test.slow();
const AFTER_A_WAIT = { timeout: 15_000 };

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

/** The icon lies on a later page of the grid. */
async function openFromHome(page: Page, icon: string): Promise<void> {
  const tile = button(page, icon);
  await expect(async () => {
    if (await page.locator('[inert]', { has: tile }).count())
      await page.locator('.slides', { has: tile }).press('ArrowRight');
    await tile.click({ trial: true, timeout: 1000 });
  }).toPass();
  await tile.click();
}

async function arriveAt(page: Page, title: string): Promise<void> {
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(title, AFTER_A_WAIT);
  await expect(page.locator('dialog.busy')).toHaveCount(0);
}

async function next(page: Page, title: string): Promise<void> {
  await button(page, 'Next').click();
  await arriveAt(page, title);
}

async function answer(page: Page, question: RegExp, choice: 'Yes' | 'No'): Promise<void> {
  await page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: choice }).check();
}

async function expectAccessible(page: Page): Promise<void> {
  const { violations } = await new AxeBuilder({ page }).analyze();
  expect(violations.filter(({ impact }) => impact === 'serious' || impact === 'critical')).toEqual([]);
}

test('a member applies for a loan, proves a new e-mail address and gets an offer', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page);
  await openFromHome(page, 'Loan Application');
  await button(page, 'Get your offer').click();

  await page.getByRole('textbox', { name: 'Loan Amount' }).fill('4250');
  await field(page, 'Purpose of Loan').selectOption('Debt Consolidation');
  await field(page, 'Loan Term').selectOption('36 Months');
  await answer(page, /third party/, 'No');
  await next(page, 'Personal Info');

  await field(page, 'Mobile Number').fill('2505550199');
  for (const question of [/Foreign PEP/, /Domestic PEP/, /HIO/, /United States/]) await answer(page, question, 'No');
  await answer(page, /other country/, 'Yes');
  await field(page, 'Country of Tax Residence').selectOption('France');
  await field(page, 'Identification Type').selectOption('Tax number (10 digits)');
  await field(page, 'Identification Number').fill('1234567890');
  await expectAccessible(page);
  await button(page, 'Back').click();
  await expect(page.getByRole('textbox', { name: 'Loan Amount' })).toHaveValue('4250');
  await next(page, 'Personal Info');
  await expect(field(page, 'Identification Number')).toHaveValue('1234567890');
  await next(page, 'Address Info');

  await field(page, 'Housing Situation').selectOption('Rent');
  await field(page, 'Your Monthly Rent or Mortgage Payment').fill('1450');
  await next(page, 'Employment Info');
  await field(page, 'Your Annual Income (before tax)').fill('68000');
  await page.keyboard.press('Enter');

  await button(page, 'Update Email Adddress').click();
  await page.getByRole('textbox').fill('anna.l@example.org');
  await next(page, 'Enter Code');
  const [{ to, code = '' }] = await sentByHost(page);
  expect(to).toBe('anna.l@example.org');
  await page.getByRole('textbox').fill(code);
  await button(page, 'Validate').click();
  await next(page, 'Confirmation');

  await expect(page.getByText('A Debt Consolidation loan for 4250 for a term of 36 months.')).toBeVisible();
  for (const consent of await page.getByRole('checkbox').all()) await consent.check();
  await expectAccessible(page);
  await button(page, 'Submit Application').click();
  await arriveAt(page, 'Loan Offer');
  await expect(page.getByText('interest rate of 8.99% and will include an origination fee of $35.')).toBeVisible();
  await button(page, 'Accept this Offer').click();
  await arriveAt(page, 'Income Verification');
});

test('a member proves the income, comes back after a restart, chooses the funding and signs', async ({ page }) => {
  await tellHost(page, { member: 'anna', scenarios: { loanStatus: 'income-documents-pending' } });
  await openInShell(page, {}, 'lending');
  await arriveAt(page, 'Income Verification');
  await button(page, 'Take a Photo').click();
  await takePhoto(page);
  const payStub = { name: 'stub.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
  await page.locator('input[type=file]').setInputFiles(payStub);
  await expect(button(page, 'remove')).toHaveCount(2);
  await button(page, 'Send Files').click();
  await button(page, 'Next').click();
  await expect(page.getByText('Your documents are being reviewed.')).toBeVisible();

  await page.goto('about:blank');
  await openInShell(page, {}, 'lending');
  await arriveAt(page, 'Payment Frequency');
  await field(page, 'Payment Frequency').selectOption('Weekly');
  await expect(page.getByText('Your weekly payment will be')).toBeVisible();
  await next(page, 'Account Details');
  await field(page, 'Deposit Account').selectOption('Everyday Chequing');
  await next(page, 'Sign Documents');

  await button(page, 'View and Sign Documents').click();
  await browserPage(page).getByRole('button', { name: 'Sign' }).click();
  await expect(browserPage(page).getByText('Signed.')).toBeVisible();
  await browserWindow(page).getByRole('button', { name: 'Done' }).click();
  await arriveAt(page, 'Finish');
});

test('a member who opens an account arrives at the partner’s signed in, by one post of the assertion', async ({
  page,
}) => {
  const posts: string[] = [];
  page.on('request', (request) => request.url().endsWith('/v1/auth/saml') && posts.push(request.postData() ?? ''));
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await openFromHome(page, 'Open an Account');
  await button(page, 'Go to GROW').click();

  await expect(browserPage(page).getByText('Welcome, Anna')).toBeVisible();
  await browserWindow(page).getByRole('button', { name: 'Done' }).click();
  expect(posts).toEqual([expect.stringMatching(/^SAMLResponse=[^&]+$/)]);
  expect(await shell.log('browserWindow.executeScript')).toHaveLength(1);
});
