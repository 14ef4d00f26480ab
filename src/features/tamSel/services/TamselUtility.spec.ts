/*
 * Checks the address replacement on hand-made SDK methods, whose data store is a plain object with
 * a _getUrl.
 */
import { SdkOperation } from '@platform/zqsdk/types';
import { TamselUtility } from './TamselUtility';

afterEach(() => vi.restoreAllMocks());

it('sends a method’s requests to the app’s own path, on the host that the SDK had at the start', () => {
  let host = 'https://bank.example/tamsel/';
  const itsStore = { _getUrl: () => `${host}tamsel/cardLock` };
  new TamselUtility().overrideGetUrl({ add: vi.fn<SdkOperation>(), itsStore });
  // The address was fixed during the override, so this change must not show. Only the first
  // "/tamsel/" is replaced, so the second stays.
  host = 'https://other.example/';
  expect(itsStore._getUrl()).toBe('https://bank.example/rest/tamsel/tamsel/cardLock');
});

it.each([undefined, {}, { get: vi.fn<SdkOperation>() }])(
  'tells of a method whose address cannot be replaced: %j',
  (method) => {
    const told = vi.spyOn(console, 'error').mockReturnValue();
    new TamselUtility().overrideGetUrl(method);
    expect(told).toHaveBeenCalledOnce();
  },
);
