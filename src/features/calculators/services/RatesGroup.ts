import { RatesProduct, RatesProductRecord } from './RatesProduct';

/** A group as the host sends it. */
export interface RatesGroupRecord {
  id: string;
  /** The heading of its products. May hold markup. */
  name: string;
  /** Year, month and day. */
  effectiveDate: string;
  products: RatesProductRecord[];
}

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
