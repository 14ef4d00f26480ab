import { newPhone } from './phone.mjs';

export const HOST_MS = 150;
const BALANCE = 'zq-m-quickview .money';

/** A first start: the time until the page's first screen stands, and the scripts that were asked for until then. */
export async function measureStart(browser, { address, ready }) {
  const phone = await newPhone(browser, address);
  const markup = await (await fetch(address)).text();
  await phone.slowDown();
  const firstScreen = await timeUntil(phone.tab, '/', ready);
  const loaded = await phone.tab.evaluate(() => performance.getEntriesByType('resource').map((one) => one.toJSON()));
  await phone.close();

  const scripts = loaded.filter(({ name, startTime }) => name.endsWith('.js') && startTime < firstScreen);
  return {
    firstScreen,
    scriptBytes: scripts.reduce((sum, { transferSize }) => sum + transferSize, 0),
    scriptFiles: scripts.length,
    unnamedScripts: scripts.filter(({ name }) => !markup.includes(name.split('/').at(-1))).length,
  };
}

/**
 * In the simulated shell, on a device that the member has used before: once still signed in, once signed out since.
 * The plugins come early, so that the app's own time is measured.
 */
export async function measureFirstBalance(browser, { address }) {
  const phone = await newPhone(browser, address);
  const startAgain = async () => {
    await phone.tab.goto('about:blank');
    await phone.devtools.send('Network.clearBrowserCache');
    const time = await timeUntil(phone.tab, '/shell/app/?plugins=early', BALANCE);
    await phone.tab.waitForFunction(() => localStorage.getItem('quickviewTokenOutdated') === 'false');
    return time;
  };
  await phone.tellHost({ member: 'anna', preview: 'balances' });
  await startAgain();

  await phone.slowDown();
  await phone.tellHost({ slow: { '*': HOST_MS } });
  const signedIn = await startAgain();
  await phone.tellHost({ member: null });
  const signedOut = await startAgain();
  await phone.close();
  return { signedIn, signedOut };
}

/** From the request for the page to the frame that shows the element, by the page's own clock. */
async function timeUntil(tab, address, selector) {
  await tab.addInitScript((awaited) => {
    window.shownAt = new Promise((shown) => {
      const watch = new MutationObserver(() => {
        if (!document.querySelector(awaited)) return;
        watch.disconnect();
        requestAnimationFrame(() => setTimeout(() => shown(performance.now())));
      });
      watch.observe(document, { childList: true, subtree: true });
    });
  }, selector);
  await tab.goto(address, { waitUntil: 'commit' });
  await tab.waitForSelector(selector, { state: 'attached' });
  return tab.evaluate(() => window.shownAt);
}
