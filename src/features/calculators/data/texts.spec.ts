/*
 * Holds the English and French text files together: the same keys in the same order, and matching
 * placeholders.
 */
import fs from 'node:fs';

const FOLDER = 'src/features/calculators/data';
const files = fs.readdirSync(FOLDER);

function texts(file: string): Record<string, string> {
  return JSON.parse(fs.readFileSync(`${FOLDER}/${file}`, 'utf8')) as Record<string, string>;
}

it.each(files.filter((file) => file.endsWith('-text.json')))(
  '%s has a French twin with the same keys, which has nothing else filled in',
  (file) => {
    const english = texts(file);
    const french = texts(file.replace('.json', '_fr.json'));
    expect(Object.keys(french)).toEqual(Object.keys(english));
    // The check runs one way: English "%1 of %2" with French "%1" passes, the reverse fails. A
    // text without placeholders gives an empty list.
    const filledIn = (text: string) => text.match(/%\d/g) ?? [];
    for (const key in french)
      expect(filledIn(english[key]), key).toEqual(expect.arrayContaining(filledIn(french[key])));
  },
);
