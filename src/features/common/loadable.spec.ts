/*
 * Takes one `loadable` through repeated failures, a hidden screen and at last an answer, firing
 * `online` at each stage. The stages share the mock and the screen's state, so each builds on the
 * one before.
 */
import { TestBed } from '@angular/core/testing';
import { Screen } from '@navigation/screen';
import { onScreen } from '@testing/onScreen';
import { settled } from '@testing/fakeShell';
import { loadable } from './loadable';

it('asks again when the network returns, and leaves what is on view until there is an answer', async () => {
  const ask = vi.fn<() => Promise<string>>().mockRejectedValue('No network');
  const failed = vi.fn();
  TestBed.configureTestingModule({ providers: [onScreen({})] });
  const { isShown } = TestBed.inject(Screen);
  const list = TestBed.runInInjectionContext(() => loadable(ask, { failed }));
  const onView = () => [list.loading(), list.error(), list.value()];
  await list.load();

  const returns = async () => {
    document.dispatchEvent(new Event('online'));
    // Read before the new answer can arrive, so it shows that a quiet load neither turns `loading`
    // on nor clears the old error.
    const meanwhile = onView();
    await settled();
    return [meanwhile, onView()];
  };
  const failedWith = (reason: string) => [false, reason, undefined];
  ask.mockRejectedValue('Not registered');
  expect(await returns()).toEqual([failedWith('No network'), failedWith('Not registered')]);
  ask.mockResolvedValue('Payees');
  isShown.set(false);
  expect(await returns()).toEqual([failedWith('Not registered'), failedWith('Not registered')]);
  isShown.set(true);
  expect(await returns()).toEqual([failedWith('Not registered'), [false, undefined, 'Payees']]);
  await returns();
  // The three asks are the first load and the two returns with a failure on a shown screen;
  // `failed` heard the first alone.
  expect([ask.mock.calls.length, failed.mock.calls.length]).toEqual([3, 1]);
});
