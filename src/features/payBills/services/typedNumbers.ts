import { NumberFormat, numberAsText, withPoint } from '@core/forms/numberFormats';

/** Held as text with a point. */
export const billAmount: NumberFormat = {
  ...numberAsText,
  keyboard: () => 'decimal',
  // The confirmation shows cents, and what it shows is what is paid.
  clean: (typed) => typed.replace(/(\.\d\d)\d+$/, '$1'),
  read: withPoint,
};

/** Any number, and nothing for a text that only begins with one. */
export const frequencyCount: NumberFormat = {
  ...numberAsText,
  keyboard: () => 'numeric',
  read: (typed) => (/^-?\d+(\.\d+)?$/.test(typed.trim()) ? Number(typed) : null),
};
