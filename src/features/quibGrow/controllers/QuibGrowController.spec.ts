import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { Properties } from '@common/properties';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Screen } from '@navigation/screen';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { rendered } from '@testing/rendered';
import { QuibGrowController } from './QuibGrowController';

const TEXTS = {
  'Quib.URL': 'https://partner.example/v1/auth/saml',
  'KVRTUser.Message': 'Not for businesses',
  'error.default': 'Sorry',
  'error.403': 'Not for you',
  'error.404': '',
};

/** The in-app browser, whose pages load when the test says so. */
function inAppBrowser() {
  const listeners = new Map<string, (event: { url: string }) => void>();
  const native = {
    addEventListener: (name: string, listener: (event: { url: string }) => void) => listeners.set(name, listener),
    executeScript: vi.fn(({ code }: { code: string }, done: (values?: unknown[]) => void) =>
      done([code === 'location.href' ? open.mock.calls[0][0] : true]),
    ),
    show: vi.fn(),
    close: vi.fn(),
  };
  const open = vi.fn<(...given: string[]) => object | null>(() => native);
  new FakeShell();
  Object.assign(window.cordova ?? {}, { InAppBrowser: { open } });
  const loads = (url = open.mock.calls[0][0]) => listeners.get('loadstop')?.({ url });
  return { ...native, open, loads };
}

async function landing(host: FakeHost, texts: object = {}, isLoggedIn = true) {
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      onScreen({ _TextProperties: new Properties({ ...TEXTS, ...texts }) }),
      { provide: SdkLoginStatusService, useValue: { isLoggedIn: () => isLoggedIn } },
      { provide: NuvTransition, useValue: { transitionEnd: () => undefined } },
    ],
  });
  const screen = await rendered(QuibGrowController);
  const drawn = () => settled().then(() => screen.fixture.whenStable());
  screen.fixture.componentInstance.onEnter();
  await drawn();
  return { ...screen, press: () => screen.tap('.main').then(drawn) };
}

const vouching = (assertion?: string) => new FakeHost().answers('samlAuth.get', { assertion });

describe('opening an account', () => {
  it('shows a small business the refusal alone', async () => {
    const { page } = await landing(new FakeHost().answers('profileType.get', { kvrtuser: true }));
    expect([page.textContent.trim(), page.querySelector('button')]).toEqual(['Not for businesses', null]);
  });

  it('posts the assertion from the local page only, once, as a value', async () => {
    const browser = inAppBrowser();
    const { press } = await landing(vouching('a"\\\n\u2028\u2029'));
    await press();
    browser.loads('about:blank');
    expect(browser.executeScript).not.toHaveBeenCalled();
    browser.loads();
    browser.loads('https://partner.example/welcome');
    browser.loads();
    await settled();

    const options = 'hidden=yes,location=yes,closebuttoncaption=Done,closebuttoncolor=#ffffff';
    expect(browser.open.mock.calls).toEqual([[expect.stringContaining('/growForm.html'), '_blank', options]]);
    const scripts = browser.executeScript.mock.calls.map(([{ code }]) => code);
    expect(scripts).toEqual(['location.href', expect.stringContaining(String.raw`"a\"\\\n\u2028\u2029"`)]);
    expect(browser.show).toHaveBeenCalledOnce();
  });

  it('shows the partner also where the shell names no page and gives no value of a script', async () => {
    const browser = inAppBrowser();
    browser.executeScript.mockImplementation((_, done) => done());
    const { press } = await landing(vouching('yes'));
    await press();
    browser.loads('');
    await settled();
    expect([browser.show, browser.close].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  });

  it('goes on after four seconds on an iPhone that does not tell of a loaded page', async () => {
    const browser = inAppBrowser();
    NUV.Device = { ...NUV.Device, platform: 'iOS' };
    const { press } = await landing(vouching('yes'));
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    void press();
    await vi.advanceTimersByTimeAsync(4000);
    expect(browser.show).toHaveBeenCalledOnce();
  });

  it('posts nothing once its screen has been left', async () => {
    const browser = inAppBrowser();
    const { press } = await landing(vouching('yes'));
    await press();
    TestBed.inject(Screen).leave('app.home');
    browser.loads();
    await settled();
    expect(browser.executeScript).not.toHaveBeenCalled();
    expect(browser.close).toHaveBeenCalled();
  });

  it('closes the partner’s window when the sign-in ends', async () => {
    const browser = inAppBrowser();
    const { press } = await landing(vouching('yes'));
    await press();
    browser.loads();
    await settled();
    expect(browser.close).not.toHaveBeenCalled();
    endSignIn();
    expect(browser.close).toHaveBeenCalledOnce();
  });

  it.each([
    ['a status with a text', new FakeHost().refuses('samlAuth.get', 403), {}, 'Not for you'],
    ['a status with an empty text', new FakeHost().refuses('samlAuth.get', 404), {}, 'Sorry'],
    ['a status without a text', new FakeHost().refuses('samlAuth.get', 500), {}, 'Sorry'],
    ['no assertion', vouching(), {}, 'Sorry'],
    ['no address of the partner', vouching('yes'), { 'Quib.URL': '' }, 'Sorry'],
    ['an address without https', vouching('yes'), { 'Quib.URL': 'http://partner.example/saml' }, 'Sorry'],
  ])('says so and opens nothing after %s', async (_, host, given, message) => {
    const browser = inAppBrowser();
    const { press, texts } = await landing(host, given);
    await press();
    expect([texts('[role=alert]'), browser.open.mock.calls]).toEqual([[message], []]);
  });

  it('asks a member whose sign-in has ended to log in', async () => {
    const { press, texts } = await landing(new FakeHost().refuses('samlAuth.get', 401), {}, false);
    await press();
    expect(texts('[role=alert]')).toEqual(['Please log in to open an account.']);
  });

  it('says so when no browser can be had, until one can', async () => {
    inAppBrowser().open.mockReturnValueOnce(null);
    const { press, texts } = await landing(vouching('yes'));
    await press();
    expect(texts('[role=alert]')).toEqual(['Sorry']);
    await press();
    expect(texts('[role=alert]')).toEqual([]);
  });
});
