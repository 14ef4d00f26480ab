import { defineConfig } from '@playwright/test';
import { existsSync } from 'node:fs';

const PORT = Number(process.env['PORT'] ?? 4290);
/** The tests use the `npm run dev` that runs on `PORT`, and build nothing. */
const AGAINST_DEV = Boolean(process.env['DEV']);
/** `--project app` needs no second build. */
const WITHOUT_MARLOW = /--project[= ]app\b/.test(process.argv.join(' '));
const BROWSERS = ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'];
const addressOf = (port: number) => `http://localhost:${port}`;
const start = (port: number, brand = '') => ({
  command: `npm start${brand && ` -- --brand ${brand}`}`,
  url: addressOf(port),
  env: { PORT: String(port) },
  timeout: 600_000,
  reuseExistingServer: false,
  stdout: 'ignore' as const,
});

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // Each keeps a browser of several processes busy, and the two hosts need a core as well.
  workers: '75%',
  reporter: 'list',
  // A busy machine is no fault of the code.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  use: {
    launchOptions: {
      executablePath: process.env['CHROMIUM'] ?? BROWSERS.find(existsSync),
      args: [
        '--disable-gpu',
        '--disable-quic',
        '--no-first-run',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
      ],
    },
    locale: 'en-CA',
    timezoneId: 'America/Toronto',
    viewport: { width: 390, height: 844 },
    // The moves from screen to screen would take minutes.
    contextOptions: { reducedMotion: 'reduce' },
    // A trace of every test costs more than the test: `--trace on` records one when it is needed.
    screenshot: 'only-on-failure',
  },
  // A credit union with a home screen of its own has a build of its own.
  projects: [
    { name: 'app', testIgnore: 'marlow.spec.ts', use: { baseURL: addressOf(PORT) } },
    { name: 'marlow', testMatch: 'marlow.spec.ts', use: { baseURL: addressOf(PORT + 1) } },
  ],
  webServer: AGAINST_DEV ? [] : [start(PORT), ...(WITHOUT_MARLOW ? [] : [start(PORT + 1, 'marlow')])],
});
