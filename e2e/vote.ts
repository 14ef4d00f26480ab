/*
 * Finds and presses the controls of the voting steps, and asks the host which ballots it holds.
 * reachReview strings these helpers into one known ballot, from the first step to the review.
 */
import { Page, expect } from '@playwright/test';
import { button } from './controls';
import { askHost } from './host';

export const candidate = (page: Page, name: string) => page.getByRole('checkbox', { name });
/**
 * A name matches in part, so a resolution's first words are enough.
 */
export const preference = (page: Page, resolution: string, name: string) =>
  page.getByRole('group', { name: resolution }).getByRole('radio', { name });

export async function ballotsAtHost(page: Page): Promise<unknown> {
  return (await askHost(page, 'scrutineer/ballots')).json();
}

/**
 * The step's text picks the footer, so the click waits until that step is shown.
 */
export async function next(page: Page, step: string): Promise<void> {
  await page.locator('footer').filter({ hasText: step }).getByRole('button').click();
}

/** Anna ticks one candidate, says Yes to the first resolution and leaves the second open. */
export async function reachReview(page: Page): Promise<void> {
  await page.getByRole('radio', { name: 'Dr. Anna Tremblay' }).check();
  await next(page, 'Step 1 of 4');
  await candidate(page, 'Priya Raman').check();
  await next(page, 'Step 2 of 4');
  await preference(page, 'Term limits', 'Yes').check();
  await next(page, 'Step 3 of 4');
  await expect(button(page, 'Priya Raman')).toBeVisible();
}
