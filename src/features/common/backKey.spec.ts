/*
 * Registers three actions, then ends them one by one, to check which one answers each press.
 */
import { onBackKey } from './backKey';

it('lets the newest action of the highest priority answer the back key', () => {
  const answered: string[] = [];
  const press = (): string[] => {
    answered.length = 0;
    document.dispatchEvent(new Event('backbutton'));
    return [...answered];
  };
  const endFrame = onBackKey(100, () => answered.push('frame'));
  const endFirst = onBackKey(200, () => answered.push('first dialog'));
  const endSecond = onBackKey(200, () => answered.push('second dialog'));
  expect(press()).toEqual(['second dialog']);
  endSecond();
  // Ending twice must do no harm: the entry is no longer found, and removing at -1 would take away
  // the first dialog's action.
  endSecond();
  expect(press()).toEqual(['first dialog']);
  endFirst();
  expect(press()).toEqual(['frame']);
  endFrame();
  expect(press()).toEqual([]);
});
