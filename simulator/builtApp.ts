import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { withPlatformScripts } from '../platform/platformScripts';
import { version } from '../package.json';
import { platformSettings } from '../src/buildSettings';
import { reloadScript } from './liveReload';

/** Where the built app lies, relative to this repository. */
export const appFolder = process.env.APP_FOLDER ?? 'dist/app';

/** A page of the app, with scripts that run before the app's own: there a shell puts its bridge. */
export async function appPage(name: string, ...firstScripts: (string | undefined)[]): Promise<string> {
  const built = await readFile(path.join(appFolder, name), 'utf8');
  // `npm run dev` watches Angular's build, without the step that follows it in a build for members.
  const page = process.env.LIVE_RELOAD ? await withPlatformScripts(built, platformSettings) : built;
  const scripts = [...firstScripts, reloadScript].flatMap((script) => script || []);
  const tags = scripts.map((script) => `<script>${script.replaceAll('</', '<\\/')}</script>`);
  return page.replace('<head>', () => `<head>${tags.join('')}`);
}

/** In a desktop browser the app is of the brand "brindle"; for another one it needs a bridge that says so. */
export function brandBridge(brand: string): string {
  const host = `/api-proxy/host/${brand}.com/`;
  const answers = {
    getBrand: brand,
    getApiBase: host,
    getServerHome: `${host}app/`,
    // In lower case, as in any desktop browser: neither of the two platforms.
    getPlatform: 'android',
    getDeviceId: 'desktop-browser',
    getAppVersion: version,
    getIsOAuthEnabled: 'false',
    getIsPaymentsEnabled: 'false',
    getIsPaymentsIconLaunch: 'false',
    getIsQuickViewTokenRefreshRequired: 'false',
  };
  return `AppConfig = Object.fromEntries(Object.entries(${JSON.stringify(answers)}).map(([name, answer]) => [name, () => answer]));`;
}
