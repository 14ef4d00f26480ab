/*
 * Makes two tests per listed device, one for the home screen's tiles and then its banners, the
 * other for the menu rows. Both begin with Destinations.on, which readies the page before anything
 * is followed.
 */
import { test } from '@playwright/test';
import { Destinations } from './destinations';

// Marlow has a build of its own, and its turn in `marlow.spec.ts`.
for (const device of [
  { brand: 'brindle', platform: 'Android' },
  { brand: 'fennic', platform: 'iOS' },
] as const) {
  test(`each icon and banner of ${device.brand} leads to a working screen or page`, async ({ page }) => {
    const destinations = await Destinations.on(page, device);
    await destinations.followOnHome('.tile');
    await destinations.followBanners();
  });

  test(`each menu row of ${device.brand} leads to a working screen or page`, async ({ page }) => {
    const destinations = await Destinations.on(page, device);
    await destinations.followMenu();
  });
}
