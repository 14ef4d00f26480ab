import { usualSettings } from '../settings';
import type { ShellSettings } from '../settings';
import { biometricsPlugin, changeBiometrics } from './biometrics';
import type { Device } from './device';
import { ShellLog } from './log';
import { Memory } from './memory';

function device(changes: Partial<ShellSettings> = {}): Device {
  const settings = { ...usualSettings, ...changes };
  return {
    settings,
    memory: new Memory('test'),
    set: (changed: Partial<ShellSettings>) => Object.assign(settings, changed),
    views: { glance: () => undefined },
  } as unknown as Device;
}

/** The first answer, by success or by error. */
function answer(
  operation: (success: (value: unknown) => void, error: (value: unknown) => void) => void,
): Promise<unknown> {
  return new Promise((success, error) => operation(success, error));
}

beforeEach(() => localStorage.clear());

it('gives a secret out only to a face that matches, and none after the faces have changed', async () => {
  const phone = device();
  const plugin = biometricsPlugin(phone);
  const read = () => answer((success) => plugin.readSecret('key', success));

  expect(await answer((success) => plugin.isBiometricLoginEnabled(success))).toBe('NO');
  expect(await answer((success) => plugin.saveSecret('key', 'secret', success))).toBe(0);
  expect(await read()).toBe('secret');
  phone.settings.biometrics = 'noMatch';
  expect(await read()).toBe(-25293);
  changeBiometrics(phone);
  expect(await read()).toBe(-25300);
  expect(await answer((success) => plugin.isBiometricLoginEnabled(success))).toBe('YES');
});

it('logs what was asked and answered, once for the same in a row', () => {
  const log = new ShellLog(() => undefined);
  const item = { path: 'alerts' };
  const plugin = log.watch('group', {
    inner: {
      add: (a: number, done?: (sum: number) => void) => (done ? done(a + 1) : a + 1),
      show: (item: object) => void item,
    },
  });

  plugin.inner.add(1);
  plugin.inner.add(1);
  plugin.inner.add(2, () => undefined);
  plugin.inner.show(item);
  item.path = 'changed later';

  expect(log.entries).toMatchObject([
    { call: 'group.inner.add', given: [1], answers: [2], times: 2 },
    { call: 'group.inner.add', given: [2], answers: [3] },
    { call: 'group.inner.show', given: [{ path: 'alerts' }], answers: [] },
  ]);
});
