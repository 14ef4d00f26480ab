/** Lays items out in pages of exactly as many rows; the last rows may hold fewer items, or none. */
export function gridPages<T>(items: readonly T[], rows: number, columns: number): T[][][] {
  const onPage = rows * columns;
  return Array.from({ length: Math.ceil(items.length / onPage) }, (_, page) =>
    Array.from({ length: rows }, (_, row) => {
      const first = page * onPage + row * columns;
      return items.slice(first, first + columns);
    }),
  );
}
