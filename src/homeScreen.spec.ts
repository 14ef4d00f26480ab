/*
 * Runs the real root component against a fake host and checks what ends up in the page: icons,
 * menu, greeting, banners and errors. `beforeEach` gives the host its usual answers, and a test
 * replaces some of them before it creates `NuvRoot` or before the step that makes the app ask
 * again. `host.signedIn` plays signing in and out. Several tests hold answers back and release
 * them in the wrong order, to show that the state of the member decides and not the order of
 * arrival.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Webvjump } from '@core/services/webvjump';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV, Nuv } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { shipFiles } from '@testing/shippedFiles';
import { StateService } from '@uirouter/core';
import { loadListeners } from './NUV-Listeners';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';

const texts = { ajaxFailed: 'Try again later' };
/**
 * Epost is hidden from a member who is not signed in, so the tiles tell the two states apart:
 * Alerts alone before, both after.
 */
const ICONS: LaunchItem[] = [
  { feature: 'Alerts', iconLabel: 'Alerts' },
  { feature: 'Epost', iconLabel: 'Epost', hideIfNotAuthenticated: true },
];
/**
 * The period is wide enough to contain today whenever the tests run; `OVER` has the same start but
 * has ended.
 */
const OPEN = { isMaintenanceBannerEnabled: true, startDate: '2001-01-01', endDate: '2999-01-01' };
const OVER = { ...OPEN, endDate: '2002-01-01' };
const AD = { marketingBannerConfigurationList: [{ src: 'Ad', link: 'ad' }] };

