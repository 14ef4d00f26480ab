import { FormControl, ValidatorFn } from '@angular/forms';
import { Properties } from '@common/properties';
import { MessageKeys } from '@core/forms';
import shipped from '../data/Invoicing-Text.json';
import { LineEntry } from '../rules/sums';
import { Texts } from '../services/texts';

export const texts = new Texts(new Properties(shipped));

/** `taxes` gives the rate of each by its name. */
export function line(priceRate: number, quantityOrHours: number, taxes: Record<string, number> = {}): LineEntry {
  const businessTaxList = Object.entries(taxes).map(([name, amount], at) => ({ taxId: at + 1, name, amount }));
  return { description: 'Bread', priceRate, quantityOrHours, businessTaxList };
}

/** What a field says of a value, in the order shown. */
export function said(rules: readonly ValidatorFn[], keys: MessageKeys, value: unknown): string[] {
  const field = new FormControl(value, [...rules]);
  if (typeof keys === 'string') return field.valid ? [] : [texts.get(keys)];
  return Object.entries(keys).flatMap(([rule, key]) => (field.hasError(rule) ? texts.get(key) : []));
}
