import { joined, lenient, number, optional, record, rows, shownText, text } from '@common/shape';

const account = record({
  accountId: text,
  description: shownText,
  listFormatted: lenient(text),
  balance: lenient(number),
  membership: optional(record({ memberNumber: shownText }), { memberNumber: '' }),
});
const memberships = rows(record({ accountList: optional(rows(account), []) }));

export type EtransfersAccount = ReturnType<typeof account>;

/** The accounts that may receive, or send, an e-Transfer. */
export class EtransfersAccountListModel {
  private readonly memberships: ReturnType<typeof memberships>;

  constructor(answer: unknown) {
    this.memberships = memberships(answer);
  }

  getAccounts(): EtransfersAccount[] {
    return joined(this.memberships.map(({ accountList }) => accountList)).map(named);
  }
}

/** The chosen account goes by its description, so it needs one. */
function named(given: EtransfersAccount): EtransfersAccount {
  return { ...given, description: given.description || (given.listFormatted ?? '') };
}
