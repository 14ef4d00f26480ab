import { plainText } from '@common/plainText';
import { lenient, number, optional, record, rows, shownText, text } from '@common/shape';

/** Label, value and hint are markup; the host has formatted the amounts. */
const rewardField = record({
  text: shownText,
  value: shownText,
  hint: lenient(text),
  order: lenient(number),
});
/** Its value is where it leads. */
const link = record({ text: shownText, value: text, order: lenient(number) });
export type RewardField = ReturnType<typeof rewardField>;

const caption = lenient(record({ text: lenient(text), value: lenient(text) }));

export const rewardPage = record({
  fields: optional(rows(rewardField), []),
  externals: lenient(rows(link)),
  header: caption,
  summary: caption,
  transfer: caption,
  disclaimer: caption,
});
export type RewardPage = ReturnType<typeof rewardPage>;

const AMOUNT = /^[^\d-]*?(\d{1,3}(?:[,\s]\d{3})+|\d+|(?=[.,]\d))(?:[.,](\d{1,2}))?\D*$/;

/** Lines of equal order keep the host's sequence, and those without one come last. */
export function inOrder(fields: readonly RewardField[] = []): RewardField[] {
  const placeOf = ({ order = Number.MAX_SAFE_INTEGER }: RewardField): number => order;
  return fields.slice().sort((a, b) => placeOf(a) - placeOf(b));
}

/** The dollars on the first line of that name, in whatever letter case: "$1,500.10", "1 500,10 $", "$.50". */
export function amountNamed(name: string, fields: readonly RewardField[]): number | undefined {
  const line = fields.find(({ text }) => text.toLowerCase() === name.toLowerCase());
  const [, dollars, cents = '0'] = AMOUNT.exec(plainText(line?.value ?? '')) ?? [];
  return dollars === undefined ? undefined : Number(`${dollars.replace(/\D/g, '')}.${cents}`);
}
