/*
 * Drives `ServiceQuickView` and `QuickviewToken` against a fake host and a fake shell, checking
 * both what a preview receives and which requests that takes. `keptToken` is the shell's storage:
 * the fake plugin reads and writes it, so a test can empty it or look at what was saved.
 * `host.asked` records the requests, and tests clear it to see only what follows. Setup leaves a
 * signed-out device with a token; `report` then changes the sign-in state, which must come before
 * the call under test.
 */
import { TestBed } from '@angular/core/testing';
import { dayText } from '@common/localDay';
import { pendingSignOut } from '@core/services/pendingSignOut';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { dateOfDay } from './balanceSeries';
import { QuickviewToken } from './quickviewToken';
import { ServiceQuickView } from './serviceQuickView';

/**
 * The token in the shell at the start. The host's new one differs in its `token` text, so 'kept'
 * or 'new' tells where a token came from.
 */
const TOKEN = { memberships: [{ bin: '1', branch: '2', memberNumber: '3' }], loginKey: '7', token: 'kept' };
/**
 * Serves both as the host's answer when it has no token to give and as what `kept` must resolve to
 * when nothing usable is there.
 */
const NO_TOKEN = { memberships: [], loginKey: '', token: '' };
const balance = (value: number) => ({ acctDesc: 'Chequing', balance: { value }, timestamp: 0, productIdString: 'p1' });

