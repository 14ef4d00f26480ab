import { median, newPhone } from './phone.mjs';

const MOVES = 8;
/** The app fetches the code of its features meanwhile. */
const IDLE_MS = 5000;
/** A state that shows nothing new by then cannot be opened by its name alone. */
const GIVE_UP_MS = 2000;

/** Signed out, the app shows no other screen of a member. */
const SIGNS_OUT = 'app.payment_validate_pac_errors';

/** The states that show a screen, but for the first. */
export async function statesOf(browser, { address, ready, first }) {
  const { tab, close } = await newPhone(browser, address);
  await tab.goto('/');
  await tab.waitForSelector(ready);
  await tab.waitForFunction(() => window.NUVRouter);
  const names = await tab.evaluate(() => window.NUVRouter.states());
  await close();
  return names.filter((name) => ![first, SIGNS_OUT].includes(name));
}

/** A signed-in member opens every screen from the first one and returns, goes to and fro between two, and walks once more. */
export async function measureWalks(browser, { address, states, first, second }) {
  const phone = await newPhone(browser, address);
  const { tab } = phone;
  await phone.tellHost({ member: 'anna' });
  await tab.goto('/');
  // Nothing is looked for by a selector here: that would put the test tool's own script into the page's memory.
  await tab.waitForTimeout(IDLE_MS);

  await phone.slowDown();
  const screens = await walk(tab, states, first);
  const memory = await memoryOf(phone);

  const moves = [];
  for (let count = 0; count < MOVES; count++) moves.push(await move(tab, count % 2 ? first : second));

  await phone.slowDown(1);
  await walk(tab, [...screens.keys()], first);
  const addedMemory = (await memoryOf(phone)) - memory;
  await phone.close();
  return { screens, declared: states.length, move: median(moves), memory, addedMemory };
}

/** The time that each state took to open, for those that did. */
async function walk(tab, states, first) {
  const times = new Map();
  for (const state of states) {
    const time = await move(tab, state);
    if (time === undefined) continue;
    times.set(state, time);
    await move(tab, first);
  }
  return times;
}

/** The time from the call to the frame that shows the other screen; nothing where none comes. */
function move(tab, state) {
  return tab.evaluate(
    async ([name, limit]) => {
      const start = performance.now();
      const screen = () => [...document.querySelectorAll('[data-move]')].at(-1);
      const before = screen();
      window.NUVLaunch.runSection(name);
      while (screen() === before) {
        if (performance.now() - start > limit) return undefined;
        await new Promise(requestAnimationFrame);
      }
      await new Promise(requestAnimationFrame);
      return performance.now() - start;
    },
    [state, GIVE_UP_MS],
  );
}

async function memoryOf({ devtools }) {
  await devtools.send('HeapProfiler.collectGarbage');
  return (await devtools.send('Runtime.getHeapUsage')).usedSize;
}
