import { brands } from '../../brands';
import { HostFeature, together } from '../../feature';
import { alertConfigs } from './alertConfigs';
import { contacts } from './contacts';
import { history } from './history';
import { preferences } from './preferences';

const texts: HostFeature['texts'] = {
  Alerts: {
    files: ['alerts/data/alerts-text'],
    own: ({ brand, say }) => ({
      'Global.CreditUnion.Label': say(...brands[brand].name),
      'AlertsHistory.divider.title': say('Alerts', 'Alertes'),
    }),
  },
};

/** Alerts, and the contacts to which they go. */
export const alerts: HostFeature = together([alertConfigs, contacts, history, preferences, { texts }]);
