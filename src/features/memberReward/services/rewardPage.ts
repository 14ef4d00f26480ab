import { Shape, list, number, optional, record, text } from '@common/shape';

/** Label, value and hint are markup; the host has formatted the amounts. */
const rewardField = record({
  text: optional(text, ''),
  value: optional(text, ''),
  hint: optional(text),
  order: optional(number, Number.MAX_SAFE_INTEGER),
});
export type RewardField = ReturnType<typeof rewardField>;

const lines = optional(list(rewardField), []);
const caption: Shape<{ text?: string; value?: string } | undefined> = optional(
  record({ text: optional(text), value: optional(text) }),
);

export const rewardPage = record({
  fields: lines,
  externals: lines,
  header: caption,
  summary: caption,
  transfer: caption,
  disclaimer: caption,
});
export type RewardPage = ReturnType<typeof rewardPage>;

/** Lines of equal order keep the host's sequence. */
export function inOrder(fields: readonly RewardField[] = []): RewardField[] {
  return [...fields].sort((a, b) => a.order - b.order);
}

/** The dollars on the first line of that name, in whatever letter case. */
export function amountNamed(name: string, fields: readonly RewardField[]): number | undefined {
  const line = fields.find(({ text }) => text.toLowerCase() === name.toLowerCase());
  const amount = parseFloat(line?.value.replace(/[$,]/g, '') ?? '');
  return Number.isNaN(amount) ? undefined : amount;
}
