/*
 * Checks the order, the display names and the omissions of categoryGroups. Each case lists
 * categories as the host might send them and expects one list of "id name" texts for each group.
 */
import { categoryGroups } from './categoryGroups';

type Given = [categoryId: number, name: string, categoryTypeId?: number, parentCategoryId?: number];

it.each<[string, Given[], string[][]]>([
  [
    'orders the types, and leaves out unknown and empty ones',
    [
      [1, 'None', 1],
      [2, 'Pay', 2],
      [3, 'Odd', 9],
      [4, 'Food'],
    ],
    [['4 Food'], ['2 Pay'], ['1 None']],
  ],
  [
    'puts a child after its parent, wherever the host lists it, and ignores case',
    [
      [9, 'Repairs', 3, 5],
      [6, 'Cars'],
      [5, 'car'],
      [7, 'Bike'],
    ],
    [['7 Bike', '5 car', '9 car: Repairs', '6 Cars']],
  ],
  [
    'sorts namesakes by their ids as text',
    [
      [9, 'Fun'],
      [10, 'Fun'],
      [9, 'Again'],
    ],
    [['10 Fun', '9 Fun']],
  ],
  [
    'takes a child without a parent for a top category',
    [
      [9, 'Lost', 3, 5],
      [8, 'Own', 3, 8],
    ],
    [['9 Lost', '8 Own']],
  ],
])('%s', (_, given, expected) => {
  // A category given without a type is of type 3 and has no parent. The car with id 5 sorts as
  // "car5" and its child as "car5Repairs", both ahead of "Cars6", because digits sort before
  // letters.
  const categories = given.map(([categoryId, name, categoryTypeId = 3, parentCategoryId = 0]) => {
    return { categoryId, name, nameDefault: name, categoryTypeId, parentCategoryId };
  });
  const groups = categoryGroups(categories);
  expect(groups.map(({ entries }) => entries.map(({ id, displayName }) => `${id} ${displayName}`))).toEqual(expected);
});
