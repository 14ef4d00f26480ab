/*
 * Turns the measured runs into a console table, the time to the first balance and a list of the
 * slowest states. A run holds one result for the app, one for the empty page and one for the first
 * balance.
 */
import { median } from './phone.mjs';
import { HOST_MS } from './start.mjs';

const SLOWEST = 5;
const FIGURES = [
  { title: 'first screen, ms', name: 'firstScreen', compared: true },
  { title: 'scripts before it, kB', name: 'scriptBytes', unit: 1000 },
  { title: 'in so many files', name: 'scriptFiles' },
  { title: 'that the page does not name', name: 'unnamedScripts' },
  { title: 'a move, ms', name: 'move', compared: true },
  { title: 'memory after a walk, MB', name: 'memory', unit: 1e6, digits: 1 },
  { title: 'a second walk adds, MB', name: 'addedMemory', unit: 1e6, digits: 2 },
];

/** Prints the median of each figure. The app is compared with the empty page run by run. */
export function report(runs) {
  // Sorts one figure over the runs and takes the middle: of five runs, the third. toFixed returns
  // a string, so Number makes it a figure again.
  const usual = (of, digits = 0) => Number(median(runs.map(of)).toFixed(digits));
  const rows = FIGURES.map(({ title, name, compared, unit = 1, digits }) => [
    title,
    {
      'the app': usual(({ app }) => app[name] / unit, digits),
      'an empty page': usual(({ empty }) => empty[name] / unit, digits),
      ...(compared && { times: usual(({ app, empty }) => app[name] / empty[name], 2) }),
    },
  ]);
  console.table(Object.fromEntries(rows));

  const signedOut = usual(({ firstBalance }) => firstBalance.signedOut);
  const signedIn = usual(({ firstBalance }) => firstBalance.signedIn);
  console.log(`The first balance, from a host that takes ${HOST_MS} ms:`);
  console.log(`  ${signedOut} ms signed out, ${signedIn} ms signed in`);

  const [{ screens, declared }] = runs.map(({ app }) => app);
  // The names come from the first run. A state that failed to open in a later one counts as
  // Infinity there, which moves it towards the top of the list.
  const opened = [...screens.keys()].map((state) => [state, usual(({ app }) => app.screens.get(state) ?? Infinity)]);
  console.log(
    `The slowest to open for the first time, of the ${screens.size} of ${declared} states that open by name:`,
  );
  for (const [state, ms] of opened.sort(([, a], [, b]) => b - a).slice(0, SLOWEST)) console.log(`  ${ms} ms  ${state}`);
}
