/*
 * Checks biometric sign-in from end to end on an iOS shell: switching it on, signing in with it,
 * and losing it again. Each test tells the host who the member is before it opens the biometric
 * screen. The three English ones then go through switchOn, which leaves the switch checked for
 * what follows. The host's own screens sit in an iframe, so they are reached through frameLocator.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { tellHost } from './host';
import { openInShell } from './shell';

// Signing in and out takes many steps.
test.slow();

/** As a member does it: the agreement, the warning and the PAC. */
async function switchOn(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Accept' }).click();
  await checkScreen(page, 'app.biometric.setting');
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'Enable Face/Touch Login' }).click();
  await checkScreen(page, 'app.biometric.pac');
  await page.getByLabel('Enter PAC').fill('1234');
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByRole('switch')).toBeChecked();
}

async function logOut(page: Page): Promise<void> {
  // Changing the hash moves the app to its home route without loading the page again, so what the
  // page holds in memory is still there when Log Out is pressed.
  await page.evaluate(() => (location.hash = '#/app/home'));
  await page.getByRole('button', { name: 'Log Out' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
}

async function swipeSwitch(page: Page, distance: number): Promise<void> {
  // It waits until the screen has slid into its place and nothing covers the switch.
  await page.getByRole('switch').hover();
  const { x, y, width, height } = (await page.getByRole('switch').boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // The path is centred on the switch, and the sign of the distance gives the direction. On a
  // switch 60 wide, 40 runs from x + 10 to x + 50, and -40 from x + 50 to x + 10.
  const start = x + (width - distance) / 2;
  await page.mouse.move(start, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(start + distance, y + height / 2, { steps: 4 });
  await page.mouse.up();
}

test('a member signs in with a fingerprint time and again, though the host changes the key each time', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { platform: 'iOS' }, 'biometric');
  await switchOn(page);
  // The second round signs in with whatever the first one left behind, so a changed key that was
  // not kept would show here.
  for (let time = 0; time < 2; time++) {
    await logOut(page);
    await page.getByRole('button', { name: 'Log In', exact: true }).click();
    await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
  }
});

test('when fingerprints have changed, one sign-in with the PAC brings them back into use', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { platform: 'iOS' }, 'biometric');
  await switchOn(page);
  await logOut(page);
  await page.evaluate(() => window.shell?.changeBiometrics());
  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: /^Anna/ }).click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();

  await logOut(page);
  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
});

test('a swipe turns the switch on or off, and back leads to the host’s settings', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { platform: 'iOS' }, 'biometric');
  await switchOn(page);
  await swipeSwitch(page, 40);
  await swipeSwitch(page, -40);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('switch')).not.toBeChecked();
  // One deletion for both swipes: the one to the right finds the switch already on and must not
  // delete the secret.
  expect(await shell.log('BiometricsAuthentication.deleteSecret')).toHaveLength(1);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('the third wrong PAC signs the member out, on a French tablet too', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { platform: 'iOS', device: 'tablet', language: 'fr' }, 'biometric');
  // switchOn looks for English labels, so its steps are written out here in French.
  await page.getByRole('button', { name: 'Accepter' }).click();
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'Activer Face/Touch ID' }).click();
  const pac = page.getByLabel('Entrez votre CAP');
  for (let wrong = 0; wrong < 3; wrong++) {
    await pac.fill('9999');
    // The host still judges the one before.
    await expect(page.getByRole('button', { name: 'ENREGISTRER' })).toBeEnabled();
    await pac.press('Enter');
    // The emptied field marks the end of one attempt. If the next PAC were filled in sooner, it
    // could be cleared away.
    await expect(pac).toHaveValue('');
  }
  await expect(page.getByText('trois fois')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('button', { name: 'Connexion', exact: true })).toBeVisible();
  await expect(page).toHaveURL(/#\/app\/home$/);
});
