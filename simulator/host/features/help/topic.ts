/** In each language the question, then the lines of its answer. One that begins with "- " is subordinate. */
export type Question = Readonly<Record<'en' | 'fr', readonly [title: string, ...answer: string[]]>>;

export interface Topic {
  readonly title: string;
  /** The pages that ask for it under another name than its title. */
  readonly pages?: readonly string[];
  readonly questions: readonly Question[];
}
