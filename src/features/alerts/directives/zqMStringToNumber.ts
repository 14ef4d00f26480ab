import { isAndroid } from '@common/platform';
import { NumberFormat, numberAsText, withPoint } from '@core/forms/numberFormats';
import { readAmount } from '../services/alertOutcome';

/** An alert's amount is held as the text typed. Only Android has a keypad with a minus, and shows 100.50 as 100.5. */
export const zqMStringToNumber: NumberFormat = {
  ...numberAsText,
  keyboard: () => (isAndroid() ? numberAsText.keyboard() : 'text'),
  read: withPoint,
  // What is no number stays as it is, so that the member sees what the form objects to.
  show: (value) => String(isAndroid() ? (readAmount(value) ?? value) : value),
};
