import { Member, MemberKey } from '../../members';

export interface Holder {
  readonly id: string;
  readonly name: string;
  readonly lastDigits: string;
  /** Who signs in as this holder. */
  readonly member?: MemberKey;
  readonly isInactive?: boolean;
  /** How many transactions are pending, and how many are posted in each period. */
  readonly pending: number;
  readonly posted: number;
}

export interface CreditCard {
  readonly accountId: string;
  readonly name: string;
  readonly creditLimit: number;
  readonly hasRewards: boolean;
  /** How many statements there have been. */
  readonly statements: number;
  /** The first is the primary card holder. */
  readonly holders: readonly Holder[];
}

const CREDIT_CARDS: readonly CreditCard[] = [
  {
    accountId: 'credit-1001',
    name: 'Travel Rewards Card',
    creditLimit: 12000,
    hasRewards: true,
    statements: 6,
    holders: [
      { id: '101', name: 'Anna Lindqvist', lastDigits: '4021', member: 'anna', pending: 3, posted: 12 },
      { id: '102', name: 'Maximilian Lindqvist', lastDigits: '4039', member: 'maximilian', pending: 1, posted: 4 },
      { id: '103', name: 'Jonas Lindqvist', lastDigits: '4047', pending: 0, posted: 0 },
      { id: '104', name: 'Greta Lindqvist', lastDigits: '4054', isInactive: true, pending: 0, posted: 0 },
    ],
  },
  {
    accountId: 'credit-1005',
    name: 'Classic Card',
    creditLimit: 1500,
    hasRewards: false,
    statements: 0,
    holders: [{ id: '501', name: 'Olivia Tremblay', lastDigits: '7712', member: 'olivia', pending: 0, posted: 0 }],
  },
];

/** The accounts on which the member holds a card. */
export function creditCardsOf({ key }: Member): { card: CreditCard; holder: Holder }[] {
  return CREDIT_CARDS.flatMap((card) =>
    card.holders.filter(({ member }) => member === key).map((holder) => ({ card, holder })),
  );
}

export function isPrimary(card: CreditCard, holder: Holder): boolean {
  return card.holders[0] === holder;
}

export function cardNumberOf({ lastDigits }: Holder): string {
  return `9120 **** **** ${lastDigits}`;
}
