/*
 * Checks home and its banners at several window sizes, and the explanations given where a feature
 * is not available. The simulated host is told beforehand which member is signed in and which
 * answers to replace, then the page is opened and measured or tapped. French is used for the fit,
 * and layout is judged by measured sizes.
 */
import { expect, test } from '@playwright/test';
import { tellHost } from './host';
import { openInShell } from './shell';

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
    // Amounts and the badge arrive from the host after the first paint and take up room, so
    // measuring before they show could miss an overflow.
    await expect(page.locator('.money').first()).toBeVisible();
    await expect(page.locator('.tile .badge')).toHaveText('2');
    const misfits = await page.evaluate(() => {
      const { scrollHeight = 0, clientHeight = 0 } = document.querySelector('.content') ?? {};
      // A label is cut when its text needs more width than its box gives: 90 needed in a box of 80
      // counts, 80 in 80 does not.
      const cut = [...document.querySelectorAll<HTMLElement>('.tile > span')].filter(
        (label) => label.scrollWidth > label.clientWidth,
      );
      return { scrollsBy: scrollHeight - clientHeight, cut: cut.map(({ innerText }) => innerText) };
    });
    // Comparing the whole object makes a failure name the labels that were cut and the distance
    // that home scrolls.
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

test('a banner’s picture keeps its proportions, whatever size its markup names', async ({ page }) => {
  const src = '<img src="/SharedContent/Images/autodeposit-1.svg" width="600" height="340" alt="Promotion">';
  // An entry under fail replaces the host's answer, and with status 200 it serves as a successful
  // one with chosen content.
  await tellHost(page, {
    fail: { bannerSetup: { status: 200, body: { marketingBannerConfigurationList: [{ src }] } } },
  });
  await page.goto('/');
  await expect(page.getByAltText('Promotion')).toBeInViewport({ ratio: 1 });
  await expect(page.getByAltText('Promotion')).toHaveCSS('object-fit', 'contain');
});

test('a banner with a telephone number opens the phone', async ({ page }) => {
  const banner = { marketingBannerConfigurationList: [{ src: 'Call us', link: 'Call' }] };
  const target = [{ bannerJson: [''], url: ['tel:604-555-0143'] }];
  await tellHost(page, {
    fail: { bannerSetup: { status: 200, body: banner }, legacyURL: { status: 200, body: target } },
  });
  await page.goto('/');
  // The test browser has no phone to open, so the attempt to navigate is caught through the
  // Navigation API and passed to the test over the console.
  await page.evaluate("navigation.addEventListener('navigate', (event) => console.log(event.destination.url))");
  // The wait starts before the click, since a message logged earlier than the wait would be
  // missed.
  const called = page.waitForEvent('console', (said) => said.text() === 'tel:604-555-0143');
  await page.getByText('Call us').click();
  await called;
});

for (const device of ['phone', 'tablet'] as const) {
  test(`a member without a money manager sees why, on a ${device}, also when the host’s texts fail`, async ({
    page,
  }) => {
    // The natural width stays 0 until a picture has loaded, and also when loading fails, so a
    // positive width proves that it can be seen.
    const pictureWidth = () =>
      page.locator('nuv-partner-widget img').evaluate((image: HTMLImageElement) => image.naturalWidth);
    await tellHost(page, { member: 'olivia' });
    await openInShell(page, { device }, 'moneymanager_detail?title=Spending&widget=spending_widget');
    await expect.poll(pictureWidth).toBeGreaterThan(0);
    // The failure is set after a first good load, and the reload then makes the app start again
    // without the host's texts.
    await tellHost(page, { fail: { appProperties: 500 } });
    await page.reload();
    await expect.poll(pictureWidth).toBeGreaterThan(0);
  });
}
