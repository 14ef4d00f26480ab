import { accountsOf } from '../../accounts';
import { refusal } from '../../answer';
import { Account, Member } from '../../members';

export const canReceive = ({ loan, currency }: Account): boolean => !loan && currency === 'CAD';
export const canSend = ({ everyday }: Account): boolean => everyday;

/** Refuses an account that is not the member's, or not fit for the purpose. */
export function accountAmong(member: Member, accountId: unknown, isFit: (account: Account) => boolean): Account {
  const account = accountsOf(member).find((one) => one.accountId === accountId && isFit(one));
  if (!account) throw refusal(422);
  return account;
}
