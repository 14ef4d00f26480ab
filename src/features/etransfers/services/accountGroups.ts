import { byCharacterCode } from '@common/byCharacterCode';
import { escapeMarkup } from '@common/escapeMarkup';
import { shortMemberNumber } from '@common/memberNumber';
import { madeFrom } from '@common/shape';
import { PickGroup } from '@core/directives/pickList';
import { EtransfersAccount } from './EtransfersAccountListModel';

/** The accounts by membership, ordered by the numbers as the host writes them. A single membership needs no heading. */
export function accountGroups(accounts: readonly EtransfersAccount[], label: string): PickGroup<EtransfersAccount>[] {
  const groups: { memberNumber: string; items: EtransfersAccount[] }[] = [];
  for (const account of accounts.toSorted(byCharacterCode(({ membership }) => membership.memberNumber))) {
    const memberNumber = shortMemberNumber(account.membership.memberNumber);
    const last = groups.at(-1);
    if (last?.memberNumber === memberNumber) last.items.push(account);
    else groups.push({ memberNumber, items: [account] });
  }
  return madeFrom([accounts], groups).map(({ memberNumber, items }) =>
    groups.length > 1 ? { heading: `${label} ${escapeMarkup(memberNumber)}`, items } : { items },
  );
}
