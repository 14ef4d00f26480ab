import { withFrench } from '@common/spoken';
import { Choice } from '@core/forms/choice';

const words = withFrench({
  daily: 'par jour',
  weekly: 'par semaine',
  monthly: 'par mois',
  day: 'jour',
  week: 'semaine',
});

/** The host has no list of these, and knows them by their values. */
const FREQUENCY = {
  adverb: [
    { value: 'd', label: 'daily' },
    { value: 'w', label: 'weekly' },
    { value: 'm', label: 'monthly' },
  ],
  noun: [
    { value: '0', label: 'day' },
    { value: '1', label: 'week' },
  ],
} as const;

/** How a credit union's members say how often: "weekly", or "once every 2 week". */
export type FrequencyKind = keyof typeof FREQUENCY;

interface HowOften {
  readonly frequency?: number | '' | null;
  readonly frequencyType?: string;
}

export function frequencies(kind: FrequencyKind): Choice<string>[] {
  return FREQUENCY[kind].map(({ value, label }) => ({ value, label: words(label) }));
}

function labelOf(kind: FrequencyKind, frequencyType?: string): string {
  return frequencies(kind).find(({ value }) => value === frequencyType)?.label ?? '';
}

export function frequencyText(kind: FrequencyKind | undefined, { frequency, frequencyType }: HowOften): string {
  if (!kind) return '';
  const label = labelOf(kind, frequencyType);
  return kind === 'noun' ? `${frequency ?? ''} ${label}` : label;
}

/** A payment that does not recur has no frequency to be wrong. */
export function hasValidFrequency({ frequency, frequencyType }: HowOften): boolean {
  if (frequencyType === undefined || labelOf('adverb', frequencyType)) return true;
  const isCount = Number.isInteger(frequency) && Number(frequency) >= 1;
  return isCount && labelOf('noun', frequencyType) !== '';
}
