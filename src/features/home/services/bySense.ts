/** For a signal of what the host sends: news that says the same again changes nothing on view. */
export const bySense = { equal: (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other) };
