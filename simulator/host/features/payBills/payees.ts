/*
 * Keeps each member's payees and answers requests to list, add and remove them. The list and its
 * id counter live in one record per member, which adding and removing change in place, so later
 * calls see the result. Bill payment looks payees up in the same record. Refusals are thrown
 * before anything is changed.
 */
import { refusal } from '../../answer';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { VENDORS } from './vendors';

export interface Payee {
  readonly id: number;
  readonly description: string;
  readonly vendorAccountNumber: string;
  readonly nickname: string | null;
  /** The numbers of the memberships that know the payee. */
  readonly memberNumbers: readonly number[];
}

/** The florist has no payees yet, and Noah no membership to have any. */
export const payeesOf = kept((member: Member): { list: Payee[]; lastId: number } => {
  // With a single membership, both slices below give that one, so it knows all three payees.
  const all = member.memberships.map(({ name }) => Number(name));
  const list = [
    { id: 1, description: 'City Hydro', vendorAccountNumber: '4410', nickname: 'Hydro', memberNumbers: all },
    {
      id: 2,
      description: 'Lakeside Telecom',
      vendorAccountNumber: '90021',
      nickname: null,
      memberNumbers: all.slice(0, 1),
    },
    {
      id: 3,
      description: 'City Property Tax',
      vendorAccountNumber: '77-104-2',
      nickname: 'House',
      memberNumbers: all.slice(-1),
    },
  ];
  // The counter starts at 3 even when the list starts empty, so the first payee added gets id 4 in
  // either case.
  return { list: all.length && member.key !== 'florist' ? list : [], lastId: list.length };
});

/** Those of one membership, or all of them. */
export function listPayees({ member }: Visit, { memberNumber }: Query) {
  // Without a member number all payees pass. The membership numbers serve the filter and are
  // stripped from the answer.
  return payeesOf(member)
    .list.filter(({ memberNumbers }) => !memberNumber || memberNumbers.includes(Number(memberNumber)))
    .map(({ memberNumbers, ...payee }) => payee);
}

export function addPayee({ member }: Visit, { vendorId, membership, vendorAccountNumber, nickname }: Query): void {
  const payees = payeesOf(member);
  const memberNumber = Number((membership as Query | undefined)?.['memberNumber']);
  // A missing or unreadable number becomes NaN, which equals nothing, so it is refused like a
  // membership of someone else.
  const isOwn = member.memberships.some(({ name }) => Number(name) === memberNumber);
  // The comparison is strict: the number 101 finds a vendor, the text '101' does not.
  const description = VENDORS.find((vendor) => vendor.vendorId === vendorId)?.description;
  if (!isOwn || !description || typeof vendorAccountNumber !== 'string' || !vendorAccountNumber) throw refusal(422);

  const isSame = (payee: Payee) =>
    payee.description === description && payee.vendorAccountNumber === vendorAccountNumber;
  // The check spans all the member's memberships: the same vendor and account number under a
  // second membership is refused as well.
  if (payees.list.some(isSame)) throw refusal(409);
  // The counter is raised before use and not lowered by a removal, so an id is not handed out
  // twice.
  payees.list.push({
    id: ++payees.lastId,
    description,
    vendorAccountNumber,
    nickname: typeof nickname === 'string' ? nickname : null,
    memberNumbers: [memberNumber],
  });
}

export function removePayee({ member }: Visit, { id }: Query): void {
  const { list } = payeesOf(member);
  const index = list.findIndex((payee) => payee.id === Number(id));
  if (index < 0) throw refusal(404);
  list.splice(index, 1);
}
