import { expect, test } from '@playwright/test';
import { tellHost } from './host';

const DEVICES = {
  'a small phone': { width: 360, height: 640 },
  'a phone': { width: 390, height: 844 },
  'a tablet': { width: 768, height: 1024 },
  'a tablet on its side': { width: 1024, height: 768 },
};

for (const [name, viewport] of Object.entries(DEVICES)) {
  test(`home fits ${name} without scrolling, with French labels`, async ({ browser }) => {
    const page = await browser.newPage({ viewport, locale: 'fr-CA' });
    await tellHost(page, { member: 'anna' });
    await page.goto('/');
    await expect(page.locator('.money').first()).toBeVisible();
    await expect(page.locator('.tile .badge')).toHaveText('2');
    const misfits = await page.evaluate(() => {
      const { scrollHeight = 0, clientHeight = 0 } = document.querySelector('.content') ?? {};
      const cut = [...document.querySelectorAll<HTMLElement>('.tile > span')].filter(
        (label) => label.scrollWidth > label.clientWidth,
      );
      return { scrollsBy: scrollHeight - clientHeight, cut: cut.map(({ innerText }) => innerText) };
    });
    expect(misfits).toEqual({ scrollsBy: 0, cut: [] });
    await page.close();
  });
}

test('a desktop browser says that a cheque is deposited in the phone’s own app', async ({ browser }) => {
  const page = await browser.newPage({ locale: 'fr-CA' });
  await tellHost(page, { member: 'anna' });
  await page.goto('/');
  await page.getByRole('button', { name: 'Déposer' }).click();
  await page
    .getByRole('dialog', { name: 'Cette partie est affichée par l’app du téléphone.' })
    .getByRole('button', { name: 'OK' })
    .click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.close();
});
