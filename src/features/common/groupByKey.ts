import { madeFrom } from './shape';

/**
 * The items in groups, each in the order given. Keys that are whole numbers come first, rising, and the others as they
 * were met: that is the order in which an object holds its keys.
 */
export function groupByKey<T>(items: readonly T[], keyOf: (item: T) => string | number): [key: string, items: T[]][] {
  const groups = Object.create(null) as Record<string, T[]>;
  for (const item of items) (groups[keyOf(item)] ??= []).push(item);
  return madeFrom([items], Object.entries(groups));
}
