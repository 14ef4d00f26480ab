/*
 * Plays short scripts of questions, answers and changes against answersInOrder, and compares the
 * answers let in with those expected.
 */
import { answersInOrder } from './answersInOrder';

it.each([
  ['each answer in its turn', ['ask 1', 'answer 1', 'ask 2', 'answer 2'], [1, 2]],
  ['an earlier answer until a later one is there', ['ask 1', 'ask 2', 'answer 1', 'answer 2'], [1, 2]],
  ['no answer that a later one has overtaken', ['ask 1', 'ask 2', 'answer 2', 'answer 1'], [2]],
  ['no answer from before a change', ['ask 1', 'changed', 'answer 1'], []],
  ['an answer from after a change', ['changed', 'ask 1', 'answer 1'], [1]],
])('lets in %s', (_, steps, letIn) => {
  const order = answersInOrder();
  // Each question's test is kept under its number, so that "answer 1" can come after "ask 2" and
  // still run the test of question 1.
  const tests: Record<string, () => boolean> = {};
  const kept: number[] = [];
  for (const step of steps) {
    const [what, which] = step.split(' ');
    if (what === 'ask') tests[which] = order.ask();
    else if (what === 'changed') order.changed();
    else if (tests[which]()) kept.push(Number(which));
  }
  expect(kept).toEqual(letIn);
});
