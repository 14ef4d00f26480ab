/*
 * Tests the host from outside, through a simulated browser that asks by way of the app's SDK or
 * fetches an address directly. `tellHost` sets the stage for that browser: who is signed in, what
 * fails or is slow, which scenario holds. Then the test asks and compares the answers. Each test
 * makes its own `Browser`, and several use a second one to show that nothing leaks from one to the
 * other.
 */
import { host } from '.';
import { page } from './answer';
import { answering } from './answering';
import { memberWithToken } from './loginToken';
import { Failure } from './situation';
import { Browser, ROOT } from './testing/browser';

/**
 * A small feature of the test's own, reached by a path and not by a method name. It answers with
 * the member's key and the path, so the test can see whose token was accepted.
 */
const statements = answering({
  '/statements/*': { get: (visit) => page(`${memberWithToken(visit).key} reads ${visit.path}`) },
});
// Has to happen while the file loads: Hono accepts no more routes once it has matched its first
// request.
host.route('/', statements);

// Takes back the stubbed `fetch` even when the test that set it fails halfway.
afterEach(() => vi.unstubAllGlobals());

const device = { deviceId: 'phone' };
const preview = { ...device, quickViewOfflineTokenInfo: {} };

it('gives a member’s data to that member alone', async () => {
  const [browser, other] = [new Browser(), new Browser()];
  await browser.tellHost({ member: 'anna' });

  expect(await browser.ask('memberAccounts', 'get')).toMatchObject({
    memberships: [{ name: '10011' }, { name: '10012' }],
  });
  await expect(other.ask('memberAccounts', 'get')).rejects.toMatchObject({
    __status: 401,
    body: { errorCodes: ['401'] },
    error: expect.stringMatching(/^401/) as string,
  });

  await browser.ask('logout', 'add');
  await expect(browser.ask('memberAccounts', 'get')).rejects.toMatchObject({ __status: 401 });
});

it('tells the app of every change of the sign-in that it asks about, until a question gets no answer', async () => {
  const browser = new Browser();
  vi.stubGlobal('fetch', browser.fetch);
  const { authentication } = browser.sdk.api;
  const said: unknown[] = [];
  // An error ends a subscription, so the test has to listen again after each failure. Answers and
  // failures go into the same list, which keeps their order.
  const listen = () =>
    authentication.getAuthenticationState().subscribe(
      (signedIn) => said.push(signedIn),
      () => said.push('failed'),
    );
  listen();
  await vi.waitFor(() => expect(said).toEqual([false]));
  await browser.tellHost({ member: 'anna' });
  await authentication.refreshAuthStatus();

  // Four ways of giving no usable answer: an error status, something other than JSON, an empty
  // body, and an object without the expected content. Each adds one 'failed'.
  for (const failure of [503, 'nonsense', { status: 200, body: null }, { status: 200, body: {} }] as const) {
    await browser.tellHost({ fail: { authentication: failure } });
    await authentication.refreshAuthStatus();
    listen();
  }
  // Clearing the failures leaves anna signed in, so the last entry is true again without a new
  // sign-in.
  await browser.tellHost({ fail: {} });
  await authentication.refreshAuthStatus();
  expect(said).toEqual([false, true, 'failed', 'failed', 'failed', 'failed', true]);
});

it('fails and waits on demand, for one browser only', async () => {
  const [browser, other] = [new Browser(), new Browser()];
  // A key names a whole method, or one operation of it as in 'touchID.add'. The number under
  // `slow` is the delay in milliseconds.
  await browser.tellHost({
    fail: { bannerSetup: 500, 'touchID.add': { status: 430, errorMessage: 'No.' } },
    slow: { quickviewSettings: 40 },
  });

  await expect(browser.ask('bannerSetup', 'get')).rejects.toMatchObject({ __status: 500 });
  await expect(browser.ask('touchID', 'add')).rejects.toMatchObject({ __status: 430, body: { errorMessage: 'No.' } });
  expect(await other.ask('bannerSetup', 'get')).toHaveProperty('tips');

  const asked = performance.now();
  await browser.ask('quickviewSettings', 'get');
  // The bound lies 5 ms below the delay of 40, so a timer that fires slightly early does not break
  // the test.
  expect(performance.now() - asked).toBeGreaterThan(35);

  // An empty object replaces the earlier failures, so `bannerSetup` answers again.
  await browser.tellHost({ fail: {} });
  expect(await browser.ask('bannerSetup', 'get')).toHaveProperty('tips');
});

