import { PickItems } from '@core/directives/pickList';
import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';

/** The groups as a list to pick from. A group that has no product at all has no heading either. */
export function productGroups(
  rateGroups: readonly RatesGroup[],
  isListed: (product: RatesProduct) => boolean = () => true,
): PickItems<RatesProduct> {
  const withProducts = rateGroups.filter(({ products }) => products.length > 0);
  return { groups: withProducts.map(({ name, products }) => ({ heading: name, items: products.filter(isListed) })) };
}
