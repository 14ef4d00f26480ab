/** Lays items out in pages of exactly as many rows; the last rows may hold fewer items, or none. */
export function gridPages<T>(items: readonly T[], rows: number, columns: number): T[][][] {
  const onPage = rows * columns;
  const rowFrom = (first: number) => items.slice(first, first + columns);
  const pageFrom = (first: number) => Array.from({ length: rows }, (_, row) => rowFrom(first + row * columns));
  return Array.from({ length: Math.ceil(items.length / onPage) }, (_, page) => pageFrom(page * onPage));
}
