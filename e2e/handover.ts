import { Locator, Page, expect } from '@playwright/test';
import type { Wishes } from '../simulator/control';
import type { MemberKey } from '../simulator/host/members';
import { button, hostPage, tap } from './controls';
import { tellHost } from './host';
import { PATIENCE, allStates, atRest, open } from './screens';
import { ShellInPage, reportAnotherSignIn } from './shell';
import { Device, beginWalk, visit } from './walk';

declare global {
  interface Window {
    /** "trace, on state" for each trace that the page has held, if only for a moment. */
    sightings?: Set<string>;
  }
}

/** What the first member types into every field for words or for numbers. */
export const TYPED = { words: 'Zebulon', number: '7531' };
/** Whoever opens it is signed out. */
const SIGNS_OUT = 'app.payment_validate_pac_errors';

/** One member uses the app, and another signs in next. */
export interface Handover {
  readonly first: MemberKey;
  readonly next: { readonly key: MemberKey; readonly name: string };
  readonly states: RegExp;
  readonly device?: Device;
  /** How the host behaves from the start. */
  readonly host?: Wishes;
  readonly scenarios?: Record<string, string>;
  /** What only the first member has, by a feature that shows it. */
  readonly traces: Readonly<Record<string, string | readonly string[]>>;
  /** What only the first member has, and no screen shows: the app sends it to the host. */
  readonly sent?: readonly string[];
  /** What the first member opens and leaves open, beyond the screens that open by themselves. */
  readonly goDeeper: (page: Page) => Promise<void>;
  /**
   * How the first sign-in ends, unless the member logs out in the app: the host ends it unnoticed, or the shell does, or the
   * next member has signed in past the app.
   */
  readonly endsBy?: 'host' | 'shell' | 'next member';
}

export const BRIEF_VISIT: Handover = {
  first: 'anna',
  next: { key: 'olivia', name: 'Olivia' },
  states: /^app\.(home|messages\.index|moneymanager)$/,
  traces: { home: '4,218.07', messages: 'Your question' },
  sent: ['pfm-1001'],
  goDeeper: async (page) => {
    await pass(page, 'app.messages.index', /^Your question/, 'Reply');
    await pass(page, 'app.moneymanager', /^Spending/);
  },
};

/** Fails if anything of the first member comes into view, or is sent or kept, once the next one has signed in. */
export async function handOver(page: Page, handover: Handover): Promise<void> {
  const { first, next, states, device, host, scenarios, traces, sent = [], goDeeper, endsBy } = handover;
  const allTraces = [...Object.values(traces).flat(), TYPED.words, TYPED.number, '7,531'];
  if (host) await tellHost(page, host);
  const shell = await beginWalk(page, first, device);
  const walk = (await allStates(page)).filter((state) => states.test(state) && state !== SIGNS_OUT);

  const requests: string[] = [];
  page.on('request', (request) => requests.push(`${request.url()} ${request.postData()}`));
  const takeSent = () => {
    const all = requests.splice(0).join();
    return sent.filter((trace) => all.includes(trace));
  };

  await watchFor(page, allTraces);
  for (const state of walk) {
    await visit(page, state);
    await typeEverywhere(page);
  }
  const leftOpen = await addressesOf(page, goDeeper);
  const seen = await takeSightings(page);
  for (const [feature, shown] of Object.entries(traces))
    for (const trace of [shown].flat())
      expect
        .soft(seen, 'The first member has used it')
        .toContainEqual(expect.stringContaining(`${trace}, on app.${feature}`));

  await tellHost(page, { scenarios });
  if (endsBy === 'next member') {
    await tellHost(page, { member: next.key, brand: device?.brand });
    await reportAnotherSignIn(page);
    await atRest(page);
  } else if (endsBy === 'host') {
    await tellHost(page, { member: null, brand: device?.brand });
    await logIn(page, shell, next.name);
  } else {
    await (endsBy === 'shell' ? logOutByShell(page) : logOut(page));
    await expect(logInButton(page)).toBeVisible(PATIENCE);
    await expect.poll(() => shell.log('webvjump.executeLogout'), PATIENCE).toHaveLength(1);
    await atRest(page);
  }
  expect.soft(takeSent(), 'It was sent for the first member').toEqual(sent);
  await takeSightings(page);
  if (!endsBy || endsBy === 'shell') await logIn(page, shell, next.name);
  // Later steps first, since the first step of a flow may clear what the later ones show.
  for (const address of leftOpen.reverse()) await goTo(page, address);
  for (const state of walk.reverse()) await visit(page, state);
  expect([...(await takeSightings(page)), ...takeSent()]).toEqual([]);
  const stored = await storedByApp(page);
  expect(allTraces.filter((trace) => stored.includes(trace))).toEqual([]);
}

