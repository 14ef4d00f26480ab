/*
 * Checks when a device asks the host for more payments. The setup stubs the native plugins and a
 * host that records requests; a test then sets the count and calls the service.
 */
import { TestBed } from '@angular/core/testing';
import { provideNavigation } from '@navigation/provideNavigation';
import { FakeHost } from '@testing/fakeHost';
import { PaymentReplenishmentService } from './paymentReplenishmentService';

describe('the payments that a device has left', () => {
  // Read by the plugin stub at each call, so a test can set it after the setup has run.
  let left: number;
  let host: FakeHost;
  let service: PaymentReplenishmentService;

  beforeEach(async () => {
    // The native plugin answers through a success callback, which this calls at once.
    const answer = (value: unknown) => (success: (value: unknown) => void) => success(value);
    vi.stubGlobal('cordova', {});
    vi.stubGlobal('dunmere', {
      VornPlugin: {
        getDeviceInfo: answer({ deviceId: 'device-1', versionOS: '14' }),
        getDefaultCardHash: answer('card-1'),
      },
      plugins: { paymentstap: { getPaymentAvailability: () => Promise.resolve(left) } },
    });
    document.dispatchEvent(new Event('deviceready'));
    host = new FakeHost().answers('paymentsReplenishment.add', {});
    TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => [])] });
    service = TestBed.inject(PaymentReplenishmentService);
    await Promise.resolve();
  });
  afterEach(() => vi.unstubAllGlobals());

  // 0 and 3 lead to a request, 4 is enough, and a negative count asks for nothing.
  it.each([
    [-1, 0],
    [0, 1],
    [3, 1],
    [4, 0],
  ])('%d of them ask the host for more %d times', async (count, times) => {
    left = count;
    await service.doReplenishmentIfNeeded();
    expect(host.asked).toHaveLength(times);
    if (times)
      expect(host.asked[0][1]).toMatchObject({
        query: { selectedCardHash: 'card-1', deviceId: 'device-1', phoneNumber: '', buildCodeRelease: '' },
      });
  });

  it('are looked at once each time that the device is back online, after however many sign-ins', async () => {
    left = 1;
    Object.defineProperty(navigator, 'connection', { value: {}, configurable: true });
    service.startListeningForInternetConnection();
    // A second listener would turn one online event into two requests.
    service.startListeningForInternetConnection();
    window.dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(host.asked).toHaveLength(1));
    // Gives a surplus request the chance to appear before counting again.
    await Promise.resolve();
    expect(host.asked).toHaveLength(1);
    // unstubAllGlobals() does not undo defineProperty, so this is removed by hand.
    Reflect.deleteProperty(navigator, 'connection');
  });
});
