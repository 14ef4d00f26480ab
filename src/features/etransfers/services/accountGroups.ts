import { byCharacterCode } from '@common/byCharacterCode';
import { escapeMarkup } from '@common/escapeMarkup';
import { shortMemberNumber } from '@common/memberNumber';
import { sectionsOf } from '@common/sections';
import { madeFrom } from '@common/shape';
import { PickGroup } from '@core/directives/pickList';
import { EtransfersAccount } from './EtransfersAccountListModel';

/** The accounts by membership, ordered by the numbers as the host writes them. A single membership needs no heading. */
export function accountGroups(accounts: readonly EtransfersAccount[], label: string): PickGroup<EtransfersAccount>[] {
  const sorted = accounts.toSorted(byCharacterCode(({ membership }) => membership.memberNumber));
  const groups = sectionsOf(sorted, ({ membership }) => shortMemberNumber(membership.memberNumber));
  return madeFrom([accounts], groups).map(({ heading, items }) =>
    groups.length > 1 ? { heading: `${label} ${escapeMarkup(heading)}`, items } : { items },
  );
}
