import english from './alerts-text.json';
import french from './alerts-text_fr.json';

/** It comes with the texts that all features share. */
const SHARED = 'Global.CreditUnion.Label';
/** The screens fill these themselves. */
const FILLED = ['ManageAlert.showFilteredAlert.Label', 'ManageAlertContacts.Hint'];

it.each<[string, Record<string, string>]>([
  ['English', english],
  ['French', french],
])('every "{0}" of the %s texts has something to take its place', (_, texts) => {
  const known = [SHARED, ...Object.keys(texts)];
  const open = Object.keys(texts).filter((key) => texts[key].includes('{0}') && !known.includes(texts[`${key}.Args`]));
  expect(open).toEqual(FILLED);
});
