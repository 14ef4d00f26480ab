import { Account, Member } from './members';
import { inCents } from './money';

const USD_IN_CAD = 1.36;

export function accountsOf(member: Member): readonly Account[] {
  return member.memberships.flatMap(({ accounts }) => accounts);
}

/** What the member may take out of an account. */
export function available({ balance, onHold }: Account): number {
  return inCents(balance - onHold);
}

export function inCad({ balance, currency }: { balance: number; currency: string }): number {
  return currency === 'USD' ? inCents(balance * USD_IN_CAD) : balance;
}

/** The id under which the host's own pages know an account. */
export function productId(account: Account): string {
  return account.accountNumber;
}

/** The line at the foot of a cheque: transit, institution and account. */
export function micrOf({ accountNumber }: Account): string {
  return `00120809${accountNumber}`;
}
