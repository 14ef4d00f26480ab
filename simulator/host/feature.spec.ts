/*
 * Checks that `together` refuses a name declared twice, even with the same value, and accepts a
 * feature that declares nothing.
 */
import { HostFeature, together } from './feature';

it.each<[string, HostFeature]>([
  ['The method "earn"', { methods: { earn: {} } }],
  ['The source of texts "Alerts"', { texts: { Alerts: {} } }],
  ['The page "/Rates"', { pages: { '/Rates': {} } }],
])('%s may be declared by one feature only', (what, feature) => {
  expect(() => together([feature, {}, { ...feature }])).toThrow(`${what} is declared twice.`);
});
