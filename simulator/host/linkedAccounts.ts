/*
 * Makes up the accounts that a member holds outside the credit union; just one member has any, the
 * others get empty lists. `kept` builds them once for each member, so later calls see the same
 * objects and the purchase is booked a single time.
 */
import { book } from './activity';
import { kept } from './kept';
import { Account, Member } from './members';

export interface Institution {
  readonly name: string;
  readonly accounts: readonly Account[];
}

/** Accounts that the host only reads: credit cards of the credit union's partner, and what is held at other banks. */
export const linkedOf = kept((member: Member): { partners: Institution[]; others: Institution[] } => {
  if (member.key !== 'maximilian') return { partners: [], others: [] };
  const card = linked({ name: 'Cash Back Card', accountNumber: '4126', balance: 0, currency: 'CAD', everyday: false });
  // The card starts at 0 and this booking takes it to -250, so its activity accounts for its
  // balance.
  book(card, { amount: -250, lines: ['Card purchase', 'Coastal Ferries'], categoryId: 41 });
  const abroad = linked({
    name: 'US Checking',
    accountNumber: '7101',
    balance: 2380.4,
    currency: 'USD',
    everyday: true,
  });
  return {
    partners: [{ name: 'Card Services', accounts: [card] }],
    others: [{ name: 'Border Bank', accounts: [abroad] }],
  };
});

export function linkedAccountsOf(member: Member): readonly Account[] {
  const { partners, others } = linkedOf(member);
  return [...partners, ...others].flatMap(({ accounts }) => accounts);
}

function linked(given: Omit<Account, 'accountId' | 'onHold' | 'loan'>): Account {
  return { ...given, accountId: `linked-${given.accountNumber}`, onHold: 0, loan: false };
}
