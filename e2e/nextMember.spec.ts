/*
 * Hands the app from one member to the next and searches for anything of the first that is left
 * over. The handovers are data: each entry names both members, the states to visit, the texts that
 * would give the first one away and a function that goes further into some screens, and a shared
 * helper plays them. A shorter visit is then repeated for other ways in which a session ends. The
 * last test looks past the screens into the page's heap, before and after a sign-out.
 */
import { Page, expect, test } from '@playwright/test';
import { hostPage } from './controls';
import { BRIEF_VISIT, Handover, TYPED, handOver, logInButton, logOut, pass, typeEverywhere } from './handover';
import { addLine, tap } from './invoicing';
import { READY_TO_PAY } from './payments';
import { PATIENCE, atRest } from './screens';
import { beginWalk } from './walk';

/**
 * The pattern in states picks by name: that of the first entry takes app.home but passes over
 * app.invoicing-searchInvoices, which the second entry takes.
 */
const HANDOVERS: readonly Handover[] = [
  {
    first: 'anna',
    next: { key: 'olivia', name: 'Olivia' },
    states: /^app\.(?!invoicing)/,
    device: READY_TO_PAY,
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
      await pass(page, 'app.tamsel', /^Everyday card/);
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
    device: READY_TO_PAY,
    scenarios: { invoicingEnrolment: 'trial' },
    traces: {
      home: '23,877.64',
      invoicing: 'Harbour Hotel',
      'invoicing-updateBusiness': 'Corner Bakery',
      messages: 'Valley Dairy',
    },
    // Leaves an invoice half done on purpose: a customer, a line and typed words are entries that
    // could outlive the member.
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

for (const handover of HANDOVERS) {
  const { first, next } = handover;
  test(`${first} leaves nothing for ${next.key}, who signs in next`, async ({ page }) => {
    test.setTimeout(400_000);
    await handOver(page, handover);
  });
}

/** The SDK hears nothing of the host, and the shell's bridge tells of the session. */
const SILENT_SDK = { device: { tellsSession: true }, host: { fail: { authentication: 503 } } } as const;

// Each condition is spread over the brief visit, so its fields win and the rest of the visit stays
// as it is.
for (const [when, condition] of Object.entries<Partial<Handover>>({
  'after a time-out': { endsBy: 'host' },
  'after a time-out, when the next member has signed in past the app': { endsBy: 'next member' },
  'after a time-out, with a silent SDK': { endsBy: 'host', ...SILENT_SDK },
  'after a sign-out by the shell, with a silent SDK': { endsBy: 'shell', ...SILENT_SDK },
})) {
  test(`nothing is left ${when}`, async ({ page }) => {
    test.slow();
    await handOver(page, { ...BRIEF_VISIT, ...condition });
  });
}

/** Which of the texts the page holds in its memory, on view or not. */
async function inMemory(page: Page, texts: readonly string[]): Promise<string[]> {
  // Playwright offers this kind of session for Chromium only, so the test that uses it cannot run
  // in another browser.
  const browser = await page.context().newCDPSession(page);
  const parts: string[] = [];
  // The snapshot arrives in pieces through this event while the command runs, so the listener has
  // to be there first. A text may be cut between two pieces, which is why they are joined before
  // the search.
  browser.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => parts.push(chunk));
  // Without a collection first, objects that nothing refers to any more could count as held.
  await browser.send('HeapProfiler.collectGarbage');
  await browser.send('HeapProfiler.takeHeapSnapshot');
  await browser.detach();
  const held = parts.join('');
  return texts.filter((text) => held.includes(text));
}

test('a sign-out leaves nothing of the member in memory', async ({ page }) => {
  test.skip(Boolean(process.env['DEV']), 'The development build keeps every screen for the tools that look into it.');
  test.slow();
  // The route below reads this variable at each request, so a later assignment changes the answer
  // without a new route.
  let nickname = 'Anna at home';
  const ofAnna = [
    '4,218.07',
    'anna.work@example.org',
    'Everyday card',
    'Maya Chen',
    'Your question',
    TYPED.words,
    nickname,
  ];
  // Most hosts go on greeting whoever signed in last on the device.
  await page.route('**/api/lastLoginNickname*', (route) => route.fulfill({ json: { lastLoginNickname: nickname } }));
  await beginWalk(page, 'anna');
  await pass(page, 'app.alerts_manage_contacts');
  await pass(page, 'app.etransfers.step1', /^From:/, /^Maya Chen/);
  await pass(page, 'app.messages.index', /^Your question/, 'Reply');
  await pass(page, 'app.tamsel');
  // Proves that the search finds such texts at all; without it the empty result at the end would
  // say nothing. The other texts may be there or not.
  expect(await inMemory(page, ofAnna)).toEqual(
    expect.arrayContaining(['Everyday card', 'anna.work@example.org', nickname]),
  );

  // Changed before the sign-out, because a greeting answered with the old name would bring it back
  // into memory.
  nickname = '';
  await logOut(page);
  await expect(logInButton(page)).toBeVisible(PATIENCE);
  // Each poll takes a fresh snapshot, since memory may be released only some time after the log-in
  // button shows.
  await expect.poll(() => inMemory(page, ofAnna), PATIENCE).toEqual([]);
});