/** The addresses within the app through which the steps lead. They name records, which a state's name does not. */
async function addressesOf(page: Page, steps: (page: Page) => Promise<void>): Promise<string[]> {
  const addresses = new Set<string>();
  const note = () => addresses.add(new URL(page.url()).hash);
  page.on('framenavigated', note);
  await steps(page);
  page.off('framenavigated', note);
  return [...addresses];
}

async function goTo(page: Page, address: string): Promise<void> {
  await page.evaluate((hash) => (location.hash = hash), address);
  await atRest(page);
}

/** Opens a state, taps on from there, and fills in the screen that this leads to. */
export async function pass(page: Page, state: string, ...taps: (string | RegExp)[]): Promise<void> {
  await open(page, state);
  for (const name of taps) {
    await button(page, name).last().click(PATIENCE);
    await atRest(page);
  }
  await typeEverywhere(page);
}

export async function typeEverywhere(page: Page): Promise<void> {
  const fields = page.locator('main :is(input:read-write, textarea)');
  await fields.evaluateAll(async (inputs: HTMLInputElement[], typed) => {
    for (const input of inputs) {
      input.value = /numeric|decimal|tel|number/.test(input.inputMode + input.type) ? typed.number : typed.words;
      input.dispatchEvent(new Event('input', { bubbles: true }));
    }
    // Fields are searched once a frame.
    await new Promise(requestAnimationFrame);
  }, TYPED);
}

/** From now on, every change of the page is searched for the traces. */
async function watchFor(page: Page, traces: readonly string[]): Promise<void> {
  await page.evaluate((sought) => {
    const look = (): void => {
      const entered = Array.from(document.querySelectorAll<HTMLInputElement>('input, textarea'), ({ value }) => value);
      const held = [location.hash, document.body.textContent, ...entered].join(' ');
      const found = sought.filter((trace) => held.includes(trace));
      found.forEach((trace) => window.sightings?.add(`${trace}, on ${window.NUVRouter?.current()}`));
    };
    window.sightings = new Set();
    new MutationObserver(look).observe(document.body, { subtree: true, childList: true, characterData: true });
    // What a field holds changes without a mutation.
    const eachFrame = (): void => void (look(), requestAnimationFrame(eachFrame));
    eachFrame();
  }, traces);
}

function takeSightings(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const sightings = [...(window.sightings ?? [])];
    window.sightings?.clear();
    return sightings;
  });
}

export async function logOut(page: Page): Promise<void> {
  for (const name of ['Menu', 'Log Out', 'Yes']) await tap(page, name);
}

async function logOutByShell(page: Page): Promise<void> {
  await page.evaluate(() => window.webvjump?.executeLogout?.());
  await expect.poll(() => page.evaluate(() => window.AppConfig?.getIsAuthenticated?.())).toBe('false');
  await page.evaluate(() => window.shell?.callApp('NUV.fireLogoutEvent'));
}

/** The bar's, or that of a credit union's own home screen. */
export function logInButton(page: Page): Locator {
  return button(page, /^Log in( as .*)?$/i).first();
}

/** Where the app still counts somebody as signed in, a page of the host asks for the sign-in, and leads on to itself. */
async function logIn(page: Page, shell: ShellInPage, name: string): Promise<void> {
  await open(page, 'app.home');
  const isKnownToBeOut = await logInButton(page).isVisible();
  await (isKnownToBeOut ? logInButton(page) : button(page, /^(View All )?Accounts$/).first()).click();
  await hostPage(page).getByRole('button', { name }).click();
  await expect(page.getByRole('heading', { name, includeHidden: true })).toBeAttached(PATIENCE);
  if (!isKnownToBeOut) await shell.pressBack();
  await atRest(page);
}

/** The simulated shell keeps the device's own memory there too. */
function storedByApp(page: Page): Promise<string> {
  return page.evaluate(() => {
    const stored = [...Object.entries(localStorage), ...Object.entries(sessionStorage)];
    return JSON.stringify(stored.filter(([key]) => !key.startsWith('shell.')));
  });
}
