/*
 * Describes the records of bill payment as readers, and derives the types from those same readers,
 * so that the two cannot drift apart. Records that go back to the host are wrapped in `returned`,
 * the counterpart of the `asItCame` that the service applies on sending; a category is only read.
 * Two functions then reduce lists to distinct records by key.
 */
import { returned } from '@common/asItCame';
import { groupByKey } from '@common/groupByKey';
import { anything, id, joined, lenient, number, optional, record, rows, shownText, text } from '@common/shape';

// A chosen record goes back to the host whole.
const membership = returned(record({ memberNumber: text, memberName: shownText }));
const account = returned(
  record({ number: text, description: shownText, balance: lenient(number), currency: anything }),
);

export const accountGroup = record({ membership, accountList: optional(rows(account), []) });
export const payee = returned(
  record({ id, description: shownText, vendorAccountNumber: shownText, nickname: lenient(text) }),
);
export const category = record({ id, description: text });
export const vendor = returned(record({ description: text, categoryId: lenient(id) }));

export type Membership = ReturnType<typeof membership>;
export type BillPayAccount = ReturnType<typeof account>;
export type AccountGroup = ReturnType<typeof accountGroup>;
export type Payee = ReturnType<typeof payee>;
export type Category = ReturnType<typeof category>;
export type Vendor = ReturnType<typeof vendor>;

/**
 * The chosen vendor together with what the member adds to it, so that `addPayee` can send
 * everything as one query.
 */
export interface NewPayee extends Vendor {
  readonly membership: Membership;
  readonly vendorAccountNumber: string;
  readonly nickname: string;
}

export function distinctMemberships(groups: readonly AccountGroup[]): Membership[] {
  // Of several groups with one member number, the first supplies the membership.
  return groupByKey(groups, (group) => group.membership.memberNumber).map(([, [first]]) => first.membership);
}

/** Several memberships may know one payee. */
export function distinctPayees(lists: readonly Payee[][]): Payee[] {
  // The order of the lists matters: where two of them hold the same id, the record of the earlier
  // list is kept.
  return groupByKey(joined(lists), (one) => one.id).map(([, [first]]) => first);
}
