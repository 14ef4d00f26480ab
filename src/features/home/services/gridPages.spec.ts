/*
 * Numbers the icons so that each expected page reads like the screen. Ten icons on pages of nine
 * give a second page whose unused rows stay as empty arrays, while eight in rows of six leave a
 * short row without padding.
 */
import { gridPages } from './gridPages';

it.each([
  { count: 0, rows: 3, columns: 3, pages: [] },
  {
    count: 9,
    rows: 3,
    columns: 3,
    pages: [
      [
        [1, 2, 3],
        [4, 5, 6],
        [7, 8, 9],
      ],
    ],
  },
  {
    count: 10,
    rows: 3,
    columns: 3,
    pages: [
      [
        [1, 2, 3],
        [4, 5, 6],
        [7, 8, 9],
      ],
      [[10], [], []],
    ],
  },
  {
    count: 8,
    rows: 2,
    columns: 6,
    pages: [
      [
        [1, 2, 3, 4, 5, 6],
        [7, 8],
      ],
    ],
  },
])('lays $count icons out in $rows rows of $columns', ({ count, rows, columns, pages }) => {
  const icons = Array.from({ length: count }, (_, i) => i + 1);
  expect(gridPages(icons, rows, columns)).toEqual(pages);
});