it.each<[what: string, failure: Failure, outcome: object]>([
  ['a page in place of JSON as no answer', 'nonsense', { refused: { __status: 0 } }],
  ['a list of texts as the refusal', { status: 400, body: ['No.'] }, { refused: { __status: 400, body: ['No.'] } }],
  ['no content as success', { status: 204, body: null }, { answered: { __status: 204 } }],
])('has the SDK report %s', async (_, failure, outcome) => {
  const browser = new Browser();
  await browser.tellHost({ fail: { touchID: failure } });
  // Wraps the result under `answered` or `refused`, so that one comparison checks both which way
  // the promise went and what it carried.
  const reported = await browser.ask('touchID', 'add').then(
    (answered) => ({ answered }),
    (refused: unknown) => ({ refused }),
  );
  expect(reported).toMatchObject(outcome);
});

it('serves a path of a feature for the token of the signed-in member alone, and fails there on demand', async () => {
  const browser = new Browser();
  await browser.tellHost({ member: 'anna' });
  const { token } = (await (await browser.fetch(`${ROOT}rest/public/Login/token`)).json()) as { token: string };
  const read = (given: string) => browser.fetch(`${ROOT}statements/may`, { headers: { 'X-Nuv-LoginToken': given } });

  expect(await (await read(token)).text()).toBe('anna reads /statements/may');
  expect((await read('guessed')).status).toBe(403);
  // The same browser now belongs to olivia. The token was issued to anna and tokens are kept by
  // member, so it is refused although it was good a moment ago.
  await browser.tellHost({ member: 'olivia' });
  expect((await read(token)).status).toBe(403);
  // Olivia is still signed in, so this token would otherwise get 403. The 500 shows that a
  // demanded failure comes before the feature's own check.
  await browser.tellHost({ fail: { statements: 500 } });
  expect((await read(token)).status).toBe(500);
});

it('signs a member in by fingerprint, with a new key each time, and blocks the third wrong PAC', async () => {
  const browser = new Browser();
  await browser.tellHost({ member: 'anna' });
  // The third wrong PAC gets 433. The fourth gets 430 again and the right one is then accepted, so
  // the block does not outlast that answer.
  for (const status of [430, 430, 433, 430]) {
    await expect(browser.ask('touchID', 'add', { ...device, pac: '0000' })).rejects.toMatchObject({ __status: status });
  }
  const key = (await browser.ask('touchID', 'add', { ...device, pac: '1234' })) as object;
  await browser.ask('logout', 'add');

  // Signing in uses up the key and returns its successor; the old key is refused with 401 from
  // then on.
  const newKey = (await browser.ask('biometricLogin', 'add', { ...device, ...key })) as object;
  expect(await browser.ask('profileType', 'get')).toEqual({ kvrtuser: false });
  await expect(browser.ask('biometricLogin', 'add', { ...device, ...key })).rejects.toMatchObject({ __status: 401 });

  // After this update not even the newest key signs in, and the status is 431, not the 401 of a
  // used key.
  await browser.ask('touchID', 'update', device);
  await expect(browser.ask('biometricLogin', 'add', { ...device, ...newKey })).rejects.toMatchObject({ __status: 431 });
});

it('shows balances to a signed-out device only for a remembered member who wants that', async () => {
  const browser = new Browser();
  expect(await browser.ask('quickviewBalance', 'update', preview)).toEqual({ __status: 208 });

  for (const state of [207, 209] as const) {
    await browser.tellHost({ preview: state });
    expect(await browser.ask('quickviewBalance', 'update', preview)).toEqual({ __status: state });
  }
  await browser.tellHost({ preview: 'balances' });
  // An array has to match in length too, so the empty objects count the rest: anna has three
  // accounts in one membership and two in the other.
  expect(await browser.ask('quickviewBalance', 'update', preview)).toMatchObject([
    { acctDesc: 'Everyday Chequing', balance: { value: 4218.07 } },
    {},
    {},
    {},
    {},
  ]);
});

