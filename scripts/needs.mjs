import { execFileSync, spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

export const root = path.resolve(import.meta.dirname, '..');

/** Installs the packages of the lock file unless just these are there. */
export function needPackages() {
  const wanted = packagesOf('package-lock.json');
  const installed = packagesOf('node_modules/.package-lock.json');
  // What is for another platform stays away.
  const isThere = ([name, { version, optional }]) => (installed[name] ? installed[name].version === version : optional);
  delete wanted[''];
  if (!Object.entries(wanted).every(isThere)) run('npm', ['ci', '--no-audit', '--no-fund']);
}

function packagesOf(lock) {
  const file = path.join(root, lock);
  return fs.existsSync(file) ? JSON.parse(fs.readFileSync(file, 'utf8')).packages : {};
}

/** The first one draws no window of its own, and so takes half the time. */
const BROWSERS = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** The path of a Chromium, from `CHROMIUM` or the PATH; installed from the system's packages where that is allowed. */
export function needChromium() {
  const found = findChromium();
  if (found) return found;
  if (process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    run('apt-get', ['update', '-qq']);
    const isOffered = (name) => spawnSync('apt-cache', ['show', name]).status === 0;
    run('apt-get', ['install', '-y', '-qq', BROWSERS.find(isOffered)], { DEBIAN_FRONTEND: 'noninteractive' });
  }
  const now = findChromium();
  if (!now) throw new Error('No Chromium found: install one, or name it in CHROMIUM.');
  return now;
}

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of BROWSERS) {
    const found = spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim();
    if (found) return found;
  }
  return undefined;
}

export function run(command, args, env = {}) {
  execFileSync(command, args, { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } });
}
