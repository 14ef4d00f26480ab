import { currencyText } from '@common/money';

/** An amount with the code of its currency behind it, unless that is the Canadian dollar. */
export function amountText(amount: { readonly value?: number; readonly currency?: string } = {}): string {
  const { value, currency = 'CAD' } = amount;
  return currency === 'CAD' || value === undefined ? currencyText(value) : `${currencyText(value)} ${currency}`;
}
