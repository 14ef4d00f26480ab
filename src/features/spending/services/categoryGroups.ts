/*
 * Turns the host's flat list of categories into groups by type, each sorted so that children
 * follow their parent. Repeated ids are dropped first, then each category becomes an entry that
 * takes its display name and sort key from its parent's entry. Groups left without entries are
 * removed at the end.
 */
import { madeFrom } from '@common/shape';
import { withColon } from '@common/spoken';
import { CATEGORY_TYPE, SpendingCategory } from './CategoryService';

export interface CategoryEntry {
  readonly id: number;
  readonly name: string;
  /** "Car: Repairs" for a subcategory. */
  readonly displayName: string;
  readonly nameDefault: string;
  /** Puts a subcategory right after its parent. */
  readonly nameForSort: string;
  readonly parentId?: number;
}

export interface CategoryGroup {
  readonly typeId: number;
  readonly entries: readonly CategoryEntry[];
}

const { spending, income, transfer, deferredCompensation, uncategorised } = CATEGORY_TYPE;
/**
 * A category whose type is not in this list appears in no group.
 */
const TYPES_IN_ORDER = [spending, income, transfer, deferredCompensation, uncategorised];

/** The categories as they are offered for choice: by type, and within it by name. */
export function categoryGroups(categories: readonly SpendingCategory[]): CategoryGroup[] {
  // Of several categories with the same id, the first one stays.
  const distinct = categories.filter((category) => withId(categories, category.categoryId) === category);
  // Parents are looked up among all types, so a child is listed under its own type even if its
  // parent has another.
  const entriesOf = (typeId: number): CategoryEntry[] =>
    distinct
      .filter(({ categoryTypeId }) => categoryTypeId === typeId)
      .map((category) => entryOf(category, distinct))
      .sort(byNameForSort);
  const groups = TYPES_IN_ORDER.map((typeId) => ({ typeId, entries: entriesOf(typeId) }));
  return madeFrom([categories], groups).filter(({ entries }) => entries.length);
}

function entryOf(category: SpendingCategory, categories: readonly SpendingCategory[]): CategoryEntry {
  const { categoryId: id, name, nameDefault, parentCategoryId } = category;
  // Nothing can be its own ancestor, whatever the host says.
  const others = categories.filter((other) => other !== category);
  // Each step up searches a list that is shorter by one, so the recursion ends even if two
  // categories name each other as parent.
  const parentCategory = parentCategoryId > 0 ? withId(others, parentCategoryId) : undefined;
  // The id keeps namesakes apart, so that the children of one "Fun" do not mix with those of
  // another.
  if (!parentCategory) return { id, name, nameDefault, displayName: name, nameForSort: `${name}${id}` };

  const parent = entryOf(parentCategory, others);
  const displayName = `${withColon(parent.displayName)} ${name}`;
  return { id, name, nameDefault, displayName, nameForSort: parent.nameForSort + name, parentId: parent.id };
}

function withId(categories: readonly SpendingCategory[], id: number): SpendingCategory | undefined {
  return categories.find(({ categoryId }) => categoryId === id);
}

function byNameForSort(a: CategoryEntry, b: CategoryEntry): number {
  // This sensitivity ignores case but tells accented letters from plain ones.
  return a.nameForSort.localeCompare(b.nameForSort, 'en', { sensitivity: 'accent' });
}