describe('the home screen', () => {
  let host: FakeHost;
  let app: ComponentFixture<NuvRoot>;
  // Made once for the whole suite, so its calls add up until `beforeEach` clears them.
  const adaptor = { launchNuvView: vi.fn(), proceedToLaunchPayment: vi.fn() };
  const all = (selector: string) =>
    [...(app.nativeElement as HTMLElement).querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  // Polls for up to five seconds, since answers arrive asynchronously. An empty list matches at
  // once if nothing has been drawn yet, so it says something only after the selector has matched
  // before.
  const shows = (selector: string, expected: string[]) =>
    vi.waitFor(() => expect(all(selector)).toEqual(expected), 5000);

  beforeEach(() => {
    vi.clearAllMocks();
    // Every media query matches, which also makes the device a tablet for the banners.
    vi.stubGlobal('matchMedia', () => ({ matches: true }));
    shipFiles(() => ({}));
    // `NUV` is shared by the tests, so events that one of them left on the stack must not reach
    // the next. Before the first start there may be no event service.
    NUV.$eventService?.eventStack.splice(0);
    loadListeners();
    NUV.hasAppStarted = true;
    // A banner address below this base counts as a page of the host and is followed by its path,
    // such as "/app/Rates".
    NUV.AppConfig = { apiBase: 'https://host.example' } as Nuv['AppConfig'];
    NUV.AppVersion = NUV.Device = { ready: true };
    // A later call with the same name replaces the answer, which is how the tests change the
    // host's mind while the app runs. The two menu entries share an icon and must both appear.
    host = new FakeHost()
      .answers('appProperties.get', { keyValue: texts })
      .answers('homePageSetup.get', ICONS)
      .answers('hamburgerMenuSetup.get', [
        { icon: 'same', iconLabel: 'One' },
        { icon: 'same', iconLabel: 'Two' },
      ])
      .answers('bannerSetup.get', {})
      .answers('profileType.get', {});
    // The real adaptor would launch features; the stub just records what it was asked to launch.
    TestBed.configureTestingModule({
      providers: [
        host.provider,
        provideNavigation(features),
        handedIn,
        { provide: NuvLaunchAdaptor, useValue: adaptor },
      ],
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  it('tells the side menu that it is shown, once the menu is there, and twice at every later visit', async () => {
    // Makes the first visit go on to the payment, which the return to the home screen must not
    // repeat.
    NUV.AppConfig.isPaymentsIconLaunch = true;
    app = TestBed.createComponent(NuvRoot);
    await shows('.menu .row .grow', ['One', 'Two']);
    expect(adaptor.proceedToLaunchPayment).toHaveBeenCalledTimes(1);

    // The listeners are added after the first visit has settled, so they count the later visit
    // alone.
    const told = vi.fn();
    const toldOfGrid = vi.fn();
    document.addEventListener('Home-view-loaded', told);
    document.addEventListener('Home grid-view-loaded', toldOfGrid);
    await TestBed.inject(StateService).go('app.calculators');
    await TestBed.inject(StateService).go('app.home');
    await vi.waitFor(() => expect(told).toHaveBeenCalledTimes(2));
    // The grid reports once where the home view reports twice.
    expect(toldOfGrid).toHaveBeenCalledTimes(1);
    expect(adaptor.proceedToLaunchPayment).toHaveBeenCalledTimes(1);
  });

  it('reads the balances anew on the way home, also after an event that came too early, and when the shell shows it again', async () => {
    const reload = vi.fn();
    const listening = nuvEvents.on('QUICKVIEW:reload').subscribe(reload);
    app = TestBed.createComponent(NuvRoot);
    await shows('.tile', ['Alerts']);
    host.signedIn.next(true);
    await shows('.tile', ['Alerts', 'Epost']);
    await TestBed.inject(StateService).go('app.calculators');
    await shows('.tile', []);
    // The home screen has been left, so this event comes too early for it. The return below must
    // still reload.
    NUV.fireViewLoadedEvent('Home');
    // Forgets what the early event may have caused, so that the next check is about the return
    // itself.
    reload.mockClear();
    await TestBed.inject(StateService).go('app.home');
    await shows('.tile', ['Alerts', 'Epost']);
    expect(reload).toHaveBeenCalled();
    reload.mockClear();
    // Now the screen is on view, and the event alone has to bring about the reload, without a
    // move.
    NUV.fireViewLoadedEvent('Home');
    expect(reload).toHaveBeenCalled();
    listening.unsubscribe();
  });

  it('hands the frame the words of the host, also where they came after the start', async () => {
    // The first request for the texts fails, so the app starts without the host's words.
    host.refuses('appProperties.get', 503);
    app = TestBed.createComponent(NuvRoot);
    await shows('.tile', ['Alerts']);
    host.answers('appProperties.get', { keyValue: { Help: 'Help me', LogIn: 'Sign in' } });
    await TestBed.inject(StateService).go('app.calculators');
    await shows('.tile', []);
    await TestBed.inject(StateService).go('app.home');
    await shows('.tile', ['Alerts']);
    await TestBed.inject(StateService).go('app.calculators');
    // The buttons are looked for on the calculators screen, hence the second move there after a
    // visit home with the texts available.
    await shows('nuv-frame-buttons button', ['Help me', 'Sign in']);
    await TestBed.inject(StateService).go('app.home');
  });

  it('shows the icons that suit the member when they arrive, however late', async () => {
    const answers: (() => void)[] = [];
    // Each request adds its own release function, so `answers[0]` belongs to the start and
    // `answers[1]` to the sign-in.
    host.answers('homePageSetup.get', () => new Promise((answer) => answers.push(() => answer(ICONS))));
    app = TestBed.createComponent(NuvRoot);
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    host.signedIn.next(true);
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    // The newer request is answered first. The older one, asked before the sign-in, must not take
    // Epost away again when it arrives.
    answers[1]();
    answers[0]();
    await shows('.tile', ['Alerts', 'Epost']);
    host.signedIn.next(false);
    // Signing out asks a third time. The same list comes back, and Epost has to go because of the
    // member's state.
    await vi.waitFor(() => expect(answers).toHaveLength(3));
    answers[2]();
    await shows('.tile', ['Alerts']);
  });

  it('greets the member who signed in last, whichever name arrives last', async () => {
    const answers: ((name: string) => void)[] = [];
    host.answers(
      'lastLoginNickname.get',
      () => new Promise((answer) => answers.push((lastLoginNickname) => answer({ lastLoginNickname }))),
    );
    app = TestBed.createComponent(NuvRoot);
    await shows('.menu .row .grow', ['One', 'Two']);
    // How often the start asks for the name does not matter here; the sign-in has to add at least
    // one request.
    const before = answers.length;
    host.signedIn.next(true);
    await vi.waitFor(() => expect(answers.length).toBeGreaterThan(before));
    answers.at(-1)?.('Noah');
    await shows('h1', ['Noah']);
    // The oldest request is answered last, and its name must not replace the newer one.
    answers[0]('Anna');
    // Polling would pass before the late name had a chance to appear, so the app settles first and
    // the check follows once.
    await app.whenStable();
    expect(all('h1')).toEqual(['Noah']);
  });

  it('keeps its icons and banners through a sign-out while the host is silent, and no name', async () => {
    host.answers('bannerSetup.get', AD).answers('lastLoginNickname.get', { lastLoginNickname: 'Anna' });
    app = TestBed.createComponent(NuvRoot);
    await shows('.tile', ['Alerts']);
    host.signedIn.next(true);
    await shows('h1', ['Anna']);
    await shows('.tile', ['Alerts', 'Epost']);
    // From here on no answer comes, so whatever is still shown after the sign-out was kept from
    // before.
    host.neverAnswers('homePageSetup.get').neverAnswers('bannerSetup.get').neverAnswers('lastLoginNickname.get');
    host.signedIn.next(false);
    await app.whenStable();
    // The heading stays but is empty. Epost goes although no new list has come, so the kept icons
    // are judged again by the new state.
    expect([all('h1'), all('.tile'), all('.banner')]).toEqual([[''], ['Alerts'], ['Ad']]);
  });

  it('leaves the menu as the newest answer has it', async () => {
    const answers: ((label: string) => void)[] = [];
    // Each answer carries its own label, so the menu shows which request has won.
    const menu = () => new Promise((answer) => answers.push((iconLabel) => answer([{ iconLabel }])));
    host.answers('hamburgerMenuSetup.get', menu);
    app = TestBed.createComponent(NuvRoot);
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    host.signedIn.next(true);
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    // Again the newer answer comes first, and the one from before the sign-in must not overwrite
    // it.
    answers[1]('Of the member');
    answers[0]('Of anybody');
    await shows('.menu .row .grow', ['Of the member']);
  });

  it('offers another try in a menu that could not be loaded', async () => {
    host.refuses('hamburgerMenuSetup.get', 500);
    app = TestBed.createComponent(NuvRoot);
    await shows('.menu nuv-try-again', ['Try again']);
    // The host has to answer again before the click, because the click sends the new request.
    host.answers('hamburgerMenuSetup.get', [{ iconLabel: 'One' }]);
    (app.nativeElement as HTMLElement).querySelector<HTMLElement>('.menu nuv-try-again button')?.click();
    await shows('.menu .row .grow', ['One']);
    await shows('.menu nuv-try-again', []);
  });

  it('shows its icons without waiting for the banners, which follow', async () => {
    // The banner request stays open until `answer` is called, so the tiles below appear without
    // it.
    const answer = host.answersLater('bannerSetup.get');
    app = TestBed.createComponent(NuvRoot);
    await shows('.tile', ['Alerts']);
    answer(AD);
    await shows('.banner', ['Ad']);
  });

  // The rows hold functions because `host` and `app` do not exist yet when the table is read.
  it.each([
    {
      icons: 'fail',
      given: () => host.refuses('homePageSetup.get', 500),
      by: 'the shell shows it again',
      again: () => NUV.fireViewLoadedEvent('Home'),
    },
    {
      icons: 'are no list',
      // An object in place of a list is treated like a failed request.
      given: () => host.answers('homePageSetup.get', {}),
      by: 'the member asks for it',
      again: () => (app.nativeElement as HTMLElement).querySelector<HTMLElement>('main nuv-try-again button')?.click(),
    },
  ])('says that it cannot be loaded when the icons $icons, and tries again when $by', async ({ given, again }) => {
    given();
    // The menu fails as well, yet the message appears once.
    host.refuses('hamburgerMenuSetup.get', 500);
    app = TestBed.createComponent(NuvRoot);
    await shows('.errors', [texts.ajaxFailed]);
    expect(all('.tile')).toEqual([]);

    host.answers('homePageSetup.get', ICONS).answers('hamburgerMenuSetup.get', [{ iconLabel: 'One' }]);
    // One retry has to bring back both the icons and the menu.
    again();
    await shows('.tile', ['Alerts']);
    await shows('.menu .row .grow', ['One']);
    expect(all('.errors')).toEqual([]);
  });

  it('keeps its icons whatever one of them looks like, and says when one is missing', async () => {
    // The empty entry is left out and reported. The other one has an icon and a flag of the wrong
    // type and is still shown.
    host.answers('homePageSetup.get', [null, { feature: 'Alerts', iconLabel: 'Alerts', icon: {}, authenticate: 1 }]);
    app = TestBed.createComponent(NuvRoot);
    await shows('.tile', ['Alerts']);
    expect(all('nuv-left-out')).toContain('Some entries could not be shown.');
    (app.nativeElement as HTMLElement).querySelector<HTMLElement>('.tile')?.click();
    // The number 1 from the host reaches the adaptor as `true`.
    expect(adaptor.launchNuvView).toHaveBeenCalledWith(expect.objectContaining({ authenticate: true }));
  });

  // During maintenance its message takes the place of the advertisement. Without a message the tip
  // is shown, even though an advertisement is configured.
  it.each([
    { when: 'as a rule', setup: { ...AD, tips: 'Tip' }, shown: ['Ad'] },
    {
      when: 'after maintenance',
      setup: { ...AD, ...OVER, maintenanceMessage: 'Slow today', tips: 'Tip' },
      shown: ['Ad'],
    },
    {
      when: 'during maintenance',
      setup: { ...AD, ...OPEN, maintenanceMessage: 'Slow <img>today', tips: 'Tip' },
      shown: ['Slow today'],
    },
    { when: 'during maintenance without a word on it', setup: { ...AD, ...OPEN, tips: 'Tip' }, shown: ['Tip'] },
    { when: 'without banners', setup: { marketingBannerConfigurationList: [], tips: 'Tip' }, shown: ['Tip'] },
  ])('shows $shown $when, and nothing to a member on a tablet', async ({ setup, shown }) => {
    host.answers('bannerSetup.get', setup);
    app = TestBed.createComponent(NuvRoot);
    // One selector for all three kinds, so that a second banner beside the expected one fails the
    // test.
    const banners = 'zq-m-banner .on, zq-m-maintenance-banner, zq-m-tooltip';
    await shows(banners, shown);
    host.signedIn.next(true);
    await shows(banners, []);
  });

  it.each([
    {
      what: 'a launch item',
      target: { bannerJson: ['{"feature":"Rates"}'], url: ['https://elsewhere.example'] },
      launched: [[{ feature: 'Rates' }]],
    },
    { what: 'nothing for a broken item', target: { bannerJson: ['{broken'], url: [null] }, launched: [] },
    {
      what: 'nothing for a script',
      target: { bannerJson: [''], url: ['javascript:document.title="run"'] },
      launched: [],
    },
    {
      what: 'a page of the host in the shell’s view of it',
      target: { bannerJson: [''], url: ['https://host.example/app/Rates'] },
      launched: [],
      followed: [{ opens: 'host', path: '/app/Rates' }],
    },
    {
      what: 'a page of somebody else outside the app',
      target: { bannerJson: [''], url: ['https://elsewhere.example/'] },
      launched: [],
      followed: [{ opens: 'browser', address: 'https://elsewhere.example/' }],
    },
  ])('leads from a banner to $what', async ({ target, launched, followed = [] }) => {
    // Replaced so that nothing is opened and the targets can be read from the calls.
    const follow = vi.spyOn(TestBed.inject(Webvjump), 'follow').mockReturnValue();
    host.answers('bannerSetup.get', AD).answers('legacyURL.get', [target]);
    app = TestBed.createComponent(NuvRoot);
    await shows('.banner', ['Ad']);
    (app.nativeElement as HTMLElement).querySelector<HTMLElement>('.banners')?.click();
    await vi.waitFor(() => expect(host.requests()).toContain('legacyURL.get'));
    // That nothing was launched cannot be waited for, so the app settles before the calls are
    // compared.
    await app.whenStable();
    // A list of calls, each a list of arguments: `[[{ feature: 'Rates' }]]` is one call with one
    // item.
    expect(adaptor.launchNuvView.mock.calls).toEqual(launched);
    // Targets that open nothing are ignored; what remains must match in number as well as in
    // content.
    expect(follow.mock.calls.flat().filter(({ opens }) => opens !== 'nothing')).toMatchObject(followed);
    // A script in the banner's address would have changed the title.
    expect(document.title).not.toBe('run');
  });
});
