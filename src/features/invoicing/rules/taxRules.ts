/*
 * Holds the rules for a tax that is typed in, the text keys for the ways it can fail, and the
 * display of a tax with its percentage.
 */
import { withSign } from '@common/money';
import { maxLength, pattern, required, rule } from '@core/forms';
import { FORMATS } from '@core/forms/numberFormats';
import { BusinessTax } from '../services/records';
import { strictlyBetween, textRule } from './fieldRules';

const ACCENTED = 'àáâäãåąčćęèéêëėįìíîïłńòóôöõøùúûüųūÿýżźñçčšžÀÁÂÄÃÅĄĆČĖĘÈÉÊËÌÍÎÏĮŁŃÒÓÔÖÕØÙÚÛÜŲŪŸÝŻŹÑßÇŒÆČŠŽ∂ð';
/**
 * A hyphen may stand inside a name but neither first, which the lookahead refuses, nor last, where
 * the final class lacks it; an empty name fails too.
 */
const NAME = new RegExp(`^(?!-)[A-Za-z0-9 ${ACCENTED}-]*[A-Za-z0-9 ${ACCENTED}]$`);
const SHORTEST_NAME = 2;
const LONGEST_NAME = 15;

export const TAX_RULES = {
  name: [
    pattern(NAME),
    maxLength(LONGEST_NAME),
    textRule('number', (name) => Number.isNaN(Number(name))),
    rule('minlength', (name: string) => name.length >= SHORTEST_NAME),
  ],
  /** Percent. */
  taxAmount: [strictlyBetween(0, 100), required],
};

export const TAX_MESSAGES = {
  name: {
    pattern: 'businessTaxTitleSpecial',
    maxlength: 'businessTaxTitleMax',
    number: 'businessTaxTitleNumber',
    minlength: 'businessTaxTitleMin',
  },
  taxAmount: { range: 'businessTaxPercentageInvalidNumber', required: 'businessTaxPercentageInvalid' },
};

/** "PST 7.5%", in French "PST 7,5 %" */
export function taxText({ name, amount }: Pick<BusinessTax, 'name' | 'amount'>): string {
  return `${name} ${withSign(FORMATS.tax.show(amount), '%')}`;
}
