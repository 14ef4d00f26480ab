import { Properties } from './properties';

/** A text whose "{0}" the screen fills itself. Where the result is shown as markup, escape what a person typed. */
export function filledText(texts: Properties, key: string, value: string | number): string {
  // A function, since "$&" in a name would have a meaning in a replacement text.
  return texts.getText(key).replace('{0}', () => String(value));
}
