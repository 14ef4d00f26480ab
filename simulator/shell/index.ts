/**
 * The native shell for a desktop browser.
 *
 * `/shell/` is for people: a phone or tablet, and a panel that sets what its shell would decide.
 * `/shell/app/` is the app inside the same shell without the panel, for tests. Its address holds the settings,
 * each of `settings.ts` by its name, as far as they differ from the usual ones:
 *
 *     /shell/app/?platform=iOS&device=tablet&language=fr&brand=fennic&biometrics=noMatch#/app/alerts
 *
 * On that page `window.shell` changes the settings while the app runs (`shell.set({ network: false })`), presses the
 * back key, and holds the log of what the app asked (`shell.log`). `e2e/shell.ts` wraps it for Playwright.
 * The window's size makes a phone or a tablet, so a test sets that too; `device` only names the model.
 */
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { build } from 'esbuild';
import { Hono } from 'hono';
import type { Context, MiddlewareHandler } from 'hono';
import { getCookie } from 'hono/cookie';
import { appFolder, appPage } from '../builtApp';
import { host } from '../host';
import { readSettings } from './settings';

const here = import.meta.dirname;
const { BRAND, LIVE_RELOAD } = process.env;
const bundles = new Map<string, Promise<string>>();

export const shell = new Hono();

shell.get('/', async (c) => {
  // The app was built for one brand, so the panel begins with that.
  if (BRAND && !new URL(c.req.url).search) return c.redirect(`?brand=${BRAND}`);
  return c.html(await readFile(path.join(here, 'panel/panel.html'), 'utf8'));
});
shell.get('/panel.css', async (c) =>
  c.body(await readFile(path.join(here, 'panel/panel.css'), 'utf8'), 200, { 'Content-Type': 'text/css' }),
);
shell.get('/panel.js', async (c) =>
  c.body(await bundled('panel/panel.ts'), 200, { 'Content-Type': 'text/javascript' }),
);

shell.get('/app/', (c) => inShell(c, 'index.html'));
shell.get('/app/payment_tap.html', (c) => inShell(c, 'payment_tap.html'));
shell.use('/app/*', serveStatic({ root: appFolder, rewriteRequestPath: (file) => file.replace('/shell/app/', '/') }));

/** Pages of the host that open in the shell's server view are asked for in the device's language and under its name. */
export const deviceLanguage: MiddlewareHandler = async (c, next) => {
  const language = getCookie(c, 'shell.language');
  if (language && c.req.header('Sec-Fetch-Dest') === 'iframe') {
    const headers = new Headers(c.req.raw.headers);
    headers.set('Accept-Language', language);
    headers.set('User-Agent', getCookie(c, 'shell.agent') ?? '');
    c.req.raw = new Request(c.req.raw, { headers });
  }
  await next();
};

/** A page of the app, with the shell's plugins there before its scripts. */
async function inShell(c: Context, name: string): Promise<Response> {
  const icons = `const HOME_PAGE_SETUP = ${JSON.stringify(await homePageSetup(c))};`;
  return c.html(await appPage(name, icons, await bundled('device/main.ts')));
}

/** A script for the browser. It is made once, except under `npm run dev`, where its files change. */
function bundled(entry: string): Promise<string> {
  if (LIVE_RELOAD || !bundles.has(entry)) bundles.set(entry, bundle(entry));
  return bundles.get(entry)!;
}

async function bundle(entry: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [path.join(here, entry)],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    sourcemap: LIVE_RELOAD ? 'inline' : false,
  });
  return outputFiles[0]?.text ?? '';
}

/** An Android shell has the home icons ready before it opens the app. */
async function homePageSetup(c: Context): Promise<string> {
  const { platform, brand, appVersion, language } = readSettings(new URL(c.req.url).search);
  if (platform !== 'Android') return '';
  const query = new URLSearchParams({ appVersion: String(parseInt(appVersion)), deviceType: platform });
  const headers = { Cookie: c.req.header('Cookie') ?? '', 'Accept-Language': `${language}-CA` };
  const answer = await host.request(`/api-proxy/host/${brand}.com/api/homePageSetup?${query}`, { headers });
  // Shell and app share their cookies.
  answer.headers.getSetCookie().forEach((cookie) => c.header('Set-Cookie', cookie, { append: true }));
  return answer.ok ? answer.text() : '';
}
