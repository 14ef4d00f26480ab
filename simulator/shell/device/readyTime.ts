import { atMost } from '@common/atMost';
import { pause } from '@common/pause';
import type { Device } from './device';

/** The app's frame with a screen in it. */
const FIRST_SCREEN = 'main nuv-outlet + *';
/** A screen that has changed nothing for so long shows all that it can without a plugin. */
const QUIET_MS = 200;
/** The device does not wait for an app that shows nothing. */
const LATEST_MS = 2000;

/** Settles when the plugins can be used. */
export async function readyTime({ isAndroid, settings, showsTapPage }: Device): Promise<void> {
  // The app's scripts have run by then, so that its listeners hear the event.
  await new Promise((parsed) => document.addEventListener('DOMContentLoaded', parsed));
  await pause(0);
  if (isAndroid && settings.plugins === 'late' && !showsTapPage) await atMost(LATEST_MS, firstScreen());
}

function firstScreen(): Promise<void> {
  return new Promise((stands) => {
    let quiet: ReturnType<typeof setTimeout>;
    const watch = new MutationObserver(() => {
      if (!document.querySelector(FIRST_SCREEN)) return;
      clearTimeout(quiet);
      quiet = setTimeout(() => {
        watch.disconnect();
        stands();
      }, QUIET_MS);
    });
    watch.observe(document, { childList: true, subtree: true });
  });
}
