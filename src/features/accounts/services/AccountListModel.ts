import { joined } from '@common/shape';
import { AccountModel } from './AccountModel';

interface Membership {
  /** The membership's number. */
  readonly name: string;
  readonly accounts: readonly AccountModel[];
}

/** The host's list of a member's accounts. */
interface MemberAccounts {
  readonly memberships?: readonly Partial<Membership>[];
  /** Further lists, such as the accounts held with partners. */
  readonly [list: string]: unknown;
}

export class AccountListModel {
  declare readonly memberships?: readonly Membership[];

  constructor(answer: MemberAccounts) {
    const { memberships, ...further } = answer;
    Object.assign(this, structuredClone(further), {
      memberships: memberships?.map(({ accounts = [], ...membership }) => ({
        ...structuredClone(membership),
        accounts: accounts.map((account) => new AccountModel(account)),
      })),
    });
  }

  getMemberships(): readonly Membership[] {
    return this.memberships ?? [];
  }

  /** The accounts of all memberships, in the host's order. */
  getAccounts(): AccountModel[] {
    return joined(this.getMemberships().map(({ accounts }) => accounts));
  }
}
