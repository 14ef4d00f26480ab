/*
 * Answers the app's questions about the money manager: the member's standing and the address of a
 * widget.
 */
import { MemberKey } from './members';
import { Methods } from './method';

/** How far each member has come with the partner's money manager. */
const standing: Record<MemberKey, string> = {
  anna: 'OPTED_IN',
  bakery: 'DOES_NOT_EXIST',
  noah: 'PENDING_FIRST_TIME',
  maximilian: 'PENDING',
  olivia: 'OPTED_OUT',
};

export const moneyManagerMethods: Methods = {
  memberData: {
    get: ({ member }) => ({
      responseCode: standing[member.key],
      pfmUserId: `pfm-${member.number}`,
      clientId: 'simulated',
      mdApiKey: 'simulated',
    }),
  },
  widgetURL: {
    // Encoding keeps the widget type within one part of the path, so "a/b" becomes "a%2Fb" and the
    // page's route still matches.
    add: ({ member, root }, { widgetType }) => ({
      url: `${root}/MoneyManager/${encodeURIComponent(String(widgetType))}/${member.number}`,
    }),
  },
};
