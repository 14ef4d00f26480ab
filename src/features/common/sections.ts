/**
 * Groups items in one pass, comparing each heading only with that of the last section: headings A,
 * B, A give three sections, so sort first.
 */
export interface Section<T> {
  readonly heading: string;
  readonly items: T[];
}

/** Neighbours with the same heading share it. */
export function sectionsOf<T>(sorted: readonly T[], headingOf: (item: T) => string): Section<T>[] {
  const sections: Section<T>[] = [];
  for (const item of sorted) {
    const heading = headingOf(item);
    const last = sections.at(-1);
    if (last?.heading === heading) last.items.push(item);
    else sections.push({ heading, items: [item] });
  }
  return sections;
}
