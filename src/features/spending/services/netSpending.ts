import { Shape, number, optional, record } from '@common/shape';

const figures = record({ spent: optional(number), credit: optional(number, 0), netSpending: optional(number) });

/** A row of a sum, with what was spent, credited and is left of it. What the host leaves out follows from the rest, or the row fails. */
export function withNetSpending<T extends object>(row: Shape<T>) {
  return (value: unknown, at?: string) => {
    const read = row(value, at);
    const { spent, credit, netSpending = number(spent, `${at}.netSpending`) - credit } = figures(value, at);
    return { ...read, spent: spent ?? netSpending + credit, credit, netSpending };
  };
}
