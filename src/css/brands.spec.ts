/*
 * Checks that the text colours of each brand can be read on their grounds. The colours of a brand
 * are laid over the shared ones, each listed pair of text and ground is turned into a contrast
 * ratio, and a ratio below 4.5 fails the test.
 */
import { readFileSync, readdirSync } from 'node:fs';

const BRANDS = 'src/css/creditUnions';

type Colours = Record<string, string>;

function coloursOf(file: string): Colours {
  // Only six-digit hex colours in lower case are picked up. If a name is set twice, the later one
  // counts.
  return Object.fromEntries(
    [...readFileSync(file, 'utf8').matchAll(/--([\w-]+): (#[0-9a-f]{6})\b/g)].map(([, name, colour]) => [name, colour]),
  );
}

function brightness(colour: string): number {
  const [red, green, blue] = [1, 3, 5]
    .map((at) => parseInt(colour.slice(at, at + 2), 16) / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: string, other: string): number {
  // Sorting makes the order of the arguments irrelevant. Black and white give 1.05 / 0.05 = 21.
  const [dark, light] = [brightness(one), brightness(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** Each colour of text, and the grounds that it stands on. */
const TEXT_ON: Record<string, string[]> = {
  card: ['brand', 'brand-deep', 'brand-light', 'bad'],
  brand: ['card', 'page', 'brand-tint'],
  'accent-text': ['card', 'page', 'brand-tint'],
  'on-accent': ['accent', 'accent-deep'],
  'on-disabled': ['disabled'],
  ink: ['page', 'brand-tint'],
  'ink-soft': ['card', 'page', 'brand-tint'],
  'ink-faint': ['card', 'page'],
  bad: ['card', 'page', 'bad-tint'],
  warn: ['warn-tint'],
  good: ['good-tint'],
};

describe('the colours of every brand', () => {
  const shared = coloursOf('src/css/values.css');

  it.each(readdirSync(BRANDS))('can be read in %s', (brand) => {
    const own = coloursOf(`${BRANDS}/${brand}/branding-overrides.css`);
    // An override must replace a shared colour, so a misspelt name fails here.
    expect(Object.keys(own).filter((name) => !(name in shared))).toEqual([]);
    const colours = { ...shared, ...own };
    const pairs = Object.entries(TEXT_ON).flatMap(([text, grounds]) =>
      grounds.map((ground) => ({ text, ground, contrast: contrast(colours[text], colours[ground]) })),
    );
    expect(pairs.filter((pair) => !(pair.contrast >= 4.5))).toEqual([]);
  });
});
