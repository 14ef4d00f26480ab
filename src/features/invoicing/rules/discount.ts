import { currencyText } from '@common/money';
import { NumberFormat, amount, displayMark, leadingNumber } from '@core/forms/numberFormats';
import { InvoiceDiscount } from '../services/requests';
import { Texts } from '../services/texts';

/** It takes any number of decimals: they are rounded when the field is left. */
export const discountFormat: NumberFormat = {
  keyboard: amount.keyboard,
  clean: (typed) => typed.replace(displayMark() === ',' ? /[^\d.,-]/g : /[^\d.-]/g, ''),
  read: (text) => leadingNumber.read(text.replace(',', '.')),
  show: leadingNumber.show,
};

/** The key of what to say of a discount above its limit. */
export function discountProblem({ amount, percentage }: InvoiceDiscount, texts: Texts): string | undefined {
  if (percentage) return amount > texts.getNumber('maxPercentageDiscount') ? 'discountPercentageError' : undefined;
  return amount > texts.getNumber('maxAmountDiscount') ? 'discountAmountError' : undefined;
}

export function discountText(discountTotal: number, inParentheses: boolean): string {
  return inParentheses ? `(${currencyText(discountTotal)})` : currencyText(discountTotal);
}
