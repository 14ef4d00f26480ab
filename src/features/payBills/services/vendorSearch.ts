/*
 * Narrows a list of vendors by name or by category, and sorts what is left. `searchTerm` trims and
 * bounds the text for `vendorsNamed`, which does not check it again. The given lists keep their
 * order, since `filter` makes the new array that `sort` rearranges.
 */
import { byCharacterCode } from '@common/byCharacterCode';
import { Category, Vendor } from './billRecords';

const SHORTEST_TERM = 3;
const LONGEST_TERM = 40;

/** Nothing when the text is too short or too long to search by. */
export function searchTerm(typed: string): string | undefined {
  const term = typed.trim();
  return term.length >= SHORTEST_TERM && term.length <= LONGEST_TERM ? term : undefined;
}

export function vendorsNamed(vendors: readonly Vendor[], term: string): Vendor[] {
  const nameOf = ({ description }: Vendor): string => description.toLowerCase();
  return vendors.filter((vendor) => nameOf(vendor).includes(term.toLowerCase())).sort(byCharacterCode(nameOf));
}

export function vendorsOf(vendors: readonly Vendor[], { id }: Category): Vendor[] {
  // Ids may be numbers or texts, so both are compared as text: a vendor of category "1" belongs to
  // category 1.
  const ofCategory = vendors.filter(({ categoryId }) => String(categoryId) === String(id));
  return ofCategory.sort(byCharacterCode(({ description }) => description));
}
