/*
 * Fills in calculator screens and reads them back by their labels. The type of a value decides
 * which control is used, and filling and checking choose alike, so the same entries can be entered
 * and later expected.
 */
import { Locator, Page, expect } from '@playwright/test';
import { button } from './controls';

/** By label: a number is typed, a text is picked from the field's list, and true or false turns a switch. */
export type Entries = Record<string, number | string | boolean>;

export const input = (page: Page, label: string): Locator => page.getByRole('textbox', { name: label, exact: true });
export const picker = (page: Page, label: string): Locator => field(page, label).getByRole('button');
export const screen = (page: Page): Locator => page.locator('nuv-calculator-page');
export const messages = (page: Page): Locator => page.getByRole('alert').getByRole('listitem');
/**
 * Finds the labels of the marked fields, not their messages, as the label must be a direct child.
 */
export const marked = (page: Page, as: 'error' | 'warning' = 'error'): Locator => page.locator(`.has-${as} > label`);

export async function enter(page: Page, entries: Entries): Promise<void> {
  for (const [label, value] of Object.entries(entries)) {
    if (typeof value === 'boolean') await page.getByRole('switch', { name: label }).setChecked(value);
    else if (typeof value === 'number') await input(page, label).fill(String(value));
    else await pick(page, label, value);
  }
}

export async function expectEntered(page: Page, entries: Entries): Promise<void> {
  // Numbers are compared by value, so a box that shows 5.50 meets an expected 5.5.
  for (const [label, value] of Object.entries(entries)) {
    if (typeof value === 'boolean')
      await expect(page.getByRole('switch', { name: label })).toBeChecked({ checked: value });
    else if (typeof value === 'number')
      await expect.poll(async () => Number(await input(page, label).inputValue())).toBe(value);
    else await expect(picker(page, label)).toHaveText(value);
  }
}

/** Fills one step after the other, and calculates on the last. */
export async function calculate(page: Page, ...steps: Entries[]): Promise<void> {
  for (const [i, entries] of steps.entries()) {
    await enter(page, entries);
    await button(page, i < steps.length - 1 ? 'Continue' : 'Calculate').click();
    // With three steps, index 0 waits for "Step 2 of" and index 1 for "Step 3 of". Without the
    // wait, the next entries could go into the step just left.
    if (i < steps.length - 1) await expect(screen(page)).toContainText(`Step ${i + 2} of`);
  }
}

function field(page: Page, label: string): Locator {
  return page.locator('nuv-field').filter({ has: page.getByText(label, { exact: true }) });
}

async function pick(page: Page, label: string, choice: string): Promise<void> {
  await picker(page, label).click();
  // Exact, since "1 year" would also match "11 years".
  await page.getByRole('dialog').getByRole('button', { name: choice, exact: true }).click();
}
