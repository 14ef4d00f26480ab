import { currencyText } from '@common/money';
import { Texts } from '../services/texts';

/** The key of what to say of an entry that is no number, or above its limit. */
export function discountProblem(entry: number | null, percentage: boolean, texts: Texts): string | undefined {
  if (Number.isNaN(entry)) return 'validationMsgInvalidCharacters';
  const most = texts.getNumber(percentage ? 'maxPercentageDiscount' : 'maxAmountDiscount');
  if (Number(entry) <= most) return undefined;
  return percentage ? 'discountPercentageError' : 'discountAmountError';
}

/** What is taken off stands in parentheses. */
export function discountText(discountTotal: number): string {
  return discountTotal > 0 ? `(${currencyText(discountTotal)})` : currencyText(discountTotal);
}
