import fs from 'node:fs';
import path from 'node:path';
import { root, run } from './needs.mjs';

/** Builds for members into `dist/<build>`, and gives both pages there the platform's scripts that the settings name. */
export async function buildApp({ build, configuration }) {
  await buildPage(configuration('production'), `dist/${build}/index.html`);
  await buildPage(configuration('production,tap'), `dist/${build}/payment_tap.html`);

  const { tsImport } = await import('tsx/esm/api');
  const { withPlatformScripts } = await tsImport('../platform/platformScripts.ts', import.meta.url);
  const { platformSettings } = await tsImport('../src/buildSettings.ts', import.meta.url);
  // Nobody signs in on the tap-to-pay page, so it needs no device print.
  const forTapPage = { ...platformSettings, scripts: { ...platformSettings.scripts, devicePrint: [] } };
  for (const [name, settings] of Object.entries({ 'index.html': platformSettings, 'payment_tap.html': forTapPage })) {
    const page = path.join(root, 'dist', build, name);
    fs.writeFileSync(page, await withPlatformScripts(fs.readFileSync(page, 'utf8'), settings));
  }
}

/** Builds a configuration of angular.json whose page is `page`, and answers the names of all its scripts. */
export async function buildPage(configuration, page) {
  run('npx', ['ng', 'build', '--configuration', configuration]);
  // It needs the packages, which a fresh clone has only just installed.
  const { joinScripts } = await import('./joinScripts.mjs');
  return joinScripts(path.join(root, page));
}
