import { Page, expect } from '@playwright/test';

/** Taps an icon of home, on whichever of its pages it lies. */
export async function tapHomeIcon(page: Page, name: string): Promise<void> {
  const icon = page.locator('.tile', { hasText: name });
  await expect(async () => {
    await icon.evaluate((tile) => tile.closest('.slide')?.scrollIntoView({ behavior: 'instant' }));
    // Only tried: a tap that is late but arrives must not be repeated.
    await icon.click({ timeout: 1000, trial: true });
  }).toPass();
  await icon.click();
}
