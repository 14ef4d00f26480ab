import fs from 'node:fs';
import path from 'node:path';
import { root, run } from './needs.mjs';

/** Builds for members into `dist/<build>`, and gives every page there the platform's scripts that the settings name. */
export async function buildApp({ build, configuration }) {
  run('npx', ['ng', 'build', '--configuration', configuration('production')]);

  const { tsImport } = await import('tsx/esm/api');
  const { withPlatformScripts } = await tsImport('../platform/platformScripts.ts', import.meta.url);
  const { platformSettings } = await tsImport('../src/buildSettings.ts', import.meta.url);
  const folder = path.join(root, 'dist', build);
  for (const name of fs.readdirSync(folder).filter((file) => file.endsWith('.html'))) {
    const page = path.join(folder, name);
    fs.writeFileSync(page, withPlatformScripts(fs.readFileSync(page, 'utf8'), platformSettings));
  }
}
