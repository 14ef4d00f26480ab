import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { button, hostPage } from './controls';
import { tellHost } from './host';
import { addLine, tap } from './invoicing';
import { READY_TO_PAY } from './payments';
import { PATIENCE, allStates, atRest, open } from './screens';
import type { ShellInPage } from './shell';
import { beginWalk, visit } from './walk';

declare global {
  interface Window {
    /** "trace, on state" for each trace that the page has held, if only for a moment. */
    sightings?: Set<string>;
  }
}

/** What the first member types into every field for words or for numbers. */
const TYPED = { words: 'Zebulon', number: '7531' };
/** Whoever opens it is signed out. */
const SIGNS_OUT = 'app.payment_validate_pac_errors';

interface Handover {
  readonly first: MemberKey;
  readonly next: { readonly key: MemberKey; readonly name: string };
  readonly states: RegExp;
  readonly scenarios?: Record<string, string>;
  /** What only the first member has, by a feature that shows it. */
  readonly traces: Readonly<Record<string, string>>;
  /** What only the first member has, and no screen shows: the app sends it to the host. */
  readonly sent?: readonly string[];
  /** What the first member opens and leaves open, beyond the screens that open by themselves. */
  readonly goDeeper: (page: Page) => Promise<void>;
}

const HANDOVERS: readonly Handover[] = [
  {
    first: 'anna',
    next: { key: 'olivia', name: 'Olivia' },
    states: /^app\.(?!invoicing)/,
    traces: {
      home: '4,218.07',
      alerts: 'anna.work@example.org',
      autoAddEmail: TYPED.words,
      etransfers: 'Maya Chen',
      lending: 'Anna',
      memberReward: '212.36',
      messages: 'Your question',
      payBills: '1001101',
      payment: '1618',
      spending: 'Household Chequing',
      tamsel: 'Everyday card',
      tsys: 'Greta',
      voting: 'Tremblay',
      mortgage: TYPED.number,
    },
    sent: ['pfm-1001'],
    goDeeper: async (page) => {
      await pass(page, 'app.messages.index', /^Your question/, 'Reply');
      await pass(page, 'app.payBills.index', /^From:/, /Everyday Chequing/);
      await pass(page, 'app.etransfers.step1', /^From:/, /^Maya Chen/);
      await pass(page, 'app.moneymanager', /^Goals/, 'Goals', 'Accept');
      await pass(page, 'app.alerts_view_nicknames', /^CH1/);
      await pass(page, 'app.spending.spendingSummary', 'Change Account', /Household Chequing/);
      // The choice returns to the summary a moment later, and that would undo a move begun meanwhile.
      await expect.poll(() => atRest(page), PATIENCE).toBe('app.spending.spendingSummary');
      await pass(page, 'app.tamsel', 'GET STARTED', /^Everyday card/);
      await pass(page, 'app.home', 'Accounts');
      await hostPage(page).getByRole('link', { name: 'Travel Rewards Card' }).click();
      await tap(page, 'Filter');
      await page.getByRole('radio', { name: 'Greta' }).check();
    },
  },
  {
    first: 'bakery',
    next: { key: 'florist', name: 'Quayside Flowers' },
    states: /^app\.(home|invoicing|messages)/,
    scenarios: { invoicingEnrolment: 'trial' },
    traces: {
      home: '23,877.64',
      invoicing: 'Harbour Hotel',
      'invoicing-updateBusiness': 'Corner Bakery',
      messages: 'Valley Dairy',
    },
    goDeeper: async (page) => {
      await pass(page, 'app.invoicing-searchInvoices');
      await tap(page, 'Search');
      await pass(page, 'app.invoicing', 'Create Invoice', 'Add Customer', 'Harbour Hotel');
      await addLine(page, TYPED.number);
      await typeEverywhere(page);
      // Not from invoicing: a sign-out there leads to its dashboard, which begins a new invoice whatever was kept.
      await pass(page, 'app.messages.index', /^Business/, /To: Valley Dairy/, 'Reject');
    },
  },
];

for (const { first, next, states, scenarios, traces, sent = [], goDeeper } of HANDOVERS) {
  test(`${first} leaves nothing for ${next.key}, who signs in next`, async ({ page }) => {
    test.setTimeout(400_000);
    const allTraces = [...Object.values(traces), TYPED.words, TYPED.number, '7,531'];
    const shell = await beginWalk(page, first, READY_TO_PAY);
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
    for (const [feature, trace] of Object.entries(traces))
      expect
        .soft(seen, 'The first member has used it')
        .toContainEqual(expect.stringContaining(`${trace}, on app.${feature}`));

    await logOut(page, shell);
    expect.soft(takeSent(), 'It was sent for the first member').toEqual(sent);
    await tellHost(page, { scenarios });
    await takeSightings(page);
    await logIn(page, next.name);
    // Later steps first, since the first step of a flow may clear what the later ones show.
    for (const address of leftOpen.reverse()) await goTo(page, address);
    for (const state of walk.reverse()) await visit(page, state);
    expect([...(await takeSightings(page)), ...takeSent()]).toEqual([]);
    const stored = await storedByApp(page);
    expect(allTraces.filter((trace) => stored.includes(trace))).toEqual([]);
  });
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
async function pass(page: Page, state: string, ...taps: (string | RegExp)[]): Promise<void> {
  await open(page, state);
  for (const name of taps) {
    await button(page, name).last().click(PATIENCE);
    await atRest(page);
  }
  await typeEverywhere(page);
}

async function typeEverywhere(page: Page): Promise<void> {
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

async function logOut(page: Page, shell: ShellInPage): Promise<void> {
  await tap(page, 'Menu', 'Log Out', 'Yes');
  await expect(page.locator('.bar').getByRole('button', { name: 'Log In' })).toBeVisible(PATIENCE);
  await expect.poll(() => shell.log('webvjump.executeLogout'), PATIENCE).toHaveLength(1);
  await atRest(page);
}

async function logIn(page: Page, name: string): Promise<void> {
  await page.locator('.bar').getByRole('button', { name: 'Log In' }).click();
  await hostPage(page).getByRole('button', { name }).click();
  await expect(page.getByRole('heading', { name })).toBeVisible(PATIENCE);
  await atRest(page);
}

/** The simulated shell keeps the device's own memory there too. */
function storedByApp(page: Page): Promise<string> {
  return page.evaluate(() => {
    const stored = [...Object.entries(localStorage), ...Object.entries(sessionStorage)];
    return JSON.stringify(stored.filter(([key]) => !key.startsWith('shell.')));
  });
}
