import { HostFeature } from '../../feature';
import { MemberKey } from '../../members';
import { poster } from '../../pictures';
import { scenario } from '../../scenario';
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

const OVERLAYS = '/DynamicContent/SharedContent/Images/MarlowPFM';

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
    MoneyManager: { files: ['moneyManager/data/moneymanager-properties'] },
  },
  pages: { '/MoneyManager/:widget/:member': { get: (c) => c.html(spendingWheel(c.var.visit)) } },
  pictures: {
    [`${OVERLAYS}/Pending.svg`]: poster(
      'Your money manager is being prepared',
      'Votre gestionnaire d’argent se prépare',
    ),
    [`${OVERLAYS}/PendingFirstTime.svg`]: poster(
      'Your money manager is ready soon',
      'Votre gestionnaire d’argent est bientôt prêt',
    ),
    [`${OVERLAYS}/DoesNotExist.svg`]: poster(
      'Call us to get a money manager',
      'Appelez-nous pour obtenir un gestionnaire d’argent',
    ),
    [`${OVERLAYS}/OptedOut.svg`]: poster(
      'You have turned the money manager off',
      'Vous avez désactivé le gestionnaire d’argent',
    ),
    [`${OVERLAYS}/GeneralError.svg`]: poster(
      'The money manager has a problem',
      'Le gestionnaire d’argent a un problème',
    ),
    [`${OVERLAYS}/ConnectionError.svg`]: poster(
      'The money manager does not answer',
      'Le gestionnaire d’argent ne répond pas',
    ),
  },
  scenarios: { moneyManager: enrolment },
};
