/*
 * Builds the app if its sources are newer than the built page, then starts the simulator in this
 * same process.
 */
import fs from 'node:fs';
import path from 'node:path';
import { buildApp } from './buildApp.mjs';
import { needPackages, root } from './needs.mjs';
import { readOptions } from './options.mjs';

const { build, configuration, simulator } = await readOptions();
const folder = `dist/${build}`;

process.chdir(root);
needPackages();
if (isOutdated(`${folder}/payment_tap.html`)) await buildApp({ build, configuration });

// `builtApp.ts` reads `APP_FOLDER` once, as it loads, so this must come before the server's
// import.
Object.assign(process.env, simulator, { APP_FOLDER: folder });
const { register } = await import('tsx/esm/api');
register();
await import('../simulator/server.ts');

function isOutdated(built) {
  const sources = [
    'src',
    'platform',
    'scripts',
    'angular.json',
    'package-lock.json',
    'tsconfig.json',
    'tsconfig.app.json',
  ];
  return !fs.existsSync(built) || sources.some((source) => newest(source) > fs.statSync(built).mtimeMs);
}

/**
 * The empty name stands for the source itself; folders count too, so a deleted file also shows.
 */
function newest(source) {
  const below = fs.statSync(source).isDirectory() ? fs.readdirSync(source, { recursive: true }) : [];
  return Math.max(...['', ...below].map((name) => fs.statSync(path.join(source, name)).mtimeMs));
}