describe('the data of the balance preview', () => {
  let host: FakeHost;
  let keptToken: string | undefined;
  let preview: ServiceQuickView;

  beforeEach(() => {
    localStorage.clear();
    keptToken = JSON.stringify(TOKEN);
    NUV.AppVersion = { ready: true, versionNumber: '12.0.60' };
    new FakeShell({ platform: 'Android' }).offers('quickview', {
      getQuickViewTokenInfo: (answer: (text?: string) => void) => answer(keptToken),
      persistTokenInfo: (text: string) => (keptToken = text),
    });
    // The answers hold edge cases on purpose. Account 'x' has a transaction but is in no
    // membership, 'b' has two that are not adjacent, one health value lies above the limit and one
    // is absent, and only category 1 has a name.
    host = new FakeHost()
      .answers('profileType.get', {})
      .answers('quickviewToken.get', { ...TOKEN, token: 'new', further: 1 })
      .answers('quickviewSettings.get', { isShowLastLoginLink: true })
      .answers('quickviewBalance.update', [balance(-1234.5)])
      .answers('lastLoginInfo.get', { lastLogin: new Date(2018, 2, 5, 21, 5).getTime(), channel: 'WEB' })
      .answers('memberAccounts.get', {
        memberships: [
          {
            accounts: ['a', 'b'].map((accountId) => ({
              accountId,
              name: `Account ${accountId}`,
              balance: 10,
              bankId: accountId,
            })),
          },
        ],
      })
      .answers(
        'transactionListAllAccounts.get',
        ['b', 'x', 'b'].map((accountId, i) => ({ accountId, effectiveDate: '2018-03-05', amount: { value: i } })),
      )
      .answers('pfmSpendingSummary.get', {
        topList: [
          { categoryId: 1, spent: 9, netSpending: 9, health: 87.6 },
          { categoryId: 2, spent: 20, netSpending: 20, health: 12_345 },
          { categoryId: 3, spent: 5, netSpending: 5 },
        ],
      })
      .answers('pfmCategories.get', [{ categoryId: 1, name: 'Food' }])
      .answers('userPreferences.get', []);
    TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => [])] });
    preview = TestBed.inject(ServiceQuickView);
  });

  // Waits for the work that a sign-in or sign-out sets off, then forgets its requests, so that
  // later checks count only those of the preview.
  async function report(signedIn: boolean) {
    host.signedIn.next(signedIn);
    await settled();
    host.asked.length = 0;
  }

  it('gives a signed-out device the balances for its token, and keeps them', async () => {
    const data = await preview.getCombinedData();
    expect(data).toMatchObject({
      token: TOKEN,
      settings: { isShowLastLoginLink: true },
      balances: [
        {
          acctDesc: 'Chequing',
          balance: { value: -1234.5, balanceLengthFlag: 'over4', negativeBalanceFlag: 'negative' },
        },
      ],
    });
    // The balances are the first request because the shell already had the token. The app version
    // is cut to its leading number, so '12.0.60' is sent as 12.
    expect(host.asked[0]).toEqual([
      'quickviewBalance.update',
      { query: { quickViewOfflineTokenInfo: TOKEN, appVersion: 12, deviceType: 'Android', deviceId: 'device-1' } },
    ]);

    host.asked.length = 0;
    // `toBe` asks for the very same object, which proves that the answer came from the cache and
    // was not built again.
    expect(await preview.getCombinedData()).toBe(data);
    expect(host.asked).toEqual([]);
    // Forcing reads the settings again as well as the balances. The last sign-in is not asked for,
    // since the device is signed out.
    await preview.getCombinedData(true);
    expect(host.requests()).toEqual(['quickviewBalance.update', 'quickviewSettings.get']);
  });

  // These statuses arrive as data, so the preview resolves with a label key in place of balances.
  // Only 208 means that the login is not a saved one.
  it.each([
    [207, 'ShowBalance.Intro', true],
    [208, 'ShowBalance.Intro.ForNotMemorizedAccount', false],
    [209, 'ShowBalance.Intro', true],
  ])('tells why the host withholds them: %d', async (__status, labelKey, isSavedLogin) => {
    host.answers('quickviewBalance.update', { __status });
    expect((await preview.getCombinedData()).balances).toEqual({ __status, labelKey, balanceError: true });
    expect(preview.isSavedLogin()).toBe(isSavedLogin);
  });

  it('asks without a token where there is none, and fails on any other answer', async () => {
    keptToken = undefined;
    host.answers('quickviewToken.get', NO_TOKEN).answers('quickviewBalance.update', {});
    await expect(preview.getCombinedData()).rejects.toMatchObject({ __status: 0 });
    // The request at index 0 was for a new token. As that brought none, the balance request
    // follows with an empty query instead of empty token fields.
    expect(host.asked.at(1)).toEqual(['quickviewBalance.update', { query: {} }]);
  });

  it('has the accounts of a signed-in member, each with its transactions, and the top categories', async () => {
    await report(true);
    const { balances, transactions, spending, lastLoginInfo } = await preview.getCombinedDataWithTransactions(
      false,
      'dd-MMM-yy',
    );
    expect(balances).toMatchObject([
      { acctDesc: 'Account a', productIdString: 'a', balance: { value: 10 } },
      { acctDesc: 'Account b' },
    ]);
    // There is one list for each balance, in the same order: 'a' has no transactions and gets an
    // empty list, 'b' gets the values 0 and 2, and the value 1 of account 'x' is dropped.
    expect(transactions?.map((list) => list?.map(({ amount }) => amount?.value))).toEqual([[], [0, 2]]);
    // The largest amount comes first. A health of 12345 is held to 9999, 87.6 rounds to 88, and a
    // category without health has no percent.
    expect(spending).toEqual([
      { categoryId: 2, name: null, percent: 9999, amount: 20 },
      { categoryId: 1, name: 'Food', percent: 88, amount: 9 },
      { categoryId: 3, name: null, amount: 5 },
    ]);
    expect(lastLoginInfo).toMatchObject({ formattedDate: '05-Mar-18', channelKey: 'LastLogin.DesktopLabel' });
    // Both ends count, so 14 days back up to today makes 15 days.
    expect(host.asked).toContainEqual([
      'transactionListAllAccounts.get',
      { query: { fromDate: dayText(dateOfDay(-14)), toDate: dayText(dateOfDay(0)) } },
    ]);
  });

  // The last row shows that the spending needs the preferences too: without them it is missing,
  // although the summary itself was answered.
  it.each([
    ['transactionListAllAccounts.get', 'transactions'],
    ['pfmSpendingSummary.get', 'spending'],
    ['userPreferences.get', 'spending'],
  ] as const)('does without the answer to %s, and asks again at the next visit', async (request, part) => {
    await report(true);
    host.refuses(request, 500);
    const data = await preview.getCombinedDataWithTransactions();
    expect(data[part]).toBeUndefined();
    expect(data.balances).toHaveLength(2);

    host.asked.length = 0;
    await preview.getCombinedDataWithTransactions();
    expect(host.requests()).toContain(request);
    // An incomplete record is not kept as a whole, but the parts that did arrive are, so the
    // settings need no second request.
    expect(host.requests()).not.toContain('quickviewSettings.get');
  });

  it('brings back no older balance after newer ones that came without the rest', async () => {
    await report(true);
    // This visit keeps a complete record with a balance of 10. The forced one below gets 7 but no
    // transactions, so it has no complete record to put in its place and must clear the old one;
    // otherwise the third call would go back to 10.
    await preview.getCombinedDataWithTransactions();
    host.answers('memberAccounts.get', { memberships: [{ accounts: [{ accountId: 'a', balance: 7 }] }] });
    host.refuses('transactionListAllAccounts.get', 500);
    await preview.getCombinedDataWithTransactions(true);

    const { balances, transactions } = await preview.getCombinedDataWithTransactions();
    expect(balances).toMatchObject([{ balance: { value: 7 } }]);
    expect(transactions).toBeUndefined();
  });

  // A sign-in has to drop the kept token even when no replacement arrives. The empty query shows
  // that the earlier member's token was not sent.
  it('reads no balances with the token of the member before, although the host gave no new one', async () => {
    host.refuses('quickviewToken.get', 500);
    await report(true);
    await report(false);
    await preview.getCombinedData();
    expect(host.asked).toContainEqual(['quickviewBalance.update', { query: {} }]);
  });

  it('takes no token of the member before, though the shell was asked for it in time', async () => {
    host.refuses('quickviewToken.get', 500);
    let answerLate: (text?: string) => void = () => undefined;
    // Holds back the shell's answer until the sign-in has been dealt with, so the token is asked
    // for under one session and delivered in another.
    window.quickview!.getQuickViewTokenInfo = (answer) => (answerLate = answer);
    const kept = TestBed.inject(QuickviewToken).kept();
    await settled();
    await report(true);
    answerLate(keptToken);
    expect(await kept).toEqual(NO_TOKEN);
  });

  it('gets no token out of a session that the member has left', async () => {
    // The host would still answer the token request here, so the 401 comes from the mark alone.
    pendingSignOut.mark();
    keptToken = undefined;
    await expect(TestBed.inject(QuickviewToken).keptOrNew()).rejects.toMatchObject({ __status: 401 });
  });

  it('begins anew at a sign-in, with a new token', async () => {
    await preview.getCombinedData();
    await report(true);
    // What is saved is the host's new token without its extra `further` field.
    expect(keptToken).toBe(JSON.stringify({ ...TOKEN, token: 'new' }));
    await preview.getCombinedData();
    // No token request is among these, because the sign-in has already stored one.
    expect(host.requests()).toEqual(['memberAccounts.get', 'quickviewSettings.get', 'lastLoginInfo.get']);

    await report(false);
    // The new token outlives the session, which is what lets the signed-out device read balances
    // next. The settings outlive it too, so the balances are the only request.
    expect(await preview.getLastQuickViewToken()).toBe('new');
    await preview.getCombinedData();
    expect(host.requests()).toEqual(['quickviewBalance.update']);
  });

  it('keeps nothing that was asked before the member signed out', async () => {
    await report(true);
    const late = preview.getCombinedData();
    // The call above is still under way when the session ends, and its result must stay with the
    // old session. If it were kept, the next call would give 'Account a' instead of the device's
    // 'Chequing'.
    host.signedIn.next(false);
    await late;
    expect((await preview.getCombinedData()).balances).toMatchObject([{ acctDesc: 'Chequing' }]);
  });

  // Zero and unreadable text both give null for the date, not a day in 1970. An unknown channel
  // keeps its date but gets no label key.
  it.each([
    [{ lastLogin: 0, channel: 'MOBILEAPP_ANDROID' }, null, 'LastLogin.MobileAppLabel'],
    [{ lastLogin: 'soon', channel: 'MOBILEWEB' }, null, 'LastLogin.MobileWebLabel'],
    [{ lastLogin: '2018-03-05T12:00:00', channel: 'PIGEON' }, '05-Mar-18', undefined],
    [{}, null, undefined],
  ])('reads the last sign-in %j', async (answer, formattedDate, channelKey) => {
    host.answers('lastLoginInfo.get', answer);
    await report(true);
    expect((await preview.getCombinedData(false, 'dd-MMM-yy')).lastLoginInfo).toMatchObject({
      formattedDate,
      channelKey,
    });
  });

  it('fails in a shell that cannot keep the token; a desktop browser keeps it for the life of the page', async () => {
    // With the plugin gone, `NUV.isBridgeApp` decides: when it is true both calls reject, and when
    // it is false the token from the sign-in is still found afterwards.
    delete window.quickview;
    NUV.isBridgeApp = true;
    await expect(preview.getCombinedData()).rejects.toThrow();
    await expect(preview.getLastQuickViewToken()).rejects.toBe('Can not get last quickview token.');

    NUV.isBridgeApp = false;
    await report(true);
    expect(await preview.getLastQuickViewToken()).toBe('new');
  });
});
