import { currencyText } from '@common/money';

/** An amount with the code of its currency behind it, unless that is the Canadian dollar. */
export function amountText({ value, currency }: { readonly value: number; readonly currency: string }): string {
  return currency === 'CAD' ? currencyText(value) : `${currencyText(value)} ${currency}`;
}
