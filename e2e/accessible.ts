import AxeBuilder from '@axe-core/playwright';
import { Page, expect } from '@playwright/test';

/** No finding at all, however slight, within what the selector names. */
export async function expectAccessible(page: Page, part: string): Promise<void> {
  expect((await new AxeBuilder({ page }).include(part).analyze()).violations).toEqual([]);
}
