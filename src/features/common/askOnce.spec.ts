/*
 * Answers the questions by hand, in a chosen order, to check which calls share one request.
 */
import { askOnce } from './askOnce';
import { startNewSignInPeriod } from './signInPeriod';

it('asks the same question again only after its answer, or when the member has changed', async () => {
  const answers: ((text: string) => void)[] = [];
  const ask = askOnce<[string], string>(() => new Promise<string>((answer) => answers.push(answer)));
  const [first, second] = [ask('name'), ask('name')];
  void ask('menu');
  // Three calls, two requests: both "name" calls share the first.
  expect(answers).toHaveLength(2);

  startNewSignInPeriod();
  const third = ask('name');
  // The late answer to the old "name" must not clear the newer request's entry; the fourth call
  // still joins the third, so the count stays 3.
  answers[0]('Anna');
  expect(await Promise.all([first, second])).toEqual(['Anna', 'Anna']);
  const fourth = ask('name');
  expect(answers).toHaveLength(3);
  answers[2]('Noah');
  expect(await Promise.all([third, fourth])).toEqual(['Noah', 'Noah']);
  void ask('name');
  expect(answers).toHaveLength(4);
});
