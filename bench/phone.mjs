const SLOWER = 4;

/** A browser of its own, with nothing in its caches, and a bank of its own at the simulated host. */
export async function newPhone(browser, baseURL) {
  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, locale: 'en-CA' });
  const tab = await context.newPage();
  const devtools = await context.newCDPSession(tab);
  return {
    tab,
    devtools,
    slowDown: (rate = SLOWER) => devtools.send('Emulation.setCPUThrottlingRate', { rate }),
    tellHost: (wishes) => context.request.post('/simulator/control', { data: wishes, failOnStatusCode: true }),
    close: () => context.close(),
  };
}

export function median(values) {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
}
