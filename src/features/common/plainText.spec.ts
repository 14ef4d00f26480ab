/*
 * Pins how markup becomes one plain line: breaks turn into blanks, scripts vanish, entities are
 * decoded.
 */
import { plainText } from './plainText';

it.each([
  ['Bill payment<br>Gas &amp; Light', 'Bill payment Gas & Light'],
  [' Fish & chips  < 5 ', 'Fish & chips < 5'],
  ['<b>Budgets</b>&trade;<script>run()</script><img src=x onerror=run()>', 'Budgets™'],
])('reads %j as %j', (markup, words) => {
  expect(plainText(markup)).toBe(words);
});
