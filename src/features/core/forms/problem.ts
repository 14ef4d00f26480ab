/** Something wrong with a form, or worth a warning. Engines, the host's refusals and `problems` all give these. */
export interface Problem {
  /** The control concerned, if there is one. */
  readonly field?: string;
  /** May be markup, so escape what a person typed. Without it the field is only marked. */
  readonly message?: string | null;
}

/** What the problems say, each sentence once. */
export function messagesOf(problems: readonly Problem[]): string[] {
  return [...new Set(problems.flatMap(({ message }) => message || []))];
}
