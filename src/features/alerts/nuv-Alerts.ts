/*
 * Declares the navigation states of the alerts feature and what they share: one dynamic import for
 * the screens and the texts under _TextProperties. Some parameters travel in the url, while others
 * have defaults under params, such as showMsg false beside a messageKey, so that a state can be
 * entered without them. The three tabs are children of app.alerts, which redirects to the history
 * tab. The form and its two choosing screens are children of app.alerts_add_alert, which is
 * abstract and so cannot be entered itself.
 */
import { textsWithGlobals } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * The name of this constant matters at run time: the shorthand under resolve turns it into the
 * key, and components such as AlertsCriteria ask for it by the string '_TextProperties'. Renaming
 * the constant alone would leave them asking for a key that no longer exists, and the compiler
 * would not notice.
 */
const _TextProperties = textsWithGlobals('features/alerts/data/alerts-text', 'Alerts');

/** The alerts and reminders that a member has received, and the screens on which alerts are set up. */
export const alertsStates = featureStates(
  { screens: () => import('./screens'), cache: false, afterSignOut: 'app.alerts', resolve: { _TextProperties } },
  [
    {
      name: 'app.alerts',
      url: '/alerts',
      screen: 'AlertsController',
      tabs: true,
      redirectTo: 'app.alerts.history_tab',
    },
    { name: 'app.alerts.history_tab', url: '/alerts_tab_history', screen: 'AlertsHistoryController' },
    {
      name: 'app.alerts.alert_tab',
      url: '/alerts_tab_alert',
      screen: 'AlertsManageController',
      params: { showMsg: false, messageKey: 'ManageAlerts.Success.Update.Text', filter: 'none', filterText: '' },
    },
    { name: 'app.alerts.settings_tab', url: '/alerts_tab_settings', screen: 'AlertsSettingsController' },
    {
      name: 'app.alerts_reminders_detail',
      url: '/alerts_reminders_detail',
      screen: 'AlertsReminderDetailController',
      params: { title: null, message: null },
    },
    {
      name: 'app.alerts_filter',
      url: '/alerts_filter',
      screen: 'AlertsFilterController',
      params: { selectedFilter: '' },
    },
    {
      name: 'app.alerts_agreement',
      url: '/alerts_agreement',
      screen: 'AlertsAgreementController',
      params: { id: null, action: null, dest: null },
    },

    { name: 'app.alerts_add_alert', url: '/alerts_add_alert', abstract: true },
    { name: 'app.alerts_add_alert.form', url: '/form/:id/:action', screen: 'AlertsAddAlertController' },
    { name: 'app.alerts_add_alert.account', url: '/account', screen: 'AlertsSelectAccountController' },
    {
      name: 'app.alerts_add_alert.transactionType',
      url: '/transaction_type',
      screen: 'AlertsSelectTransactionTypeController',
    },

    {
      name: 'app.alerts_manage_contacts',
      url: '/alerts_manage_contacts',
      screen: 'AlertsManageContactsController',
      params: { showMsg: false, messageKey: 'ManageAlertContacts.Success.Add.Text' },
    },
    {
      name: 'app.alerts_add_contact',
      url: '/alerts_add_contact/:showMsg',
      screen: 'AlertsAddContactController',
      params: { showMsg: 'false' },
    },
    {
      name: 'app.alerts_contact_info/:id/:type/:title/:enabled',
      // The contact itself is personal, and an address outlasts the sign-in in the web view's history.
      url: '/alerts_contact_info/:id/:type',
      screen: 'AlertsContactInfoController',
    },

    {
      name: 'app.alerts_notification',
      url: '/alerts_notification/:enable/:serverToken',
      screen: 'AlertsNotificationController',
    },
    { name: 'app.alerts_language', url: '/alerts_language', screen: 'AlertsLanguageController' },
    {
      name: 'app.alerts_view_nicknames',
      url: '/alerts_view_nicknames',
      screen: 'AlertsNicknamesController',
      params: { showMsg: false },
    },
    { name: 'app.alerts_edit_nickname', url: '/alerts_edit_nickname', screen: 'AlertsEditNicknameController' },
  ],
);
