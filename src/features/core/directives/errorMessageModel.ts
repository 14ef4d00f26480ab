/** What a message box says. */
export interface ErrorMessageModel {
  readonly title: string;
  readonly details?: readonly string[];
  /** The title is markup. */
  readonly isHTML?: boolean;
}
