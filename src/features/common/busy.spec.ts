/*
 * Stacks two covers, then checks that they resist closing, hold the back key and go by call or by
 * time.
 */
import { onBackKey } from './backKey';
import { showBusy } from './busy';

it('covers the page, and holds the back key, until it is ended or has lasted too long', () => {
  vi.useFakeTimers();
  const back = vi.fn();
  // Below the cover's priority of 500, so only the press after both covers have gone gets through.
  const free = onBackKey(401, back);
  const press = (): boolean => document.dispatchEvent(new Event('backbutton'));
  const covers = (): (string | null)[] =>
    [...document.querySelectorAll('dialog.busy[open]')].map((cover) => cover.textContent);

  showBusy('Loading&hellip;<img src="x">', 1000);
  const end = showBusy();
  press();
  // Closing reopens the cover, so both are still listed afterwards.
  document.querySelector<HTMLDialogElement>('dialog.busy')?.close();
  expect(covers()).toEqual(['Loading…', 'Loading']);
  end();
  end();
  vi.advanceTimersByTime(1000);
  press();
  expect(covers()).toEqual([]);
  expect(back).toHaveBeenCalledTimes(1);
  free();
  vi.useRealTimers();
});
