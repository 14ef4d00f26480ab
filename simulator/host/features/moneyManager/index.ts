import { HostFeature } from '../../feature';
import { MemberKey } from '../../members';
import { scenario } from '../../scenario';
import { overlayPictures, overlayTexts } from './overlays';
import { spendingWheel } from './spendingWheel';

/** How far each member has come with the partner's money manager. */
const standing: Record<MemberKey, string> = {
  anna: 'OPTED_IN',
  bakery: 'DOES_NOT_EXIST',
  noah: 'PENDING_FIRST_TIME',
  maximilian: 'PENDING',
  olivia: 'OPTED_OUT',
  florist: 'DOES_NOT_EXIST',
};

const enrolment = scenario({
  label: 'Money manager',
  choices: {
    usual: 'as the member stands',
    OPTED_IN: 'in use',
    PENDING: 'being prepared',
    PENDING_FIRST_TIME: 'first time',
    DOES_NOT_EXIST: 'no profile',
    OPTED_OUT: 'turned off',
    GENERAL_ERROR: 'out of order',
  },
});

export const moneyManager: HostFeature = {
  methods: {
    memberData: {
      get: ({ member, bank }) => ({
        responseCode: enrolment.of(bank) === 'usual' ? standing[member.key] : enrolment.of(bank),
        pfmUserId: `pfm-${member.number}`,
        clientId: 'simulated',
        mdApiKey: 'simulated',
      }),
    },
    widgetURL: {
      add: ({ member, root }, { widgetType }) => ({
        url: `${root}/MoneyManager/${encodeURIComponent(String(widgetType))}/${member.number}`,
      }),
    },
  },
  texts: {
    MoneyManager: { files: ['moneyManager/data/moneymanager-properties'], own: overlayTexts },
  },
  pages: { '/MoneyManager/:widget/:member': { get: (c) => c.html(spendingWheel(c.var.visit)) } },
  pictures: overlayPictures,
  scenarios: { moneyManager: enrolment },
};
