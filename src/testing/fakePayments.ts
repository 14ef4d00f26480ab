import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { tapFlow } from '@features/payments-tap/nuv-Payments-Tap';
import { paymentsStates } from '@features/payments/nuv-Payments';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { NuvState } from '@navigation/state';
import { NUV, Nuv } from '@nuv';
import { Callback, PaymentOperation, VornPlugin } from '@platform/device/shell';
import { StateService } from '@uirouter/core';
import { onTestFinished } from 'vitest';
import { FakeHost } from './fakeHost';
import { FakeShell } from './fakeShell';
import { rendered } from './rendered';
import { shipFiles } from './shippedFiles';

type Operation = PaymentOperation<unknown, unknown[]>;

/** The ways in which an operation of the mobile-debit plugin may go wrong. */
export const fails =
  (errorCode?: unknown): Operation =>
  (_, error) =>
    error(errorCode);
export const throws: Operation = () => {
  throw new Error('The bridge is broken.');
};
export const staysSilent: Operation = () => undefined;

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

const appStates = (): NuvState[] => [
  { name: 'app', url: '/app', abstract: true, loadComponent: () => Promise.resolve(Root) },
  { name: 'app.home', url: '/home' },
  ...paymentsStates(),
];

export const eventually = <T>(check: () => T): Promise<T> => vi.waitFor(check, 10_000);

/** The app on an Android phone that is set up to pay, for the unit tests of mobile debit. The test turns its clock. */
export class PayingPhone {
  readonly shell: FakeShell;
  readonly host = new FakeHost().answers('loginStatus.get', { authenticated: true });
  /** What the mobile-debit plugin answers, or an operation in its place. Any other operation succeeds. */
  readonly vorn: Partial<Record<keyof VornPlugin, unknown>> = {
    isPaymentSetup: true,
    getIsPasscodeSetPref: true,
    getIsPaymentOptionsSetPref: true,
    getPasscodeAlwaysRequiredPref: false,
    getPaymentAlwaysOnPref: true,
    getPasscodeAttempts: 3,
    getDeviceId: 'device-1',
    getDeviceInfo: { deviceId: 'device-1', mpaid: 'mpa-1' },
    getMpaId: 'mpa-1',
    getDefaultCardHash: 'card-1',
  };
  readonly tap = {
    getPaymentAvailability: vi.fn(() => Promise.resolve(10)),
    enablePayment: vi.fn(),
    disablePayment: vi.fn(() => void setTimeout(() => this.reportFailure(1015))),
    verifyPasscode: vi.fn(),
    requestMoreTime: vi.fn(),
    setAppReady: vi.fn(),
  };
  private readonly calls: { operation: string; given: unknown[]; success: Callback }[] = [];

  constructor(device: Partial<Nuv['Device']> = {}) {
    this.shell = new FakeShell({ platform: 'Android', platformVersion: '14', ...device }).offers('webvjump');
    const VornPlugin = new Proxy({}, { get: (_, name: keyof VornPlugin) => this.operation(name) });
    vi.stubGlobal('dunmere', { VornPlugin, plugins: { paymentstap: this.tap } });
    vi.useFakeTimers({ shouldAdvanceTime: true });
    onTestFinished(() => {
      vi.useRealTimers();
      vi.unstubAllGlobals();
    });
  }

  /** `files` are those that ship with the app, by the end of their names. Without screens it is the tap-to-pay page. */
  async start(files: Record<string, object>, { hasScreens = true } = {}): Promise<this> {
    shipFiles((path) => Object.entries(files).find(([name]) => path.endsWith(`${name}.json`))?.[1]);
    NUV.addOnViewLoadedListener = () => undefined;
    const navigation = provideNavigation(() => (hasScreens ? appStates() : []));
    TestBed.configureTestingModule({ providers: [this.host.provider, navigation, tapFlow] });
    await rendered(Root);
    // The tap flow fetches its views ahead, and the test runner hands a module out half-made while it is still loading.
    await vi.dynamicImportSettled();
    return this;
  }

  /** The state on view, by the last part of its name without "payment_". */
  get screen(): string {
    return TestBed.inject(Navigation)
      .currentState()
      .replace(/^app\.(payment\.)?(payment_)?/, '');
  }

  /** All that the page says. */
  get text(): string {
    return document.body.textContent.replace(/\s+/g, ' ');
  }

  async open(screen: string, params = {}): Promise<void> {
    await TestBed.inject(StateService).go(`app.payment.payment_${screen}`, params);
    await this.wait(50);
  }

  async wait(ms: number): Promise<void> {
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  }

  button(label: string): HTMLButtonElement | undefined {
    return [...document.querySelectorAll('button')].findLast(({ textContent }) => textContent.trim() === label);
  }

  async press(label: string): Promise<void> {
    await eventually(() => expect(this.button(label), label).toBeDefined());
    this.button(label)?.click();
    await this.wait(50);
  }

  /** One passcode for each of the page's fields, on their keypads. */
  async enter(...passcodes: string[]): Promise<void> {
    for (const [i, digits] of passcodes.entries()) {
      document.querySelectorAll<HTMLElement>('my-passcode')[i].click();
      await this.wait(0);
      for (const digit of digits) this.button(digit)?.click();
    }
  }

  reportFailure(errorCode: number, code = ''): void {
    nuvEvents.broadcast('paymentstap.transactionFailed', { errorCode, code });
  }

  /** What each call of an operation of the mobile-debit plugin was given. */
  given(operation: keyof VornPlugin): unknown[][] {
    return this.calls.filter((call) => call.operation === operation).map(({ given }) => given);
  }

  /** The callback of an operation that has stayed silent comes after all. */
  async succeedsLate(operation: keyof VornPlugin, answer?: unknown): Promise<void> {
    this.calls.findLast((call) => call.operation === operation)?.success(answer);
    await this.wait(50);
  }

  /** The query of each such request to the host. */
  sent(request: string): unknown[] {
    const requests = this.host.asked.filter(([name]) => name === request);
    return requests.map(([, params]) => (params as { query: unknown }).query);
  }

  private operation(operation: keyof VornPlugin): Operation {
    return (success, error, ...given) => {
      this.calls.push({ operation, given, success });
      const answer = this.vorn[operation];
      if (typeof answer === 'function') (answer as Operation)(success, error, ...given);
      else success?.(answer);
    };
  }
}
