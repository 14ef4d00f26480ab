import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function alertsStates(): NuvState[] {
  return placeholders(['Alerts', 'Alertes'], { alerts: '/alerts', 'alerts.history_tab': '/alerts_tab_history' });
}
