/*
 * Builds the app and the empty page, serves each from a process of its own, and measures both in
 * one Chromium for the chosen number of runs. The order matters: builds first, then servers, then
 * the state names that the walks need, then the runs and the report. Two further builds are made
 * for the size of their scripts alone.
 */
import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { gzipSync } from 'node:zlib';
import { buildPage } from '../scripts/buildApp.mjs';
import { needChromium, needPackages, root } from '../scripts/needs.mjs';
import { measureFirstBalance, measureStart } from './start.mjs';
import { measureWalks, statesOf } from './walk.mjs';
import { report } from './report.mjs';

/**
 * The empty page takes the port after this one, 4295 and 4296 by default, so both must be free.
 */
const PORT = Number(process.env.PORT || 4295);
const RUNS = Number(parseArgs({ options: { runs: { type: 'string', default: '5' } } }).values.runs);

const app = {
  address: `http://localhost:${PORT}`,
  ready: '.tile',
  first: 'app.home',
  second: 'app.help',
};
const empty = {
  address: `http://localhost:${PORT + 1}`,
  ready: 'nuv-one',
  first: 'one',
  second: 'two',
};

needPackages();
const executablePath = needChromium();
await buildPage('production', 'dist/app/index.html');
const tapScripts = await buildPage('production,tap', 'dist/app/payment_tap.html');
const [marlowStart] = await buildPage('production,marlow', 'dist/marlow/index.html');
await buildPage('production,empty', 'dist/empty/index.html');

const servers = [serve('dist/app', PORT), serve('dist/empty', PORT + 1)];
const browser = await chromium.launch({ executablePath });
try {
  await Promise.all([answers(app.address), answers(empty.address)]);
  // Read once and kept on the page's object, from which measureWalks takes the states to open.
  for (const page of [app, empty]) page.states = await statesOf(browser, page);
  const runs = [];
  // The two pages take turns, so that whatever else keeps the machine busy slows both.
  for (let run = 1; run <= RUNS; run++) {
    console.log(`Run ${run} of ${RUNS}`);
    const firstBalance = await measureFirstBalance(browser, app);
    runs.push({ firstBalance, ...(await measureBoth()) });
  }
  report(runs);
  console.log(`The tap-to-pay page, all of its scripts: ${kilobytes('dist/app', tapScripts)} kB`);
  console.log(`The script with which marlow's build starts: ${kilobytes('dist/marlow', [marlowStart])} kB`);
} finally {
  // Runs after a failure too; otherwise the spawned servers would go on holding their ports.
  await browser.close();
  servers.forEach((server) => server.kill());
}

async function measureBoth() {
  // One after the other, since two measurements at once would compete for the processor.
  const starts = { app: await measureStart(browser, app), empty: await measureStart(browser, empty) };
  const walks = { app: await measureWalks(browser, app), empty: await measureWalks(browser, empty) };
  return { app: { ...starts.app, ...walks.app }, empty: { ...starts.empty, ...walks.empty } };
}

/** Compressed as the simulator serves them. */
function kilobytes(folder, scripts) {
  const bytes = scripts.map((name) => gzipSync(fs.readFileSync(path.join(root, folder, name))).length);
  return Math.round(bytes.reduce((sum, more) => sum + more) / 1000);
}

function serve(folder, port) {
  const env = { ...process.env, PORT: String(port), APP_FOLDER: folder };
  return spawn('node', ['--import', 'tsx', 'simulator/server.ts'], { cwd: root, env, stdio: 'ignore' });
}

async function answers(address) {
  for (let tries = 0; tries < 300; tries++) {
    // A refused connection counts as no answer yet. With 300 tries 100 ms apart, a server has at
    // least half a minute to start.
    const answer = await fetch(address).catch(() => undefined);
    if (answer?.ok) return;
    await new Promise((later) => setTimeout(later, 100));
  }
  throw new Error(`${address} does not answer.`);
}
