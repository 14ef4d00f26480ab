import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';

/** The texts of the screen under construction, also for a widget within it. */
export function spendingTexts(): Properties {
  return resolved<Properties>('TextProperties');
}

export function bold(name: string): string {
  return `<b>${escapeMarkup(name)}</b>`;
}

/** No text store holds it, so it is English in every language. */
export const NO_SPENDING_DATA = 'no spending data occurred during this time period';
