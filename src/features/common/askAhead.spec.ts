/*
 * Checks when an answer fetched ahead is used, dropped or asked for again, and that nothing is
 * fetched ahead after a first ordinary call.
 */
import { settled } from '@testing/fakeShell';
import { askAhead } from './askAhead';
import { startNewSignInPeriod } from './signInPeriod';

it.each([
  { early: 'serves the next call alone', between: () => undefined, fails: false, answers: [1, 2] },
  { early: 'is dropped when somebody signs in or out', between: startNewSignInPeriod, fails: false, answers: [2, 3] },
  { early: 'that has failed is asked for again', between: () => undefined, fails: true, answers: [2, 3] },
])('an early answer $early', async ({ between, fails, answers }) => {
  let asked = 0;
  // Each answer is the number of its question, so 1 in the results means that the early answer was
  // used, and 2 and 3 that it was not.
  const question = askAhead(() => (++asked === 1 && fails ? Promise.reject(new Error()) : Promise.resolve(asked)));
  question.ahead();
  // Gives a failed early answer time to clear itself before the next call.
  await settled();
  between();
  expect([await question(), await question()]).toEqual(answers);
});

it('asks nothing ahead once the screen has asked itself, so that no old answer waits for a later visit', async () => {
  const ask = vi.fn(() => Promise.resolve());
  const question = askAhead(ask);
  await question();
  question.ahead();
  expect(ask).toHaveBeenCalledOnce();
});
