import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';

/** The feed's ids are unique within a group only, but a conversion finds its currencies among all of them. */
export function withUniqueIds(groups: RatesGroup[]): RatesGroup[] {
  groups.forEach((group, i) => {
    group.products = group.products.map((product) => new RatesProduct({ ...product, id: `${i} ${product.id}` }));
  });
  return groups;
}