it('answers texts in the language of the request', async () => {
  const browser = new Browser();
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA');
  expect(await browser.ask('appProperties', 'get', { feature: 'HomePage', key: 'LogIn' })).toEqual({
    keyValue: { LogIn: 'Connexion' },
  });
  vi.restoreAllMocks();
});

it('lists recent transactions whose running balances lead to the balance of today', async () => {
  const browser = new Browser();
  await browser.tellHost({ member: 'anna' });
  const all = (await browser.ask('transactionListAllAccounts', 'get')) as {
    accountId: string;
    amount: { value: number };
    runningBalance: { value: number };
  }[];
  const [newest, next] = all.filter(({ accountId }) => accountId === 'account-1001101');
  expect(newest.runningBalance.value).toBe(4218.07);
  // The balance before the newest transaction plus its amount has to give the balance after it. If
  // the newest were -20, the next one would show 4238.07. Adding fractions may leave a tiny error,
  // hence the loose comparison.
  expect(next.runningBalance.value + newest.amount.value).toBeCloseTo(4218.07);
});

it('keeps a scenario’s choice for one browser, and refuses one that is not offered', async () => {
  const [browser, other] = [new Browser(), new Browser()];
  await browser.tellHost({ member: 'anna', scenarios: { moneyManager: 'OPTED_OUT' } });
  await other.tellHost({ member: 'anna' });
  expect(await browser.ask('memberData', 'get')).toMatchObject({ responseCode: 'OPTED_OUT' });
  // The other browser has the same member but no choice of its own, so it gets the standing that
  // anna starts with.
  expect(await other.ask('memberData', 'get')).toMatchObject({ responseCode: 'OPTED_IN' });

  const body = JSON.stringify({ scenarios: { moneyManager: 'misspelt' } });
  expect((await browser.fetch('/simulator/control', { method: 'POST', body })).status).toBe(400);
});

it('serves every picture that its texts and banners name, also where a sharper one is asked for', async () => {
  const browser = new Browser();
  const root = '/api-proxy/host/fennic.com';
  const features = ['HomePage', 'MarlowCustomDashboard', 'MoneyManager'];
  const naming = ['bannerSetup', ...features.map((feature) => `appProperties?feature=${feature}`)];
  for (const method of naming) {
    // Without a match the result is null; the empty list in its place lets the next check fail
    // with a clear message.
    const pictures = (await (await browser.fetch(`${root}/api/${method}`)).text()).match(/\/[\w/-]+\.svg/g) ?? [];
    expect(pictures).not.toEqual([]);
    for (const path of pictures)
      expect(await (await browser.fetch(root + path.replace('.', '@2x.'))).text()).toMatch(/^<svg/);
  }
});

it('takes a request for money only from a member with an Interac profile', async () => {
  const browser = new Browser();
  await browser.tellHost({ member: 'florist' });
  const person = { contactName: 'Lee', emailAddress: 'lee@example.com' };
  await expect(browser.ask('interacContactAdd', 'add', person)).rejects.toMatchObject({
    body: { errorCodes: ['301'] },
  });

  // Registering gives the member the profile whose absence caused error 301, and the same contact
  // is now accepted.
  await browser.ask('interacCustomerRegister', 'update', person);
  const contact = (await browser.ask('interacContactAdd', 'add', person)) as object;
  const into = (accountId: string) =>
    browser.ask('initiateMoneyRequestSend', 'update', { ...contact, amount: 5, accountId });
  expect(await into('account-1006101')).toHaveProperty('requestReferenceNumber');
  // This account is anna's, and money cannot be requested into an account of another member.
  await expect(into('account-1001101')).rejects.toMatchObject({ __status: 400 });
});
