import { list, number, optional, record, text } from '@common/shape';

const account = record({
  accountId: text,
  description: text,
  listFormatted: optional(text),
  balance: number,
  membership: record({ memberNumber: text }),
});
const memberships = list(record({ accountList: optional(list(account), []) }));

export type EtransfersAccount = ReturnType<typeof account>;

/** The accounts that may receive, or send, an e-Transfer. */
export class EtransfersAccountListModel {
  private readonly memberships: ReturnType<typeof memberships>;

  constructor(answer: unknown) {
    this.memberships = memberships(answer);
  }

  getAccounts(): EtransfersAccount[] {
    return this.memberships.flatMap(({ accountList }) => accountList);
  }
}
