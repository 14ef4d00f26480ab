import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import { needChromium, needPackages, root, run } from '../scripts/needs.mjs';

const SLOWER = 4;
const PORT = 4295;
const MOVES = 8;
const phone = { viewport: { width: 390, height: 844 }, locale: 'en-CA' };

const pages = [
  {
    name: 'the app',
    folder: 'dist/app',
    build: 'production',
    ready: '.tile',
    states: statesOfTheApp(),
    first: 'app.home',
    second: 'app.help',
  },
  {
    name: 'an empty page',
    folder: 'dist/empty',
    build: 'production,empty',
    ready: 'nuv-one',
    states: ['two'],
    first: 'one',
    second: 'two',
  },
];

needPackages();
const executablePath = needChromium();
const browser = await chromium.launch({ executablePath });
const rows = [];
for (const page of pages) {
  run('npx', ['ng', 'build', '--configuration', page.build, '--progress=false']);
  const server = spawn('node', ['--import', 'tsx', 'simulator/server.ts'], {
    cwd: root,
    env: { ...process.env, PORT: String(PORT), APP_FOLDER: page.folder },
    stdio: 'ignore',
  });
  try {
    await answers(`http://localhost:${PORT}/`);
    rows.push({ page: page.name, ...(await measure(page)) });
  } finally {
    server.kill();
  }
}
await browser.close();
console.table(Object.fromEntries(rows.map(({ page, ...figures }) => [page, figures])));
console.log(`The tap-to-pay page, all of its scripts: ${tapPageKilobytes()} kB`);

/** Built into a folder of its own, where every script is one of that page. Compressed as the simulator serves them. */
function tapPageKilobytes() {
  const folder = path.join(root, 'dist/tap');
  run('npx', [
    'ng',
    'build',
    '--configuration',
    'production,tap',
    '--output-path',
    folder,
    '--delete-output-path',
    '--progress=false',
  ]);
  const scripts = fs.readdirSync(folder, { recursive: true }).filter((file) => file.endsWith('.js'));
  const bytes = scripts.map((file) => gzipSync(fs.readFileSync(path.join(folder, file))).length);
  return Math.round(bytes.reduce((sum, more) => sum + more) / 1000);
}

async function measure({ ready, states, first, second }) {
  const context = await browser.newContext(phone);
  const tab = await context.newPage();
  const devtools = await context.newCDPSession(tab);
  await devtools.send('Network.enable');
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  let scriptBytes = 0;
  const scripts = new Set();
  devtools.on('Network.responseReceived', ({ requestId, type }) => type === 'Script' && scripts.add(requestId));
  devtools.on(
    'Network.loadingFinished',
    ({ requestId, encodedDataLength }) => scripts.has(requestId) && (scriptBytes += encodedDataLength),
  );

  await tab.goto(`http://localhost:${PORT}/`, { waitUntil: 'commit' });
  await tab.waitForSelector(ready);
  const firstScreen = await tab.evaluate(() => performance.now());
  const bytesBefore = scriptBytes;

  await tab.waitForTimeout(3000);
  for (const state of states) {
    await move(tab, state);
    await move(tab, first);
  }
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');

  const times = [];
  for (let i = 0; i < MOVES; i++) times.push(await move(tab, i % 2 ? first : second));
  await context.close();
  return {
    'first screen, ms': Math.round(firstScreen),
    'scripts before it, kB': Math.round(bytesBefore / 1000),
    'memory after a walk, MB': (usedSize / 1e6).toFixed(1),
    'a move, ms': Math.round(times.sort((a, b) => a - b)[MOVES / 2]),
  };
}

/** The time from the call to the frame that shows the other screen. */
function move(tab, state) {
  return tab.evaluate(async (name) => {
    const start = performance.now();
    const screen = () => [...document.querySelectorAll('[data-move]')].at(-1);
    const before = screen();
    window.NUVLaunch.runSection(name);
    while (screen() === before && performance.now() - start < 2000) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, state);
}

/** Every state that the features declare, but for the mere frames. */
function statesOfTheApp() {
  const source = fs
    .readdirSync(path.join(root, 'src/features'), { recursive: true })
    .filter((file) => /\.ts$/.test(file) && !/\.spec\.ts$/.test(file));
  const names = source.flatMap((file) =>
    [...fs.readFileSync(path.join(root, 'src/features', file), 'utf8').matchAll(/name: '(app\.[\w.]+)'/g)].map(
      ([, name]) => name,
    ),
  );
  return [...new Set(names)].filter((name) => name !== 'app.home');
}

async function answers(address) {
  for (let tries = 0; tries < 100; tries++) {
    if (
      await fetch(address).then(
        ({ ok }) => ok,
        () => false,
      )
    )
      return;
    await new Promise((later) => setTimeout(later, 100));
  }
  throw new Error(`${address} does not answer.`);
}
