import { AccountModel } from './AccountModel';

interface Membership<A> {
  /** The membership's number. */
  readonly name: string;
  readonly accounts: A;
}

/** The host's list of a member's accounts. */
export interface MemberAccounts {
  readonly memberships?: readonly Membership<readonly AccountModel[] | null | undefined>[];
  /** Further lists, such as the accounts held with partners. */
  readonly [list: string]: unknown;
}

export class AccountListModel {
  declare readonly memberships?: readonly Membership<readonly AccountModel[]>[];

  constructor(answer: MemberAccounts) {
    const { memberships, ...further } = structuredClone(answer);
    Object.assign(this, further, {
      memberships: memberships?.map((membership) => ({
        ...membership,
        accounts: (membership.accounts ?? []).map((account) => new AccountModel(account)),
      })),
    });
  }

  getMemberships(): readonly Membership<readonly AccountModel[]>[] {
    return this.memberships ?? [];
  }

  /** The accounts of all memberships, in the host's order. */
  getAccounts(): AccountModel[] {
    return this.getMemberships().flatMap(({ accounts }) => accounts);
  }
}
