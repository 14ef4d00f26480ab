/*
 * Runs ApplePayService against a fake host and a fake shell: the setting and the device's answer
 * are prepared, applePaySettings is awaited and checkApplePay read. The table goes through
 * platforms, settings and device codes. The two later tests use fake timers to show that the start
 * goes on without an answer, and that a late one still changes the result.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { ApplePayService } from './applePayService';

// Only the number 1 from the device counts, and only a setting whose text is 'true' or '1'; the
// boolean true passes because it is turned into text first.
it.each<[platform: string, setting: unknown, device: number | undefined, available: boolean]>([
  ['iOS', 'true', 1, true],
  ['iOS', '1', 1, true],
  ['iOS', true, 1, true],
  ['iOS', 'false', 1, false],
  ['iOS', undefined, 1, false],
  ['iOS', 'true', 0, false],
  ['iOS', 'true', undefined, false],
  ['Android', 'true', 1, false],
  ['android', 'true', 1, false],
])(
  'on %s, with the setting %s and the device answering %s, Apple Pay is there: %s',
  async (platform, setting, device, available) => {
    const host = new FakeHost().answers('appProperties.get', { keyValue: { 'ApplePay.Enabled': setting } });
    const shell = new FakeShell({ platform }).offers('ZqApplePay', {
      canSupportApplePay: (answered: (code?: number) => void) => answered(device),
    });
    TestBed.configureTestingModule({ providers: [host.provider] });
    const service = TestBed.inject(ApplePayService);
    expect(service.checkApplePay()).toBe(false);
    await service.applePaySettings();
    // The second call finds both answers kept, so on iOS the host and the plugin are still asked
    // once; on Android neither is asked.
    await service.applePaySettings();
    expect(service.checkApplePay()).toBe(available);
    expect([host.asked.length, shell.heard.length]).toEqual(platform === 'iOS' ? [1, 1] : [0, 0]);
  },
);

it('a device that says nothing holds up the start for two seconds, and may still say so later', async () => {
  vi.useFakeTimers();
  const host = new FakeHost().answers('appProperties.get', { keyValue: { 'ApplePay.Enabled': 'true' } });
  const canSupportApplePay = vi.fn<(answered: (code: number) => void) => void>();
  new FakeShell({ platform: 'iOS' }).offers('ZqApplePay', { canSupportApplePay });
  TestBed.configureTestingModule({ providers: [host.provider] });
  const service = TestBed.inject(ApplePayService);
  const start = service.applePaySettings();
  await vi.advanceTimersByTimeAsync(2000);
  await start;
  expect(service.checkApplePay()).toBe(false);
  // Answers through the callback that the plugin was given, after applePaySettings has already
  // settled.
  canSupportApplePay.mock.calls[0][0](1);
  // Moves no time, but lets waiting promise callbacks run, so that the signal is set before it is
  // read.
  await vi.advanceTimersByTimeAsync(0);
  expect(service.checkApplePay()).toBe(true);
  vi.useRealTimers();
});

it('a setting that the host sends late holds up the start for four seconds, and counts from then on', async () => {
  vi.useFakeTimers();
  const host = new FakeHost();
  const answer = host.answersLater('appProperties.get');
  new FakeShell({ platform: 'iOS' }).offers('ZqApplePay', {
    canSupportApplePay: (answered: (code: number) => void) => answered(1),
  });
  TestBed.configureTestingModule({ providers: [host.provider] });
  const service = TestBed.inject(ApplePayService);
  const start = service.applePaySettings();
  await vi.advanceTimersByTimeAsync(4000);
  await start;
  expect(service.checkApplePay()).toBe(false);
  answer({ keyValue: { 'ApplePay.Enabled': 'true' } });
  await vi.advanceTimersByTimeAsync(0);
  expect(service.checkApplePay()).toBe(true);
  vi.useRealTimers();
});
