import { maxLength, required, rule, when } from '@core/forms';
import { NumberFormat, displayMark, leadingNumber } from '@core/forms/numberFormats';
import { Texts } from '../services/texts';
import { firstOf, strictlyBetween } from './fieldRules';

/** The beginning of a negative quantity: not yet a number, and not yet a mistake. */
const MINUS = '-';

/** It is written in the display language, with its thousands grouped or not. */
export const quantityFormat: NumberFormat = {
  ...leadingNumber,
  read: (text) => (text === MINUS ? MINUS : leadingNumber.read(asNumeral(text))),
};

function asNumeral(text: string): string {
  const groups = displayMark() === ',' ? /(\d)\s(?=\d{3}\b)/g : /(\d),(?=\d{3}\b)/g;
  return text.replace(groups, '$1').replace(displayMark(), '.');
}

export const LINE_ITEM_MESSAGES = {
  description: { required: 'addLineItemRequiredDescriptionErr', maxlength: 'addLineItemMaxDescriptionErr' },
  priceRate: 'addLineItemPriceRateErr',
  quantityOrHours: { required: 'addLineItemRequiredQuantityErr', range: 'addLineItemQuantityErr' },
};

export function lineItemRules(texts: Texts) {
  const rateLimit = texts.getNumber('addLineItemMaxPriceRate');
  const quantityRange = strictlyBetween(
    texts.getNumber('addLineItemMinQuantity'),
    texts.getNumber('addLineItemMaxQuantity'),
  );
  return {
    description: firstOf(required, maxLength(texts.getNumber('maxMemoLength'))),
    priceRate: [rule('range', (rate: unknown) => typeof rate === 'number' && rate >= 0 && rate < rateLimit)],
    quantityOrHours: [
      rule('unfinished', (quantity: unknown) => quantity !== MINUS),
      when(({ value }) => value !== MINUS, required, quantityRange),
    ],
  };
}
