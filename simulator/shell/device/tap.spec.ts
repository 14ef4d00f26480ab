/*
 * Runs the payment plugin and the passcode change against a hand-made device, with fake timers in
 * place of real waiting. The device reads and writes the very settings object that the tests hold,
 * so an amount or attempt count set by a test counts from the next call on. All of this is made
 * anew before each test.
 */
import { ShellSettings, usualSettings } from '../settings';
import type { Device } from './device';
import { Memory } from './memory';
import { TapToPay } from './tap';
import { vornPlugin } from './vorn';

let settings: ShellSettings;
let device: Device;
/** What the app has been told: the code of a failure, else the name of the event or value. */
let told: unknown[];

beforeEach(() => {
  vi.useFakeTimers();
  settings = { ...usualSettings, cardProvisioned: true, passcodeSet: true };
  told = [];
  device = {
    settings,
    memory: new Memory('test'),
    set: (changed: Partial<ShellSettings>) => Object.assign(settings, changed),
    say: (english: string) => english,
    views: { glance: (text: string) => told.push(text) },
    callApp: (_: string, name: string, payload?: { errorCode?: number }) =>
      told.push(payload?.errorCode ?? name.replace('paymentstap.', '')),
  } as unknown as Device;
});
afterEach(() => vi.useRealTimers());

it('holds its events back until the app is ready, and never tells one at once', async () => {
  const { plugin } = new TapToPay(device);
  plugin.disablePayment();
  await vi.advanceTimersByTimeAsync(1000);
  plugin.setAppReady();
  plugin.enablePayment();
  expect(told).toEqual([]);
  // The refusal comes 30 ms after the app is ready; the time to pay runs out at 30,000 ms and is
  // told at 30,030.
  await vi.advanceTimersByTimeAsync(31_000);
  expect(told).toEqual([1015, 1001]);
});

it('pays once for each time that it is armed, and wants the passcode past its limits', async () => {
  const tap = new TapToPay(device);
  const pay = async (terminalAmount: number, arm: () => void): Promise<unknown> => {
    settings.terminalAmount = terminalAmount;
    arm();
    tap.holdToTerminal();
    await vi.advanceTimersByTimeAsync(100);
    // After a wrong passcode the phone is not armed: the terminal's glance is noted at once, the
    // 1008 only 30 ms later, so the last entry counts.
    return told.splice(0).at(-1);
  };
  const { enablePayment, verifyPasscode, setAppReady } = tap.plugin;
  setAppReady();
  // Without the passcode 100 and 100 make 200, which still passes; 1 more would make 201 and gives
  // 1019. The refused 100.01 adds nothing.
  expect([
    await pay(100, enablePayment),
    await pay(1, () => undefined),
    await pay(100.01, enablePayment),
    await pay(100, enablePayment),
    await pay(1, enablePayment),
    await pay(500, () => verifyPasscode('0000')),
    await pay(500, () => verifyPasscode('1234')),
  ]).toEqual([
    'transactionSuccessful',
    'The phone is not ready to pay',
    1012,
    'transactionSuccessful',
    1019,
    1008,
    'transactionSuccessful',
  ]);
});

it('changes the passcode only for who knows it, while attempts are left', async () => {
  const change = async (old: string): Promise<unknown> => {
    const status = new Promise((success, error) => vornPlugin(device).changePasscode(success, error, old, '2222'));
    await vi.runAllTimersAsync();
    return status;
  };
  expect([await change('0000'), await change('1234'), await change('1234')]).toEqual([0, 100, 0]);
  expect(told).toEqual(['PASSCODE_CHANGE_SUCCESSFUL']);
  settings.passcodeAttempts = 0;
  expect(await change('2222')).toBe(-100);
});
