import { optional, record, rows, shownText } from '@common/shape';
import { RatesProduct, ratesProductRecord } from './RatesProduct';

/** A group as the host sends it. */
export const ratesGroupRecord = record({
  id: shownText,
  /** The heading of its products. May hold markup. */
  name: shownText,
  /** Year, month and day. */
  effectiveDate: shownText,
  products: optional(rows(ratesProductRecord), []),
});
export type RatesGroupRecord = ReturnType<typeof ratesGroupRecord>;

export class RatesGroup {
  readonly id: string;
  readonly name: string;
  readonly effectiveDate: string;
  /** The caller's own: it may take products out. */
  products: RatesProduct[];

  constructor({ id, name, effectiveDate, products }: RatesGroupRecord) {
    this.id = id;
    this.name = name;
    this.effectiveDate = effectiveDate;
    this.products = products.map((product) => new RatesProduct(product));
  }
}
