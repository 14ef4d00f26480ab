import { Page, Response, Route, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { tap } from './controls';
import { tellHost } from './host';
import { READY_TO_PAY } from './payments';
import { PATIENCE, allStates, atRest, open } from './screens';
import { beginWalk, visit } from './walk';

/** Each state belongs to the first walk that fits its name. */
const WALKS: readonly { member: MemberKey; states: RegExp }[] = [
  { member: 'bakery', states: /^app\.invoicing/ },
  { member: 'anna', states: /^app\.(alerts|messages|spending|memberReward|payBills|tsys|tamsel)/ },
  { member: 'anna', states: /^app\.lending/ },
  { member: 'anna', states: /./ },
];
/** Where lending's screens lead when they cannot load. It leads back once the host answers. */
const FAILURE = /\.error$/;
/** Home takes a moment before it loads again. */
const RELOAD_MS = 900;
/** Whoever opens it is signed out. */
const SIGNS_OUT = 'app.payment_validate_pac_errors';

/** Lending waits for news, but not for long. */
const GIVES_UP_SOON = { loanPolling: 'usual' };
/** Texts, menus and who is signed in. */
const BASICS = ['appProperties', 'authentication', 'homePageSetup', 'shellSession'];
const UNREACHABLE = { '*': 503, ...Object.fromEntries(BASICS.map((method) => [method, 0])) };
/** Rates are nobody's own: all calculators share one question. */
const READS = new RegExp(`/api-proxy/host/[^/]+/+(api|rest)/(?!${BASICS.join('|')}|.*getRatesData)`);

/** What a member picks from a list in order to change it, with something that its form shows and that changes elsewhere. */
const RECORDS: readonly {
  of: string;
  member: MemberKey;
  state: string;
  /** What makes the rows open. */
  first?: string;
  row: RegExp;
  was: string;
  is: string;
}[] = [
  { of: 'an alert', member: 'anna', state: 'app.alerts.alert_tab', row: /^Low Balance/, was: '500', is: '731' },
  {
    of: 'a contact for alerts',
    member: 'anna',
    state: 'app.alerts_manage_contacts',
    row: /^604555/,
    was: '6045550143',
    is: '6045550731',
  },
  {
    of: 'a draft',
    member: 'bakery',
    state: 'app.invoicing-viewDraftInvoiceList',
    row: /^de Vries/,
    was: 'INV-0053',
    is: 'INV-0731',
  },
  {
    of: 'a customer',
    member: 'bakery',
    state: 'app.invoicing-customerList',
    first: 'Manage',
    row: /^Harbour/,
    was: '1 Pier Road',
    is: '7 Pier Road',
  },
  {
    of: 'a tax',
    member: 'bakery',
    state: 'app.invoicing-manageTax',
    first: 'Manage',
    row: /^Eco/,
    was: 'Eco Fee',
    is: 'Eco Levy',
  },
  {
    of: 'a debit card',
    member: 'anna',
    state: 'app.tamsel',
    row: /^(Everyday|Holiday) card/,
    was: 'Everyday',
    is: 'Holiday',
  },
];

for (const walk of WALKS) {
  const eachState = async (page: Page, step: (state: string) => Promise<void>): Promise<void> => {
    test.setTimeout(600_000);
    await beginWalk(page, walk.member, READY_TO_PAY);
    const isOfWalk = (state: string) => WALKS.find(({ states }) => states.test(state)) === walk;
    const states = (await allStates(page)).filter((state) => isOfWalk(state) && state !== SIGNS_OUT);
    for (const state of states) await test.step(state, () => step(state));
  };

  test(`what ${walk.member} could not load at first stands once the shell shows it again: ${walk.states}`, async ({
    page,
  }) => {
    await eachState(page, async (state) => {
      const refusals = watchRefusals(page);
      await tellHost(page, { fail: UNREACHABLE, scenarios: GIVES_UP_SOON });
      const reached = await visit(page, state);
      await tellHost(page, { fail: {} });
      if (!refusals() || (reached !== state && !FAILURE.test(reached))) return;
      await page.evaluate(() => window.shell?.showAppAgain());
      await page.waitForTimeout(RELOAD_MS);
      const repeated = await standing(page);
      expect.soft(await atRest(page), state).not.toMatch(FAILURE);
      await page.evaluate(() => window.NUVLaunch?.reloadCurrentState());
      expect.soft(repeated, state).toEqual(await standing(page));
    });
  });

  test(`an earlier answer to ${walk.member} changes nothing once a later one is there: ${walk.states}`, async ({
    page,
  }) => {
    const former = new FormerAnswers(page);
    await former.watch();
    await eachState(page, async (state) => {
      const asked = await former.askedBy(() => page.evaluate((name) => window.NUVLaunch?.runSection(name), state));
      if (!asked) return;
      await page.evaluate(() => window.NUVLaunch?.reloadCurrentState());
      const now = await standing(page);
      await former.deliver();
      expect.soft(await standing(page), state).toEqual(now);
    });
  });
}

for (const { of, member, state, first, row, was, is } of RECORDS) {
  const tapRow = async (page: Page) => {
    if (first) await tap(page, first);
    await tap(page, row);
  };

  test(`${of} opens as it is now, and one that has gone does not open`, async ({ page }) => {
    await beginWalk(page, member);
    await open(page, state);
    let elsewhere = (answer: string): string => answer.replaceAll(was, is);
    await page.route(READS, async (route) => {
      if (route.request().method() !== 'GET') return route.fallback();
      const response = await route.fetch();
      await route.fulfill({ response, body: elsewhere(await response.text()) });
    });
    await tapRow(page);
    await expect.poll(() => atRest(page), PATIENCE).not.toBe(state);
    expect((await standing(page)).join()).toContain(is);

    await open(page, state);
    elsewhere = withoutRows;
    await tapRow(page);
    await page.getByRole('dialog', { name: 'No longer there' }).getByRole('button').click();
    expect(await atRest(page)).toBe(state);
  });
}

/** Counts the host's refusals from now on. */
function watchRefusals(page: Page): () => number {
  let refusals = 0;
  const note = (answer: Response) => void (refusals += Number(answer.status() === UNREACHABLE['*']));
  page.on('response', note);
  return () => {
    page.off('response', note);
    return refusals;
  };
}

/** Holds answers back, as they were before there was anything to list, until they are delivered. */
class FormerAnswers {
  private held = 0;
  private deliverHeld?: () => void;
  private delivery?: Promise<void>;

  constructor(private readonly page: Page) {}

  async watch(): Promise<void> {
    await this.page.route(READS, (route) => this.answer(route));
  }

  /** How many answers the step has asked for, and now waits for. */
  async askedBy(step: () => Promise<unknown>): Promise<number> {
    this.held = 0;
    this.delivery = new Promise((now) => (this.deliverHeld = now));
    await step();
    await expect.poll(() => this.page.evaluate(() => window.NUVRouter?.current()), PATIENCE).toBeTruthy();
    // One question leads to the next, for transactions after a second.
    for (let before = -1; before < this.held; await this.page.waitForTimeout(this.held ? 1200 : 300))
      before = this.held;
    this.delivery = undefined;
    await this.expect(-this.held);
    return this.held;
  }

  async deliver(): Promise<void> {
    await this.expect(this.held);
    this.deliverHeld?.();
  }

  /** Whoever waits until the page is at rest does not wait for what is held. */
  private expect(more: number): Promise<void> {
    return this.page.evaluate((count) => void (window.openRequests = (window.openRequests ?? 0) + count), more);
  }

  private async answer(route: Route): Promise<void> {
    const { delivery } = this;
    if (!delivery || route.request().method() !== 'GET') return route.fallback();
    const response = await route.fetch();
    const answer = await response.text();
    const former = withoutRows(answer);
    // What does not differ may lead on to further questions.
    if (former !== answer) {
      this.held++;
      await delivery;
    }
    await route.fulfill({ response, body: former });
  }
}

function withoutRows(json: string): string {
  try {
    return JSON.stringify(JSON.parse(json, (_, value: unknown) => (Array.isArray(value) ? [] : value)));
  } catch {
    return json;
  }
}

/** All that the screen says once it is at rest. */
async function standing(page: Page): Promise<string[]> {
  await atRest(page);
  return page.evaluate(() => {
    const entered = Array.from(document.querySelectorAll('input'), ({ value }) => value);
    return [...document.querySelector('main')!.innerText.split('\n'), ...entered].filter(Boolean);
  });
}
