import { speaksFrench } from '@common/spoken';
import { NumberFormat, numberAsText } from '@core/forms/numberFormats';

/** Held as text with a point. A French keypad has a comma in its place, but "1,000" must never be read as one dollar. */
export const billAmount: NumberFormat = {
  ...numberAsText,
  keyboard: () => 'decimal',
  read: (typed) => (speaksFrench() ? typed.replace(/,(\d{0,2})$/, '.$1') : typed),
};

/** Any number, and nothing for a text that only begins with one. */
export const frequencyCount: NumberFormat = {
  ...numberAsText,
  keyboard: () => 'numeric',
  read: (typed) => (/^-?\d+(\.\d+)?$/.test(typed.trim()) ? Number(typed) : null),
};
