import { kept } from '../../kept';
import { Member } from '../../members';

/** What the member has answered about accounts at other institutions. Nobody has yet. */
export const consentOf = kept<Member, { acceptanceCode?: 'Y' | 'N' }>(() => ({}));
