/*
 * Checks that an open popup, at priority 500, takes the back key from a handler at 401, answers 0,
 * and frees the key once it has closed.
 */
import { onTestFinished } from 'vitest';
import { onBackKey } from './backKey';
import { popup } from './popup';

it('takes the back key from the screen beneath for as long as it is open', async () => {
  const pressBack = (): boolean => document.dispatchEvent(new Event('backbutton'));
  const beneath = vi.fn();
  onTestFinished(onBackKey(401, beneath));
  const answer = popup({ message: 'Leave?', buttons: ['No', 'Yes'] });
  pressBack();
  expect(await answer).toBe(0);
  expect(beneath).not.toHaveBeenCalled();
  pressBack();
  expect(beneath).toHaveBeenCalledOnce();
});
