/** One entry of a select or of segments. */
export interface Choice<T> {
  readonly label: string;
  readonly value: T;
}
