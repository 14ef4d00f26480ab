/** For sorting by a text as it is spelled, in no language's order: "B" comes before "a", and "12" before "9". */
export function byCharacterCode<T>(textOf: (item: T) => string): (one: T, other: T) => number {
  return (one, other) => Number(textOf(one) > textOf(other)) - Number(textOf(one) < textOf(other));
}

export const byName = byCharacterCode(({ name }: { readonly name: string }) => name);
