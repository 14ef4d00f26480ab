/** What a form hands to an engine: a number, a text, or nothing while the field was never filled. */
export type InputValue = number | string | null | undefined;

/** An input with the marks that its engine leaves on it. A screen may hand it over already marked. */
export interface FieldRecord<V = InputValue> {
  value: V;
  hasError?: boolean;
  hasWarning?: boolean;
}

/** An entry of a list from which the member chooses. */
export interface CalculatorOption<V = number> {
  /** May hold markup. */
  label: string;
  value: V;
}

/** An error or a warning: without a message it only marks its field, without a field it marks none. */
export interface CalculatorMessage {
  field?: string;
  /** May hold markup. */
  message?: string;
}
