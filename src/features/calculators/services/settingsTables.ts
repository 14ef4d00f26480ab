/*
 * Reads the calculators' lists and tables out of settings texts and gives them a type. Each
 * exported reader ties one key to a shipped JSON file and a shape, and does its work only when it
 * is called with the settings. Nothing is kept between calls, so every call parses again.
 */
import { Properties } from '@common/properties';
import { Shape, list, number, record, text } from '@common/shape';
import cmhc from '../data/cmhc-rates-control.json';
import loan from '../data/loan-control.json';
import mortgage from '../data/mortgage-control.json';
import resp from '../data/resp-control.json';
import rrif from '../data/rrif-control.json';
import { jsonParseEscapedString } from './CalculatorDataService';

/** A list or table that the settings hold as a text. Where the host's cannot be read, the shipped one stands in. */
function table<Key extends string, T>(shipped: Record<NoInfer<Key>, string>, key: Key, shape: Shape<T>) {
  return (settings: Properties): T => {
    // The shape is applied inside the `try` too, so a text that parses but makes its shape throw
    // also leads to the shipped table.
    try {
      return shape(jsonParseEscapedString(settings.get(key)));
    } catch {
      // An error here is not caught and reaches the caller.
      return shape(jsonParseEscapedString(shipped[key]));
    }
  };
}

const term = record({ term: number, type: text });
const tier = record({ min: number, max: number, rate: number });
const grant = record({ rate: number, maxGrant: number });
const grants = record({
  CesgGrantLimit: number,
  contributionRange: list(record({ income: number, rate: list(grant) })),
});

/**
 * `NoInfer` lets the key argument alone decide `Key`, so a key that the JSON file lacks does not
 * compile.
 */
export const amortizationYearsOf = table(mortgage, 'amortization.Setting', list(number));
export const mortgageTermsOf = table(mortgage, 'mortgageTerm.Setting', list(term));
export const insuranceTiersOf = table(cmhc, 'cmhcRates', list(tier));
export const loanYearsOf = table(loan, 'loanTermArray.Setting', list(number));
export const minimumFactorsOf = table(rrif, 'rrifMinPayment.Setting', list(number));
export const grantTableOf = table(resp, 'incomeContributionRange.Setting', grants);
