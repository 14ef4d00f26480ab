/*
 * Renders the app's root component against a fake host and checks what the home screen shows
 * before sign-in, during it and after it. The setup before each test gives the host its basic
 * answers and fills the shared NUV object. A test then adds or replaces answers, calls start(),
 * and drives the session through host.signedIn. The screen changes asynchronously, so the tests
 * poll the rendered text until it matches. The first test needs no screen and compares the home
 * configuration directly.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { CustomConfig } from '@core/services/CustomConfig';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV, Nuv } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { shipFiles } from '@testing/shippedFiles';
import { configureBrand } from './brandSlot.marlow';
import { loadListeners } from './NUV-Listeners';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';

const texts = {
  'Home.loginText': 'Log in',
  'Home.otherLoginText': 'Select other login',
  'Home.privacySecurity': 'Privacy & Security',
  'MyMoney.titleText': 'My Accounts',
  HomePageTitle: 'Home',
};
/** The first screen of a test is loaded from its files. */
const PATIENCE_MS = 4000;

describe('marlow’s own build', () => {
  let host: FakeHost;
  let app: ComponentFixture<NuvRoot>;
  // Reads app at the time of the call, so it works only after start(). The texts come trimmed and
  // in document order, which lets the tests compare whole lists.
  const all = (selector: string) =>
    [...(app.nativeElement as HTMLElement).querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  const buttons = () => all('.welcome button');
  const cards = () => all('.signed-in h2');

  beforeEach(() => {
    // Every media query is answered with no match, so the outcome does not depend on the test
    // environment's screen.
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
    shipFiles(() => ({}));
    loadListeners();
    NUV.hasAppStarted = true;
    NUV.AppConfig = { apiBase: 'https://host.example', Brand: 'brindle' } as Nuv['AppConfig'];
    NUV.AppVersion = NUV.Device = { ready: true };
    host = new FakeHost()
      .answers('appProperties.get', { keyValue: texts })
      .answers('homePageSetup.get', [])
      .answers('hamburgerMenuSetup.get', [])
      .answers('bannerSetup.get', {})
      .answers('profileType.get', {});
  });
  // The stubbed matchMedia is global and would otherwise stay in place for whatever runs next.
  afterEach(() => vi.unstubAllGlobals());

  function start(): void {
    TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(features), handedIn] });
    app = TestBed.createComponent(NuvRoot);
  }

  it('has a home screen of its own for this brand alone', () => {
    // Kept to compare by identity: toBe passes only if configureBrand left this very object in
    // place for the other brand.
    const ordinary = CustomConfig.getHomeStateConfig();
    configureBrand();
    expect(CustomConfig.getHomeStateConfig()).toBe(ordinary);
    NUV.AppConfig.Brand = 'marlow';
    configureBrand();
    expect(CustomConfig.getHomeStateConfig()).toMatchObject({ url: '/home', cache: false });
    expect(CustomConfig.getHomeStateConfig()).not.toBe(ordinary);
  });

  // An empty nickname gives the plain login button and no way to choose another login. With "Anna"
  // the first button carries the name and the second one appears.
  it.each([
    ['', ['Log in', 'Privacy & Security']],
    ['Anna', ['Log in as Anna', 'Select other login', 'Privacy & Security']],
  ])('greets a device on which "%s" signed in last', async (lastLoginNickname, expected) => {
    // The host's answers have to be in place before start(), because the first screen asks for
    // them while it loads.
    host.answers('lastLoginNickname.get', { lastLoginNickname });
    // Where balances cannot be had, nothing speaks of them.
    host.refuses('quickviewToken.get', 500).refuses('quickviewBalance.update', 500);
    start();
    await vi.waitFor(() => expect(buttons()).toEqual(expected), PATIENCE_MS);
  });

  it('lets the preview come back after the sign-in that the shell wanted for a new token', async () => {
    // The flag is the text 'true', not a boolean.
    NUV.AppConfig.quickViewTokenRefreshRequired = 'true';
    host
      .answers('quickviewToken.get', { memberships: [{}], loginKey: '7', token: 'new' })
      .answers('quickviewSettings.get', {})
      .answers('quickviewBalance.update', [{ acctDesc: 'Chequing', balance: { value: 5 } }]);
    start();
    // Local storage holds text, hence 'false' in quotes. Waiting for it makes sure that the app
    // has noted the outstanding refresh before the member signs in.
    await vi.waitFor(() => expect(localStorage.getItem('TokenRefreshFinished')).toBe('false'), PATIENCE_MS);
    // The profile's answer is held back until profile({}) is called below. The cards must
    // therefore appear while it is still pending, and the token request is awaited after it has
    // come.
    const profile = host.answersLater('profileType.get');
    host.signedIn.next(true);
    await vi.waitFor(() => expect(cards()).toContain('My Accounts'), PATIENCE_MS);
    profile({});
    await vi.waitFor(() => expect(host.requests()).toContain('quickviewToken.get'), PATIENCE_MS);
    host.signedIn.next(false);
    // The button's text joins the description and the balance without a space, so a value of 5
    // under 'Chequing' reads 'Chequing$5.00'.
    await vi.waitFor(() => expect(buttons()).toContain('Chequing$5.00'), PATIENCE_MS);
  });

  it('shows what is known of accounts and bills whose fields are null', async () => {
    // Name and held amount are null, so the account's whole text must be '$5.00', with no 'null'
    // in it. The bill likewise shows just its formatted amount.
    const account = { accountId: 'a', name: null, balance: 5, amountOnHold: null };
    const bill = { billPayee: null, amount: { formattedValue: '$7.00' }, scheduledDate: null };
    host
      .answers('memberAccounts.get', { memberships: [{ accounts: [account] }] })
      .answers('billsTransfers.get', [bill]);
    start();
    await vi.waitFor(() => expect(buttons()).toContain('Log in'), PATIENCE_MS);
    host.signedIn.next(true);
    await vi.waitFor(() => expect(all('.account, .scheduled .row')).toEqual(['$5.00', '$7.00']), PATIENCE_MS);
  });

  it('shows the member’s cards from sign-in to sign-out', async () => {
    start();
    await vi.waitFor(() => expect(buttons()).toContain('Log in'), PATIENCE_MS);
    host.signedIn.next(true);
    await vi.waitFor(
      () => expect(cards()).toEqual(['My Accounts', 'Quick Links', 'Upcoming Bills & Transfers', 'Contact Us']),
      PATIENCE_MS,
    );
    host.signedIn.next(false);
    // Waiting for the login button first lets the next line check at once that no card is left.
    await vi.waitFor(() => expect(buttons()).toContain('Log in'), PATIENCE_MS);
    expect(cards()).toEqual([]);
  });
});
