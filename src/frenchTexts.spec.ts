/*
 * Holds every French text file under `src` against its English neighbour and collects the keys
 * whose French text is absent or takes other placeholders.
 */
import fs from 'node:fs';

/** No screen shows these, or it does without them in French. */
const OTHERWISE = [
  /^AddContact\.ContactPreference\.LanguagePreference|^EditAlertContacts\.(LanguagePreference|Mobile|Title)/,
  /^ManageAlerts\.ToggleItem|^ManageAlertsDetails\.(Balance|Interac)\.H|^AlertsHistory\.divider/,
  /SelectRecipients\.Modal\.Title$|\.ExcludeCategory$|\.paymentDueDate\.null$|^respFailureDetail\.Label$/,
];

/**
 * Read while the tests are being collected, because `it.each` needs the list by then. The paths
 * are relative to `src`.
 */
const files = fs.readdirSync('src', { recursive: true, encoding: 'utf8' });

function texts(file: string): Map<string, unknown> {
  return new Map(Object.entries(JSON.parse(fs.readFileSync(`src/${file}`, 'utf8')) as object));
}

function filledIn(text: unknown): string {
  // Sorted, so that French may change the order: "%2 de %1" and "%1 of %2" both give "%1,%2". A
  // text without placeholders gives "", which still differs from "missing".
  return text === undefined ? 'missing' : (String(text).match(/%\d/g) ?? []).sort().join();
}

it.each(files.filter((file) => file.endsWith('_fr.json')))('%s has all English texts and what fills them', (file) => {
  const french = texts(file);
  // The English keys lead, so a key that exists in French alone goes unnoticed.
  const wrong = [...texts(file.replace('_fr.json', '.json'))]
    .filter(([key, text]) => filledIn(french.get(key)) !== filledIn(text))
    .map(([key]) => key)
    .filter((key) => !OTHERWISE.some((keys) => keys.test(key)));
  expect(wrong).toEqual([]);
});
