import type { Page } from '@playwright/test';
import { button } from './controls';
import { tellHost } from './host';

export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

/** The host's settings keep the waits short, and their time limit out of reach. */
export async function putAt(page: Page, loanStatus: string, scenarios: Record<string, string> = {}): Promise<void> {
  await tellHost(page, { member: 'anna', scenarios: { loanStatus, loanPolling: 'brisk', ...scenarios } });
}

export async function arriveAt(page: Page, title: string): Promise<void> {
  await page.getByRole('heading', { level: 1, name: title, exact: true }).waitFor();
}

export async function next(page: Page, title: string): Promise<void> {
  await button(page, 'Next').click();
  await arriveAt(page, title);
}

/** A tap waits for the cover to go by itself; an entry into a field does not. */
export async function uncovered(page: Page): Promise<void> {
  await page.locator('dialog.busy').waitFor({ state: 'detached' });
}

export async function enter(page: Page, name: string | RegExp, text: string): Promise<void> {
  const box = page.getByRole('textbox', { name });
  await box.waitFor();
  await uncovered(page);
  await box.fill(text);
}

export async function answer(page: Page, question: RegExp, choice: 'Yes' | 'No'): Promise<void> {
  await page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: choice }).check();
}

export async function passLoanStep(page: Page): Promise<void> {
  await enter(page, 'Loan Amount', '4250');
  await field(page, 'Purpose of Loan').selectOption('Debt Consolidation');
  await field(page, 'Loan Term').selectOption('36 Months');
  await answer(page, /third party/, 'No');
  await next(page, 'Personal Info');
}

/** From the first step to the last one but one. */
export async function fillInApplication(page: Page): Promise<void> {
  await passLoanStep(page);
  await enter(page, 'Mobile Number', '2505550199');
  await next(page, 'Address Info');
  await enter(page, 'Your Monthly Rent', '1450');
  await field(page, 'Housing Situation').selectOption('Rent');
  await next(page, 'Employment Info');
  await enter(page, 'Your Annual Income', '68000');
  await next(page, 'Contact Info');
}
