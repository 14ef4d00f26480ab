import { groupByKey } from '@common/groupByKey';
import { id, list, nullable, number, optional, record, text } from '@common/shape';

// A chosen record goes back to the host whole, so these shapes leave what they read as it came.

const membership = record({ memberNumber: text, memberName: nullable(text) });
const account = record({ number: id, description: text, balance: number, currency: nullable(text) });

export const accountGroup = record({ membership, accountList: optional(list(account), []) });
export const payee = record({ id, description: text, vendorAccountNumber: text, nickname: nullable(text) });
export const category = record({ id, description: text });
export const vendor = record({ description: text, categoryId: nullable(id) });

export type Membership = ReturnType<typeof membership>;
export type BillPayAccount = ReturnType<typeof account>;
export type AccountGroup = ReturnType<typeof accountGroup>;
export type Payee = ReturnType<typeof payee>;
export type Category = ReturnType<typeof category>;
export type Vendor = ReturnType<typeof vendor>;

export interface NewPayee extends Vendor {
  readonly membership: Membership;
  readonly vendorAccountNumber: string;
  readonly nickname: string;
}

export function distinctMemberships(groups: readonly AccountGroup[]): Membership[] {
  return groupByKey(groups, (group) => group.membership.memberNumber).map(([, [first]]) => first.membership);
}

/** Several memberships may know one payee. */
export function distinctPayees(lists: readonly Payee[][]): Payee[] {
  return groupByKey(lists.flat(), (one) => one.id).map(([, [first]]) => first);
}
