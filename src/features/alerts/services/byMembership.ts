export interface MembershipGroup<T> {
  readonly heading: string;
  readonly items: readonly T[];
}

/** One group for each membership, in the order in which they first occur. */
export function byMembership<T>(
  items: readonly T[],
  membershipOf: (item: T) => string | number,
  label: string,
): MembershipGroup<T>[] {
  return [...new Set(items.map(membershipOf))].map((membership) => ({
    heading: `${label} ${membership}`,
    items: items.filter((item) => membershipOf(item) === membership),
  }));
}
