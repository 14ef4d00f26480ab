import { maxLength, required, rule, when } from '@core/forms';
import { Texts } from '../services/texts';
import { firstOf, strictlyBetween } from './fieldRules';

/** The beginning of a negative quantity: not yet a number, and not yet a mistake. */
const MINUS = '-';

/** A text that is no number is there, and out of range. */
const filledIn = rule('required', (quantity: unknown) => quantity !== null && quantity !== '');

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
      when(({ value }) => value !== MINUS, filledIn, quantityRange),
    ],
  };
}
