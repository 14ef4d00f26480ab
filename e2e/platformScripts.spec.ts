/*
 * Checks in the browser what the page's content security policy lets scripts do. The first tests
 * serve the app's page with platform scripts put in by `withPlatformScripts`, and answer each
 * script request with a short script that adds its name to a shared list, `ran`. The list is read
 * back through `add_deviceprint` and shows what ran, and in which order. The other tests put
 * markup into pages of the simulated shell, and read in the console which rules stopped it.
 */
import { expect, test } from '@playwright/test';
import { PlatformSettings, withPlatformScripts } from '../platform/platformScripts';

/**
 * `elsewhere.example` is not among the `scriptHosts`, so `unnamed` may not turn up in any expected
 * list.
 */
const SETTINGS: PlatformSettings = {
  scripts: {
    bridge: ['lib/bridge.js'],
    sdk: ['https://bank.example/sdk.js', 'https://elsewhere.example/unnamed.js'],
    devicePrint: ['https://scripts.example/print.js'],
  },
  scriptHosts: { distribution: 'https://scripts.example', onlineBanking: 'https://bank.example' },
};
/**
 * `bridge` makes `ran` as an undeclared global, so a script that came before it would throw at
 * `ran.push`. In `print`, a refused inline script fails silently, but a refused `eval` throws:
 * without the `try`, `add_deviceprint` would not be set.
 */
const SCRIPTS = {
  bridge: `ran = ['bridge'];
    const told = { getBrand: 'fennic', getApiBase: '/api-proxy/host/fennic.com/' };
    AppConfig = new Proxy({}, { get: (_, question) => () => told[question] ?? '' });`,
  sdk: `ran.push('sdk')`,
  unnamed: `ran.push('unnamed')`,
  print: `ran.push('print');
    document.head.append(Object.assign(document.createElement('script'), { text: "ran.push('inline')" }));
    try { eval("ran.push('eval')") } catch {}
    add_deviceprint = () => ran.join()`,
};

const CASES = [
  { may: 'inject nothing', scriptNeeds: [], ran: 'bridge,sdk,print' },
  { may: 'make code from text', scriptNeeds: ['unsafe-eval'], ran: 'bridge,sdk,print,eval' },
  { may: 'do all that they need', scriptNeeds: undefined, ran: 'bridge,sdk,print,inline,eval' },
] as const;

for (const { may, scriptNeeds, ran } of CASES) {
  test(`the platform’s scripts run in order before the app, from named hosts alone, and may ${may}`, async ({
    page,
  }) => {
    const served = await (await page.request.get('/')).text();
    const built = served.replace(/ 'sha256-[^']+'/, '');
    const body = await withPlatformScripts(built, { ...SETTINGS, scriptNeeds });
    await page.route('/', (route) => route.fulfill({ contentType: 'text/html', body }));
    for (const [name, script] of Object.entries(SCRIPTS))
      await page.route(`**/${name}.js`, (route) => route.fulfill({ contentType: 'text/javascript', body: script }));

    await page.goto('/');
    await expect(page.getByRole('button', { name: 'Not now' })).toBeVisible();
    const taken = await page.evaluate(() => [window.NUV?.AppConfig.Brand, window.add_deviceprint?.()]);
    expect(taken).toEqual(['fennic', ran]);
  });
}

for (const name of ['', 'payment_tap.html']) {
  test(`markup that gets into /${name} runs no script and sends nothing elsewhere`, async ({ page }) => {
    await page.goto(`/shell/app/${name}`);
    await page.evaluate(() => {
      document.head.insertAdjacentHTML('beforeend', '<base href="https://elsewhere.example/">');
      document.body.insertAdjacentHTML(
        'beforeend',
        `<a id="injected" onclick="document.title = 'ran'"></a><form action="https://elsewhere.example/"></form>`,
      );
      document.getElementById('injected')?.click();
      document.querySelector<HTMLFormElement>('form[action]')?.submit();
    });
    // Picks the directive's name out of each message, whichever quotes and colon the browser uses.
    // Messages about other things add nothing to the list.
    const rulesThatStopped = async (): Promise<unknown[]> =>
      (await page.consoleMessages()).flatMap((said) => /Policy directive:? ["']([\w-]+)/.exec(said.text())?.[1] ?? []);
    // The order is that of the steps above: the base element, the click, the form. One more breach
    // would fail the test too.
    await expect.poll(rulesThatStopped).toEqual(['base-uri', 'script-src', 'form-action']);
  });
}
