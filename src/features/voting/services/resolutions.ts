import { QuestionDef } from './electionData';

export type Preference = 'Yes' | 'No';

export interface Resolution extends QuestionDef {
  readonly answer: Preference | null;
  /** In the wording for the app, where the host has one. */
  readonly title: string;
  readonly description: string;
}

/** The host knows no abstention: what is left open counts as a No. */
export function asCast(resolutions: readonly Resolution[]): Resolution[] {
  return resolutions.map((resolution) => ({ ...resolution, answer: resolution.answer ?? 'No' }));
}

/** The ballot's resolutions, each with the answer that it was given before, if any. */
export function resolutionsOf(questions: readonly QuestionDef[], earlier: readonly Resolution[]): Resolution[] {
  return questions.map((question) => ({
    ...question,
    answer: earlier.find(({ id }) => id === question.id)?.answer ?? null,
    title: question.questionTextMobileApp || question.questionText,
    description: question.questionDescriptionMobileApp || question.questionDescription,
  }));
}
