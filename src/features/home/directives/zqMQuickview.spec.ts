import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { nuvEvents, whileAlive } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { Dialogs } from '@core/services/dialogs';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Viewport } from '@core/services/viewport';
import { provideNavigation } from '@navigation/provideNavigation';
import { Screen } from '@navigation/screen';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { rendered } from '@testing/rendered';
import { Subject } from 'rxjs';
import texts from '../data/home-text.json';
import { ZqMQuickview } from './zqMQuickview';

const SIGN_IN_FIRST = texts['ShowBalance.Intro.ForNotMemorizedAccount'];
const ENABLE_PREVIEW = texts['ShowBalance.Intro'];
/**
 * Serves both as the token kept on the device and as the one that the host hands out.
 */
const TOKEN = { memberships: [{}], loginKey: '7', token: 'kept' };

/**
 * Answers for a signed-out device. Ids follow the position, so the first account is `p0`.
 */
const balances = (...names: string[]) =>
  names.map((acctDesc, i) => ({
    acctDesc,
    balance: { value: 1234.5 },
    timestamp: new Date(2018, 2, 5, 21, 5).getTime(),
    productIdString: `p${i}`,
  }));
/**
 * Answers for a signed-in member. The name doubles as the account's id, which lets a transaction
 * refer to "Chequing" directly.
 */
const accounts = (...names: string[]) => ({
  memberships: [
    {
      accounts: names.map((name) => ({
        accountId: name,
        name,
        balance: -20,
        bankId: name,
        pfmAvailable: name === 'Chequing',
      })),
    },
  ],
});

/** As home does, it has a new preview with every sign-in and sign-out. */
@Component({
  template: '@for (period of [period()]; track period) { <zq-m-quickview [textProperties]="texts" /> }',
  imports: [ZqMQuickview],
})
class Home {
  readonly texts = new Properties(texts);
  /**
   * Holds a test that tells whether its sign-in period still lasts. The template tracks it by
   * identity, so a new one replaces the whole preview.
   */
  readonly period = signal(signInTest());

  constructor() {
    // Keeps the same test while the period is current, so a second event for the same change does
    // not build the preview again.
    const renew = () => this.period.update((isCurrent) => (isCurrent() ? isCurrent : signInTest()));
    whileAlive('NUV:loginBegun', renew);
    whileAlive('NUV:logout', renew);
  }
}

