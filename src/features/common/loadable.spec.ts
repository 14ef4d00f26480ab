import { TestBed } from '@angular/core/testing';
import { Screen } from '@navigation/screen';
import { onScreen } from '@testing/onScreen';
import { settled } from '@testing/fakeShell';
import { loadable } from './loadable';

it('asks again when the network returns, where only an answer changes what is on view', async () => {
  const refusal = new Error('No profile');
  const ask = vi.fn<() => Promise<string>>().mockRejectedValue(refusal);
  const failed = vi.fn();
  TestBed.configureTestingModule({ providers: [onScreen({})] });
  const { isShown } = TestBed.inject(Screen);
  const list = TestBed.runInInjectionContext(() => loadable(ask, { failed }));
  const onView = () => [list.loading(), list.error(), list.value()];
  await list.load();

  const returns = async () => {
    document.dispatchEvent(new Event('online'));
    const meanwhile = onView();
    await settled();
    return [meanwhile, onView()];
  };
  const asBefore = [false, refusal, undefined];
  expect(await returns()).toEqual([asBefore, asBefore]);
  ask.mockResolvedValue('Payees');
  isShown.set(false);
  expect(await returns()).toEqual([asBefore, asBefore]);
  isShown.set(true);
  expect(await returns()).toEqual([asBefore, [false, undefined, 'Payees']]);
  await returns();
  expect([ask.mock.calls.length, failed.mock.calls.length]).toEqual([3, 1]);
});
