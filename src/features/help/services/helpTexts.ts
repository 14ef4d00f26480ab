import { plainText } from '@common/plainText';
import { HelpEntry } from './serviceHelp';

export interface AnswerLine {
  /** Markup. */
  readonly answer: string;
  readonly submenu: boolean;
}

/** The first word in italics is a trade mark, which has a style of its own. */
export function styledTitle(title: string): string {
  return title.replace('<i>', '<span class="interac-italic">').replace('</i>', '</span>');
}

/** The entries whose words hold the text. Markup neither matches nor stands between two words. */
export function matching(entries: readonly HelpEntry[], searchText: string): HelpEntry[] {
  const wanted = searchText.toLowerCase();
  const holdsIt = (markup: string) => plainText(markup).toLowerCase().includes(wanted);
  return entries.filter(({ title, topic, detail }) => title && [title, topic, ...Object.values(detail)].some(holdsIt));
}

export function answerLines({ title, detail }: Omit<HelpEntry, 'topic'>, apiBase: string): AnswerLine[] {
  const lines = Object.entries(detail).map(([key, answer]) => ({ answer, submenu: key.includes('SubItem') }));
  // The answer on the credit union's services ends with how to find a branch, and such a host has none. The word serves both languages.
  const endsWithMissingBranches = apiBase.includes('brand') && title.includes('services', 1);
  return endsWithMissingBranches ? lines.slice(0, -1) : lines;
}
