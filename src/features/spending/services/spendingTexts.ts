import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { withFrench } from '@common/spoken';
import { resolved } from '@navigation/resolved';

/** The texts of the screen under construction, also for a widget within it. */
export function spendingTexts(): Properties {
  return resolved<Properties>('TextProperties');
}

export function bold(name: string): string {
  return `<b>${escapeMarkup(name)}</b>`;
}

const NO_SPENDING_DATA = 'no spending data occurred during this time period';
const words = withFrench({ [NO_SPENDING_DATA]: 'aucune dépense pendant cette période' });

export function noSpendingData(): string {
  return words(NO_SPENDING_DATA);
}
