import { Properties } from '@common/properties';

/** The host's texts replace the shipped ones whole, so any key may be missing. It then reads as empty. */
export function textOf(texts: Properties | undefined, key: string): string {
  return texts?.getWithDefault(key, undefined, '') ?? '';
}

/** A text whose "{0}" the screen fills itself. */
export function filledText(texts: Properties, key: string, value: string | number): string {
  return textOf(texts, key).replace('{0}', () => String(value));
}
