import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';

/** The texts of the screen under construction, also for a widget within it. */
export function spendingTexts(): Properties {
  return resolved<Properties>('TextProperties');
}

/** The markup of a text whose "{0}" stands for a month or a name. */
export function filled(texts: Properties, key: string, markup: string): string {
  // A function, since "$&" in a name would have a meaning in a replacement text.
  return texts.getWithDefault(key, undefined, '').replace('{0}', () => markup);
}

export function bold(name: string): string {
  return `<b>${escapeMarkup(name)}</b>`;
}

/** No text store holds it, so it is English in every language. */
export const NO_SPENDING_DATA = 'no spending data occurred during this time period';
