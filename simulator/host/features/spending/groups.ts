import { accountsOf } from '../../accounts';
import { refusal } from '../../answer';
import { linkedAccountsOf } from '../../linkedAccounts';
import { Account, Member } from '../../members';
import { Query } from '../../method';

const GROUP_NAMES = ['Personal', 'Household', 'Cottage', 'Grandchildren'];

/** A member with several memberships has made a group of each. */
export function groupsOf({ memberships }: Member) {
  if (memberships.length < 2) return [];
  return memberships.map(({ accounts }, i) => ({
    groupId: i + 1,
    groupName: GROUP_NAMES[i],
    accountsIds: accounts.map(({ accountId }) => accountId),
  }));
}

/** The accounts that a query is about: one, those of a group, or all. */
export function accountsAsked(member: Member, { accountId, groupId = 'all' }: Query): readonly Account[] {
  const all = [...accountsOf(member), ...linkedAccountsOf(member)];
  if (!accountId && groupId === 'all') return all;
  const group = groupsOf(member).find((one) => one.groupId === Number(groupId));
  const ids = accountId ? [accountId] : (group?.accountsIds ?? []);
  const asked = all.filter((account) => ids.includes(account.accountId));
  if (!asked.length) throw refusal(404);
  return asked;
}
