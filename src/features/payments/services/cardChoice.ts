import { boolean, lenient, list, optional, record, shownText, text } from '@common/shape';

export const card = record({
  cardHashCode: text,
  maskedCardPan: shownText,
  cardTspStatus: optional(text),
  /** The devices to which it is linked already. */
  deviceList: lenient(list(record({ deviceId: lenient(text), defaultCard: lenient(boolean) }))),
});
export type Card = ReturnType<typeof card>;

export function offeredCards(cards: readonly Card[]): Card[] {
  return cards.filter(({ cardTspStatus }) => cardTspStatus !== 'SUSPENDED');
}

/** The last card with which this device pays already, else the first of all. */
export function preselectedCard(offered: readonly Card[], thisDevice: string): Card | undefined {
  const paysHere = ({ deviceList = [] }: Card): boolean =>
    deviceList.some(({ deviceId, defaultCard }) => defaultCard && deviceId === thisDevice);
  return (thisDevice ? offered.findLast(paysHere) : undefined) ?? offered[0];
}
