import { BrowserListeners, InAppBrowserPlugin, evaluateIn } from './inAppBrowser';

const LOOK_EVERY_MS = 100;

/**
 * Stands in for the in-app browser where there is no shell, with a window of the browser's own.
 * That cannot be hidden, and it tells only of the pages of the app's own site.
 */
export const desktopBrowser: InAppBrowserPlugin = {
  open(address) {
    const opened = window.open(address, '_blank');
    if (!opened) return null;
    // The pages there must not be able to steer the app.
    opened.opener = null;
    const listeners = new BrowserListeners();
    follow(opened, listeners);
    return {
      addEventListener: listeners.add,
      executeScript({ code }, done) {
        const value = evaluateIn(opened, code);
        done?.([value]);
      },
      show: () => opened.focus(),
      close: () => opened.close(),
    };
  },
};

/** A browser has no events for what happens in another window. */
function follow(opened: Window, listeners: BrowserListeners): void {
  let told: Document | undefined;
  const looking = setInterval(() => {
    if (opened.closed) {
      clearInterval(looking);
      listeners.tell('exit');
      return;
    }
    const page = loadedPage(opened);
    if (!page || page === told) return;
    told = page;
    listeners.tell('loadstart', { url: page.URL });
    listeners.tell('loadstop', { url: page.URL });
  }, LOOK_EVERY_MS);
}

function loadedPage(opened: Window): Document | undefined {
  try {
    const page = opened.document;
    return page.readyState === 'complete' && page.URL !== 'about:blank' ? page : undefined;
  } catch {
    // Another site's page may not be looked at.
    return undefined;
  }
}
