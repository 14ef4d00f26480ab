import { readdir, stat } from 'node:fs/promises';
import path from 'node:path';
import { Hono } from 'hono';

const PATH = '/simulator/built';
const ASKS_EVERY_MS = 700;

/** Asks when the app was built until the answer changes. A browser that a test drives stays as it is. */
const RELOADS_WHEN_REBUILT = `if (!navigator.webdriver) {
  let first;
  setInterval(async () => {
    const built = await fetch('${PATH}').then((answer) => answer.ok && answer.text(), () => false);
    if (built && built !== (first ??= built)) location.reload();
  }, ${ASKS_EVERY_MS});
}`;

/** Under `npm run dev` the app's page loads itself again after every change to the app or the simulator. */
export const reloadScript = process.env.LIVE_RELOAD ? RELOADS_WHEN_REBUILT : '';

export function liveReload(appFolder: string): Hono {
  const started = Date.now();
  return new Hono().get(PATH, async (c) => c.text(`${started} ${await lastChange(appFolder)}`));
}

async function lastChange(folder: string): Promise<number> {
  const files = await readdir(folder, { recursive: true });
  const changes = await Promise.all(files.map((file) => stat(path.join(folder, file))));
  return Math.max(...changes.map(({ mtimeMs }) => mtimeMs));
}
