import { expect, test } from '@playwright/test';
import { PlatformSettings, withPlatformScripts } from '../platform/platformScripts';

const SETTINGS: PlatformSettings = {
  scripts: {
    bridge: ['lib/bridge.js'],
    sdk: ['https://bank.example/sdk.js', 'https://elsewhere.example/unnamed.js'],
    devicePrint: ['https://scripts.example/print.js'],
  },
  scriptHosts: { distribution: 'https://scripts.example', onlineBanking: 'https://bank.example' },
};
const SCRIPTS = {
  bridge: `ran = ['bridge'];
    const told = { getBrand: 'fennic', getApiBase: '/api-proxy/host/fennic.com/' };
    AppConfig = new Proxy({}, { get: (_, question) => () => told[question] ?? '' });`,
  sdk: `ran.push('sdk')`,
  unnamed: `ran.push('unnamed')`,
  print: `ran.push('print'); add_deviceprint = () => ran.join()`,
};

test('the platform’s scripts run in their order before the app, from the hosts that the build names alone', async ({
  page,
}) => {
  const built = await (await page.request.get('/')).text();
  await page.route('/', (route) =>
    route.fulfill({ contentType: 'text/html', body: withPlatformScripts(built, SETTINGS) }),
  );
  for (const [name, body] of Object.entries(SCRIPTS))
    await page.route(`**/${name}.js`, (route) => route.fulfill({ contentType: 'text/javascript', body }));

  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Not now' })).toBeVisible();
  const taken = await page.evaluate(() => [window.NUV?.AppConfig.Brand, window.add_deviceprint?.()]);
  expect(taken).toEqual(['fennic', 'bridge,sdk,print']);
});
