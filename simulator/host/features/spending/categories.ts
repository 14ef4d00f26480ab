/*
 * Holds the fixed list of spending categories and the names members give them. Other modules go
 * through categoryWithId, which refuses unknown ids, and topCategoryOf, which folds a subcategory
 * into its parent. Renaming changes only what is shown: ids, types and parents stay the same for
 * everybody.
 */
import { refusal } from '../../answer';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Operation } from '../../method';
import { Visit } from '../../visit';

interface Category {
  readonly id: number;
  readonly name: readonly [english: string, french: string];
  /** 1 uncategorised, 2 income, 3 spending, 4 transfer, 5 deferred compensation */
  readonly type: number;
  readonly parent?: number;
}

const UNCATEGORIZED = 1;
const LONGEST_NAME = 28;

/**
 * Ids must be unique, as a lookup takes the first match. A parent must be a top category in this
 * list, because topCategoryOf climbs one step only.
 */
export const categories: readonly Category[] = [
  { id: UNCATEGORIZED, name: ['Uncategorized', 'Non catégorisé'], type: 1 },
  { id: 20, name: ['Income', 'Revenus'], type: 2 },
  { id: 30, name: ['Food', 'Alimentation'], type: 3 },
  { id: 31, name: ['Groceries', 'Épicerie'], type: 3, parent: 30 },
  { id: 32, name: ['Restaurants', 'Restaurants'], type: 3, parent: 30 },
  { id: 33, name: ['Home & Utilities', 'Maison et services'], type: 3 },
  { id: 34, name: ['Car', 'Voiture'], type: 3 },
  { id: 35, name: ['Child Care', 'Garde d’enfants'], type: 3 },
  { id: 36, name: ['Shopping', 'Magasinage'], type: 3 },
  { id: 37, name: ['Health', 'Santé'], type: 3 },
  { id: 38, name: ['Entertainment', 'Divertissement'], type: 3 },
  { id: 39, name: ['Repairs', 'Réparations'], type: 3, parent: 34 },
  { id: 40, name: ['Transfers', 'Virements'], type: 4 },
  { id: 41, name: ['Travel', 'Voyages'], type: 3 },
  { id: 42, name: ['Gifts', 'Cadeaux'], type: 3 },
  { id: 50, name: ['Retirement Contributions', 'Cotisations de retraite'], type: 5 },
];

/** The names that a member gave to categories. */
const renamed = kept<Member, Map<number, string>>(() => new Map());

export const pfmCategories: Record<string, Operation> = {
  get: (visit) =>
    categories.map(({ id, name, type, parent }) => ({
      categoryId: id,
      name: categoryName(visit, id),
      nameDefault: visit.say(...name),
      categoryTypeId: type,
      parentCategoryId: parent,
    })),
  update: ({ member }, { categoryId, name }) => {
    // Comes first, so an unknown category is a 404 before the name is looked at.
    const { id } = categoryWithId(categoryId);
    // The type is tested before trim, which only a text has. Trimming only detects a blank name;
    // the length counts the spaces at the ends, and they are stored too.
    const isName = typeof name === 'string' && name.trim() && name.length <= LONGEST_NAME;
    if (id === UNCATEGORIZED || !isName) throw refusal(400);
    renamed(member).set(id, name);
  },
};

export function categoryWithId(id: unknown): Category {
  // Ids may come as text, so "31" finds 31. A missing id becomes NaN, equals nothing and ends in
  // the 404.
  const found = categories.find((category) => category.id === Number(id));
  if (!found) throw refusal(404);
  return found;
}

export function categoryName({ member, say }: Visit, id: number): string {
  return renamed(member).get(id) ?? say(...categoryWithId(id).name);
}

/**
 * Repairs (39) give 34, and 34 gives itself.
 */
export function topCategoryOf(id: number): number {
  return categoryWithId(id).parent ?? id;
}
