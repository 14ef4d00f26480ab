/*
 * Joins the parts of the alerts feature into one and adds its texts. The parts meet in the
 * member's set-up, not here.
 */
import { brands } from '../../brands';
import { HostFeature, together } from '../../feature';
import { alertConfigs } from './alertConfigs';
import { contacts } from './contacts';
import { history } from './history';
import { preferences } from './preferences';

const texts: HostFeature['texts'] = {
  Alerts: {
    files: ['alerts/data/alerts-text'],
    // Worked out from the visit, as the credit union's name depends on the brand and the wording
    // on the language.
    own: ({ brand, say }) => ({
      'Global.CreditUnion.Label': say(...brands[brand].name),
      'AlertsHistory.divider.title': say('Alerts', 'Alertes'),
      'OIR_RECIPIENT_ADDED.Action.Label': say(
        'a new money transfer recipient has been added so that I can verify this action.',
        'un destinataire de transfert d’argent est ajouté, pour que je puisse vérifier cette action.',
      ),
    }),
  },
};

/** Alerts, and the contacts to which they go. */
export const alerts: HostFeature = together([alertConfigs, contacts, history, preferences, { texts }]);
