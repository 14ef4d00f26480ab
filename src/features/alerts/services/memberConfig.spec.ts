/*
 * Pins down which parts of the host's configuration memberConfig cannot do without.
 */
import { neededFields } from '@testing/neededFields';
import { CHEQUING, EMAIL, PHONE, configurationAtHost } from '../testing/configuration';
import { memberConfig } from './memberConfig';

it('needs its parts, and of the alerts that are set up what tells them apart', () => {
  const saved = { alertConfigId: 7, type: 'ONLINE_LOGIN', attributes: { ALERT_FREQUENCY: 'DAILY' } };
  const alertsConfig = {
    emails: [EMAIL, { ...EMAIL, emailId: 4 }],
    phones: [PHONE, { ...PHONE, phoneId: 4 }],
    alertConfigs: [{ ...saved, emails: [EMAIL], phones: [PHONE], accountAliases: [CHEQUING] }],
  };
  // Contacts, accounts and attributes of a saved alert are not listed, because their shapes fall
  // back to an empty list or undefined. Its id and type have no such fallback.
  expect(neededFields(memberConfig, configurationAtHost(alertsConfig))).toEqual([
    'alertsConfig',
    'alertsConfig.alertConfigs',
    'alertsConfig.alertConfigs.0',
    'alertsConfig.alertConfigs.0.alertConfigId',
    'alertsConfig.alertConfigs.0.type',
    'brandConfig',
    'alertGroups',
  ]);
});
