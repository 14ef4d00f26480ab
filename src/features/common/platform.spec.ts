/*
 * Checks that the platform is recognised whatever the case of its letters, and that a device
 * without a shell or without a name counts as neither.
 */
import { FakeShell } from '@testing/fakeShell';
import { isAndroid, isIos } from './platform';

it.each([
  ['Android', true, 'Android'],
  ['ANDROID', true, 'Android'],
  ['android', true, 'Android'],
  ['iOS', true, 'iOS'],
  ['IOS', true, 'iOS'],
  ['android', false, 'neither'],
  [undefined, true, 'neither'],
])('a device that calls itself "%s", with a shell: %s, is %s', (platform, bridgeEnabled, expected) => {
  new FakeShell({ platform, bridgeEnabled });
  expect(isAndroid() ? 'Android' : isIos() ? 'iOS' : 'neither').toBe(expected);
});
