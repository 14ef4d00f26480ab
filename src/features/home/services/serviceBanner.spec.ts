/*
 * Checks the banners' pictures, their dismissal and the maintenance window against a fake host.
 * Pixel ratio and clock are set by the tests that depend on them, and everything global is put
 * back after each test.
 */
import { TestBed } from '@angular/core/testing';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV, Nuv } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { ServiceBanner } from './serviceBanner';

describe('the host’s banners', () => {
  let host: FakeHost;
  let $serviceBanner: ServiceBanner;

  beforeEach(() => {
    // Goes in front of picture addresses that start with a single slash.
    NUV.AppConfig = { apiBase: 'https://host.example' } as Nuv['AppConfig'];
    NUV.AppVersion = NUV.Device = { ready: true };
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => [])] });
    $serviceBanner = TestBed.inject(ServiceBanner);
  });
  // A fake clock, a pixel ratio or a stored dismissal would otherwise carry over into the next
  // test.
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    localStorage.clear();
  });

  it('come with their pictures from the host, in the device’s resolution', async () => {
    vi.stubGlobal('devicePixelRatio', 2);
    const sources = [
      '<img src="/a.png"><img src="/b.png">',
      '<i data-src="/c">Plain</i>',
      '<img src="//cdn.example/d.png">',
    ];
    host.answers('bannerSetup.get', {
      marketingBannerConfigurationList: sources.map((src) => ({ src })),
      tips: 'Swipe',
    });
    const { banners, tips } = await $serviceBanner.getBannerData();
    // Just the first picture of a banner gets the host's address, while every picture gets the
    // resolution suffix. Markup without an image stays as it is, and "//cdn.example" already names
    // its host.
    expect(banners.map(({ src }) => src)).toEqual([
      '<img src="https://host.example/a@2x.png"><img src="/b@2x.png">',
      '<i data-src="/c">Plain</i>',
      '<img src="//cdn.example/d@2x.png">',
    ]);
    expect(tips).toBe('Swipe');
  });

  it.each([
    [1.5, '/img/promo.png', '/img/promo.png'],
    [2, '/img/promo.jpeg', '/img/promo@2x.jpeg'],
    [2.5, 'https://a.example/v1.2/promo.png?size=1.5#a.b', 'https://a.example/v1.2/promo@2x.png?size=1.5#a.b'],
    [2.6, '/img/promo.png', '/img/promo@3x.png'],
    [3, '/img.d/promo', '/img.d/promo'],
    [3, 'data:image/png;base64,iVBORw0KGgo=', 'data:image/png;base64,iVBORw0KGgo='],
  ])('at %d pixels for one, %s is %s', (ratio, given, fetched) => {
    vi.stubGlobal('devicePixelRatio', ratio);
    expect($serviceBanner.imageConverter(`<img src="${given}">`)).toBe(`<img src="${fetched}">`);
  });

  it('stay away for three hours after they were dismissed', () => {
    // The fake clock must run before the dismissal, because its end is reckoned from Date.now().
    vi.useFakeTimers();
    expect($serviceBanner.isBannerDismissed('ad')).toBe(false);
    $serviceBanner.dismissBanner('ad');
    // The dismissal lasts 180 minutes: at 179 it holds, and two minutes later, at 181, it is over.
    vi.advanceTimersByTime(179 * 60_000);
    expect($serviceBanner.isBannerDismissed('ad')).toBe(true);
    vi.advanceTimersByTime(2 * 60_000);
    expect($serviceBanner.isBannerDismissed('ad')).toBe(false);
  });

  // Both bounds belong to the window, so it is open when start and end are this very moment, and
  // shut one millisecond outside. A text that names no moment gives NaN, which fails each
  // comparison; 30 February is such a text, since Date would roll it over into March.
  it.each([
    ['2018-03-05T10:00:00', '2018-03-05T11:00:00', true],
    ['2018-03-05 09:00', '2018-03-05T10:00:00', true],
    ['2018-03-05 10:00:00.0', '2018-03-05 10:00:00.0', true],
    ['2018-03-05T10:00:00.001', '2018-03-05T11:00:00', false],
    ['2018-03-05T09:00:00', '2018-03-05T09:59:59.999', false],
    ['2018-03-05', '2018-03-06', true],
    ['soon', '2018-03-06', false],
    ['2018-03-05', undefined, false],
    ['2018-02-30', '2018-13-01', false],
  ])('give way to maintenance from %s to %s at ten o’clock: %s', (start, end, active) => {
    // Month 2 is March. The clock is set in local time, as localTime reads the bounds, so the
    // cases hold in whatever time zone the test runs.
    vi.useFakeTimers({ now: new Date(2018, 2, 5, 10) });
    expect($serviceBanner.maintenanceBannerActive(start, end)).toBe(active);
  });
});
