import { rateText } from './moneyText';
import { boolean, lenient, number, record, shownText, text } from '@common/shape';

/** What the calculators read of a product that the host sends. A figure that cannot be read counts as one that it does not have. */
export const ratesProductRecord = record({
  id: text,
  name: shownText,
  code: lenient(text),
  fixedRate: lenient(number),
  variableRate: lenient(number),
  buyRate: lenient(number),
  sellRate: lenient(number),
  term: lenient(number),
  includeInCalculators: lenient(boolean),
});

/** A product as the host sends it. */
export type RatesProductRecord = Omit<RatesProduct, 'label' | 'buy' | 'sell' | 'rate' | 'rateType' | 'value'>;

/** A mortgage product with its rate, or a currency with its prices. What the host sends as 0 it does not have. */
export class RatesProduct {
  readonly id!: string;
  readonly name!: string;
  /** Three letters, of a currency. */
  readonly code?: string;
  /** Percent a year. */
  readonly fixedRate?: number;
  readonly variableRate?: number;
  /** What the member pays for one unit of the currency, in Canadian dollars. */
  readonly buyRate?: number;
  /** What the member gets for one unit of the currency, in Canadian dollars. */
  readonly sellRate?: number;
  /** Months. */
  readonly term?: number;
  readonly includeInCalculators?: boolean;
  readonly getEffectiveDate?: string;
  readonly noRate?: unknown;
  readonly foreignExchangeRate?: boolean;

  /** The name, with the rate before it where there is one. May hold markup. */
  readonly label: string;
  readonly buy?: number;
  readonly sell?: number;
  /** The fixed rate, or else the variable one. */
  readonly rate?: number;
  readonly rateType?: 'fixed' | 'variable';
  /** The rate: a product without one counts as not chosen. */
  readonly value?: number;

  constructor(record: RatesProductRecord) {
    Object.assign(this, structuredClone(record));
    this.buy = record.buyRate;
    this.sell = record.sellRate;
    this.label = record.name;

    const rate = record.fixedRate || record.variableRate;
    if (!rate) return;
    this.rate = this.value = rate;
    this.rateType = record.fixedRate ? 'fixed' : 'variable';
    this.label = `${rateText(rate)} - ${record.name}`;
  }
}