describe('the balance preview', () => {
  const launchNuvView = vi.fn();
  const alert = vi.fn();
  let host: FakeHost;
  let keptToken: string | undefined;
  // Stands for the screen's signal that it is on view again.
  const shownAgain = new Subject<void>();
  let isTablet: boolean;

  beforeEach(async () => {
    // Just these are faked. Promises and other timers run as usual, so the advance has to be the
    // asynchronous one.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    // Whatever a preview stores there would otherwise reach the next test.
    localStorage.clear();
    isTablet = false;
    keptToken = JSON.stringify(TOKEN);
    NUV.AppVersion = { ready: true };
    // The shell's token store: reading goes through a callback, and writing replaces `keptToken`,
    // so a token stored by the preview is found by the next one.
    new FakeShell({ platform: 'Android' }).offers('quickview', {
      getQuickViewTokenInfo: (answer: (text?: string) => void) => answer(keptToken),
      persistTokenInfo: (text: string) => (keptToken = text),
    });
    // Answers for the ordinary case. A test overrides single ones, before `open` if they matter to
    // the first load.
    host = new FakeHost()
      .answers('profileType.get', {})
      .answers('quickviewToken.get', TOKEN)
      .answers('quickviewSettings.get', { isShowLastLoginLink: true })
      .answers('quickviewBalance.update', balances('Saved'))
      .answers('memberAccounts.get', accounts('Chequing', 'Savings'))
      .answers('lastLoginInfo.get', { lastLogin: new Date(2018, 2, 5, 21, 5).getTime(), channel: 'MOBILEAPP' })
      .answers('transactionListAllAccounts.get', [])
      .answers('pfmSpendingSummary.get', { topList: [] })
      .answers('pfmCategories.get', [])
      .answers('userPreferences.get', []);
    await TestBed.configureTestingModule({
      imports: [Home],
      providers: [
        host.provider,
        provideNavigation(() => []),
        { provide: NuvLaunchAdaptor, useValue: { launchNuvView } },
        { provide: Dialogs, useValue: { alert } },
        { provide: Screen, useValue: { shownAgain } },
      ],
    }).compileComponents();
    // The variable is read at each call, so a later `beforeEach` can still turn the device into a
    // tablet.
    vi.spyOn(TestBed.inject(Viewport), 'isTablet').mockImplementation(() => isTablet);
  });

  afterEach(() => {
    vi.useRealTimers();
    // `launchNuvView` and `alert` are shared by the tests, and their recorded calls must not carry
    // over.
    vi.clearAllMocks();
  });

  // Without an argument the login status stays as it is, which is how a test opens a second
  // preview in the same period.
  async function open(signedIn?: boolean) {
    const widget = await rendered(Home);
    // Advancing runs the timers and the promises between them. Waiting for stability then lets the
    // page catch up before it is read.
    const after = async (ms: number) => {
      await vi.advanceTimersByTimeAsync(ms);
      await widget.fixture.whenStable();
    };
    const report = async (isSignedIn: boolean) => {
      host.signedIn.next(isSignedIn);
      await after(0);
    };
    if (signedIn !== undefined) await report(signedIn);
    // A second for delayed loads to finish. The requests made so far are then forgotten, so a test
    // counts from here.
    await after(1000);
    host.asked.length = 0;
    return { ...widget, after, report, names: () => widget.texts('.name'), tip: () => widget.texts('.tip')[0] };
  }

  it('shows a signed-out device its balances, and leads to the account', async () => {
    const { names, texts: shown, tap } = await open(false);
    expect(names()).toEqual(['Saved']);
    // 21:05 on 5 March, as month 2 counts from zero, shows as 09:05 PM. `\S+` leaves the time zone
    // open, since it depends on the machine.
    expect(shown('.money, p')).toEqual(['$1,234.50', expect.stringMatching(/^on 5-Mar-18 at 09:05 PM \S+ Refresh$/)]);
    await tap('.account');
    expect(launchNuvView).toHaveBeenCalledWith(
      expect.objectContaining({
        featurePathType: 2,
        authenticate: true,
        serverPath: '/OnlineBanking/Accounts/Activity/?newPid=p0',
      }),
    );
  });

  // Without `productIdString` there is no `newPid` to add, so the path ends at the list of
  // accounts.
  it('leads to all accounts from one that the host has given no id', async () => {
    host.answers('quickviewBalance.update', [{ acctDesc: 'Saved', balance: { value: 5 } }]);
    const { tap } = await open(false);
    await tap('.account');
    expect(launchNuvView).toHaveBeenCalledWith(expect.objectContaining({ serverPath: '/OnlineBanking/Accounts' }));
  });

  // Both statuses come in place of balances and lead to the same settings page. They differ in the
  // text and in whether the launch asks for authentication: 207 does, 208 does not.
  it.each([
    [207, ENABLE_PREVIEW, true],
    [208, SIGN_IN_FIRST, false],
  ])('says how to get balances, and leads there: %d', async (__status, text, authenticate) => {
    host.answers('quickviewBalance.update', { __status });
    const { tip, tap } = await open(false);
    expect(tip()).toBe(text);
    await tap('.tip');
    expect(launchNuvView).toHaveBeenCalledWith(
      expect.objectContaining({ authenticate, serverPath: '/OnlineBanking/Settings/?openPreferences=true' }),
    );
  });

  it('waits for the next sign-in when the shell wants a new token', async () => {
    // The flag is text, not a boolean, and is set before opening so that the first load sees it.
    NUV.AppConfig.quickViewTokenRefreshRequired = 'true';
    const { tip, names, report } = await open(false);
    expect(tip()).toBe(SIGN_IN_FIRST);
    await report(true);
    // The sign-in has met the demand, so the preview itself resets the flag.
    expect(NUV.AppConfig.quickViewTokenRefreshRequired).toBe('false');
    expect(names()).toEqual(['Chequing', 'Savings']);

    await report(false);
    NUV.AppConfig.quickViewTokenRefreshRequired = 'true';
    expect((await open()).tip()).toBe(ENABLE_PREVIEW);
  });

  it('loads once for requests in quick succession', async () => {
    const { after } = await open(true);
    const loads = () => host.requests().filter((request) => request === 'memberAccounts.get').length;
    // The requests come at 0, 500 and 1700 ms. The first two are close enough to share a load and
    // the third gets its own, which makes two.
    for (const pause of [500, 1200, 700]) {
      nuvEvents.broadcast('QUICKVIEW:reload');
      await after(pause);
    }
    expect(loads()).toBe(2);
  });

  it('shows the balances from after a trip to the host’s pages, though older ones come late', async () => {
    const { names, after, tap } = await open(true);
    // Holds back the answer to the load that the tap starts. Calling `former` delivers it after
    // the newer one, and it must then be ignored.
    const former = host.answersLater('memberAccounts.get');
    await tap('.link:not(.last-login)');
    host.answers('memberAccounts.get', accounts('Newer'));
    await after(5000);
    nuvEvents.broadcast('QUICKVIEW:reload');
    await after(1000);
    former(accounts('Former'));
    await after(0);
    expect(names()).toEqual(['Newer']);
  });

  it('takes over the reload of a preview that has gone before it was done, as when a tablet is turned', async () => {
    const { fixture } = await open(true);
    host.answers('memberAccounts.get', accounts('Newer'));
    nuvEvents.broadcast('QUICKVIEW:reload');
    // Destroyed before the delayed reload could run. The request has to outlive the preview, and
    // the next one carries it out.
    fixture.destroy();
    expect((await open()).names()).toEqual(['Newer']);
  });

  it('keeps the balances when a reload fails and says so, and asks again at the next', async () => {
    const { names, tap, texts: shown } = await open(true);
    // A failure with 500 is passing: the old balances stay beside the alert, and the next tap asks
    // again and clears it.
    host.refuses('memberAccounts.get', 500);
    await tap('.link:not(.last-login)');
    expect([names(), shown('[role=alert]')]).toEqual([['Chequing', 'Savings'], [texts['Error.BalanceRefresh']]]);
    host.answers('memberAccounts.get', accounts('Chequing'));
    await tap('.link:not(.last-login)');
    expect([names(), shown('[role=alert]')]).toEqual([['Chequing'], []]);
  });

  it('asks no more once the host has refused a reload, until the next sign-in', async () => {
    const { names, tap, tip, report, after } = await open(true);
    // Unlike 500, a 403 ends the asking for this sign-in. The host would answer again from here
    // on, so empty names after the tap and the return to the screen show that nobody asked.
    host.refuses('memberAccounts.get', 403);
    await tap('.link:not(.last-login)');
    expect(names()).toEqual(['Chequing', 'Savings']);
    host.answers('memberAccounts.get', accounts('Chequing'));
    await tap('.link:not(.last-login)');
    shownAgain.next();
    await after(0);
    expect([names(), tip()]).toEqual([[], texts['Error.BalanceRefresh']]);
    // A sign-out and a new sign-in lift the refusal.
    await report(false);
    await report(true);
    expect(names()).toEqual(['Chequing']);
  });

  it.each([
    ['a signed-in member', true, 'memberAccounts.get', accounts('Chequing'), ['Chequing']],
    ['a signed-out device', false, 'quickviewBalance.update', balances('Saved'), ['Saved']],
  ])(
    'offers %s another try, and no advice on signing in, when the host fails',
    async (_, signedIn, request, ...then) => {
      // The last two columns arrive as a rest parameter, so that each row keeps its answer
      // together with the names it should lead to.
      const [answer, shown] = then;
      host.refuses(request, 500);
      const { names, tip, tap } = await open(signedIn);
      expect(tip()).toBe(`${texts['Error.BalanceRefresh']} Refresh`);
      host.answers(request, answer);
      await tap('.tip');
      expect(names()).toEqual(shown);
    },
  );

  it.each([
    ['shows what the host lets the device see', () => undefined, ['Saved'], undefined],
    [
      'shows nothing of the member without a token',
      () => {
        // Both sources have to go: the token on the device and the one that the host would give.
        keptToken = undefined;
        host.refuses('quickviewToken.get', 401);
      },
      [],
      ENABLE_PREVIEW,
    ],
    [
      'shows nothing of the member when the host refuses',
      () => host.refuses('quickviewBalance.update', 403),
      [],
      ENABLE_PREVIEW,
    ],
  ])('after the member has signed out, %s', async (_, given, accountNames, text) => {
    // The member's own accounts are on view first, and the change in `given` is made just before
    // the sign-out. The names afterwards must therefore come from a new answer or be gone.
    const { names, tip, report } = await open(true);
    given();
    await report(false);
    expect(names()).toEqual(accountNames);
    expect(tip()).toBe(text);
  });

  it('drops what was asked before a sign-in, and asks anew', async () => {
    // The signed-out request stays open across the sign-in, so its answer arrives in the wrong
    // period.
    const answer = host.answersLater('quickviewBalance.update');
    const { names, report, after } = await open(false);
    await report(true);
    expect(names()).toEqual(['Chequing', 'Savings']);
    answer(balances('Saved'));
    await after(0);
    expect(names()).toEqual(['Chequing', 'Savings']);
    // Time for a delayed reload to show itself. One request means that the sign-in did not load
    // twice.
    await after(1000);
    expect(host.requests().filter((request) => request === 'memberAccounts.get')).toHaveLength(1);
  });

  it('empties the slides as soon as somebody signs in, and loads though a reload was asked for just before', async () => {
    const { names, report, after } = await open(false);
    nuvEvents.broadcast('QUICKVIEW:reload');
    await after(800);
    // Held back so that the moment between the sign-in and the new accounts can be seen: the
    // signed-out balances must already be gone.
    const answer = host.answersLater('memberAccounts.get');
    await report(true);
    expect(names()).toEqual([]);
    answer(accounts('Chequing', 'Savings'));
    await after(0);
    expect(names()).toEqual(['Chequing', 'Savings']);
  });

  it.each(['lastLoginInfo.get', 'quickviewSettings.get'])(
    'offers another try when %s never answers',
    async (request) => {
      // The accounts do answer here. A side request that hangs must still end in an offer to try
      // again and not in endless waiting.
      host.neverAnswers(request);
      const { tip, after } = await open(true);
      await after(20_000);
      expect(tip()).toBe(`${texts['Error.BalanceRefresh']} Refresh`);
    },
  );

  it('comes back on the same slide, or on the first when that is gone', async () => {
    const { find, tap, page } = await open(true);
    await tap('.round:last-child');
    // Slides out of view are inert, so the first one that is not is the slide on view.
    const shown = (root: HTMLElement) =>
      [...root.querySelectorAll<HTMLElement>('.slide')].find((slide) => !slide.inert)?.querySelector('.name')
        ?.textContent;
    expect(shown(page)).toBe('Savings');
    // With two accounts the second slide is the last, so there is nothing further to go to.
    expect(find('.round:last-child').ariaDisabled).toBe('true');

    host.asked.length = 0;
    const later = await open();
    expect(shown(later.page)).toBe('Savings');

    // One account remains, so the second slide is gone and the preview falls back on the first.
    host.answers('memberAccounts.get', accounts('Chequing'));
    await later.tap('.link:not(.last-login)');
    expect(shown(later.page)).toBe('Chequing');
  });

  // An answer without a date gets a sentence of its own. The time zone is again left open.
  it.each([
    [
      { lastLogin: new Date(2018, 2, 5, 21, 5).getTime(), channel: 'MOBILEAPP' },
      /^Last Logged\s+in on 05-Mar-18 at 09:05 PM\s+\S+ via Mobile App$/,
    ],
    [{}, /^No last login information found\.$/],
  ])('tells of the sign-in before: %j', async (answer, message) => {
    host.answers('lastLoginInfo.get', answer);
    const { tap, page, report } = await open(true);
    await tap('.last-login');
    expect(alert).toHaveBeenCalledWith(expect.stringMatching(message), 'Last Login', 'OK');
    await report(false);
    expect(page.querySelector('.last-login')).toBeNull();
  });

  it('shows what can be read of each account, and says when one is missing', async () => {
    // Each entry lacks something else. The first two still get a slide with an empty amount or
    // name, while the null entry has nothing to show and is reported as left out.
    const odd = [{ name: 'Chequing', balance: null }, { name: null, balance: 5 }, null];
    host.answers('memberAccounts.get', { memberships: [{ accounts: odd }] });
    const { names, texts: shown } = await open(true);
    expect([names(), shown('.money')]).toEqual([
      ['Chequing', ''],
      ['', '$5.00'],
    ]);
    expect(shown('nuv-left-out')).toEqual(['Some entries could not be shown.']);
  });

  describe('on a tablet', () => {
    // Runs after the outer setup, which sets the variable to false.
    beforeEach(() => (isTablet = true));

    it('has the last days and the categories of a signed-in member', async () => {
      const { texts: shown, report } = await open(true);
      expect(shown('.full h2')).toEqual([
        texts['SpendingCategories.TopCategoriesTitle'],
        texts['QuickView.RecentTransactions.Title'],
      ]);
      expect(shown('.full li, .full p.soft')).toEqual([
        texts['SpendingCategories.NoCategoryMessage'],
        texts['QuickView.RecentTransactions.NoRecentTransactionMessage'],
      ]);
      // The lists belong to the member, so their headings go at sign-out.
      await report(false);
      expect(shown('h2')).toEqual([]);
    });

    it('lists what can be read of a transaction, and draws no balance from one without its amount', async () => {
      // Has no description, so its line is the amount alone, while `pay` adds one.
      const transaction = { accountId: 'Chequing', effectiveDate: Date.now(), amount: { value: 5 } };
      const pay = { ...transaction, descriptionsText: 'Pay' };
      host.answers('transactionListAllAccounts.get', [transaction, pay]);
      const whole = await open(true);
      expect(whole.texts('.full li')).toEqual(['+$5.00', '+$5.00 Pay']);
      expect(whole.texts('.full .plot')).toHaveLength(1);
      // The first preview goes before the answer changes, so that it cannot take part in the
      // second half.
      whole.fixture.destroy();

      host.answers('transactionListAllAccounts.get', [transaction, { ...pay, amount: null }]);
      const odd = await open();
      nuvEvents.broadcast('QUICKVIEW:reload');
      await odd.after(700);
      expect(odd.texts('.full li')).toEqual(['+$5.00', 'Pay']);
      // One unknown amount makes the running balance unknowable, so no plot is drawn, though the
      // list still shows both lines.
      expect(odd.texts('.full .plot')).toEqual([]);
    });

    // Each row disturbs the transactions and one source of the categories in a different way. An
    // empty list would say that nothing was spent, so the messages for "none" must stay away too,
    // while the accounts remain.
    it.each([
      ['refuses', () => host.refuses('transactionListAllAccounts.get', 500).refuses('pfmSpendingSummary.get', 500)],
      ['never answers', () => host.neverAnswers('transactionListAllAccounts.get').neverAnswers('pfmCategories.get')],
      ['answers nonsense', () => host.answers('transactionListAllAccounts.get', {}).answers('userPreferences.get', {})],
    ])('does not claim that nothing happened when the host %s', async (_, given) => {
      given();
      const { texts: shown, names, after } = await open(true);
      // Long enough for the preview to stop waiting for a host that never answers.
      await after(4000);
      expect(names()).toEqual(['Chequing', 'Savings']);
      expect(shown('.full h2')).toEqual([texts['SpendingCategories.TopCategoriesTitle']]);
      expect(shown('.full li, .full p.soft, .full .plot')).toEqual([]);
    });

    it('names the days up to today, also when home has stayed on view overnight', async () => {
      vi.setSystemTime(new Date(2018, 2, 5, 22));
      const { texts: shown, tap } = await open(true);
      // The labels are a week apart and end today: 19 and 26 February, then 5 March.
      expect(shown('.full .days span')).toEqual(['Feb 19', 'Feb 26', 'Mar 5']);
      // Moves the date without running timers, as if the night had passed. The reload must take
      // today from the clock again, which shifts each label by one day.
      vi.setSystemTime(new Date(2018, 2, 6, 8));
      await tap('.link:not(.last-login)');
      expect(shown('.full .days span')).toEqual(['Feb 20', 'Feb 27', 'Mar 6']);
    });

    it('draws the balance once its transactions have come, however late', async () => {
      const answer = host.answersLater('transactionListAllAccounts.get');
      const { texts: shown, after } = await open(true);
      // The accounts are shown without the plot by now. The late answer must still be used when it
      // comes.
      await after(4000);
      expect(shown('.full .plot')).toHaveLength(0);
      answer([{ accountId: 'Chequing', effectiveDate: Date.now(), amount: { value: 5 } }]);
      await after(0);
      expect(shown('.full .plot')).toHaveLength(1);
    });
  });
});
