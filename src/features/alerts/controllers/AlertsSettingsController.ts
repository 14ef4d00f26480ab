/*
 * Builds the list of settings from two answers that are asked for together, the refreshed
 * configuration and the push setting. Both are needed, so the failure of either fails the whole
 * list. The entries for push notices and language depend on those answers; the ones for contacts
 * and nicknames are there in any case.
 */
import { Component } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { ActionItem, ZqMStdActionList } from '@core/directives/zqMStdActionList';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { PushSetting } from '../services/serviceAlert';
import { AlertsScreen } from './AlertsScreen';

/** Stands in the route when the host holds no token. No device has such a one. */
const NO_TOKEN = '(none)';

/** The Settings tab: the way to push notices, language, contacts and nicknames. */
@Component({
  selector: 'nuv-alerts-settings',
  templateUrl: '../html/alerts-tab-settings.html',
  imports: [AlertsLoadState, NuvBar, ZqMStdActionList],
})
export class AlertsSettingsController extends AlertsScreen {
  readonly items = loadable(() => this.loadItems());

  override onEnter(): void {
    super.onEnter();
    // Loads again on each entry, so a setting changed on another screen shows on return.
    void this.items.load();
  }

  private async loadItems(): Promise<ActionItem[]> {
    const service = this.$serviceAlert;
    const [configuration, push] = await Promise.all([service.refresh(), service.getPushNotificationSetting()]);
    // Spreading an empty array leaves an entry out without a gap: two items with neither push nor
    // language, four with both.
    return [
      ...(push.isSupportedByCU ? [this.pushItem(push)] : []),
      ...(configuration.brandConfig.canSetLanguage ? [this.item('language', 'alerts_language')] : []),
      this.item('manage.contact', 'alerts_manage_contacts'),
      this.item('manage.nickname', 'alerts_view_nicknames'),
    ];
  }

  private pushItem({ isEnabledForMemberDevice, deviceToken }: PushSetting): ActionItem {
    // The token is one segment of the path, so it is encoded: "a/b" becomes "a%2Fb" instead of
    // splitting the route. An empty token takes the placeholder too, which keeps the segment from
    // being empty.
    const token = encodeURIComponent(deviceToken || NO_TOKEN);
    return {
      title: this.text('Notification.title'),
      description: this.text('Notification.desc'),
      link: `#/app/alerts_notification/${isEnabledForMemberDevice}/${token}`,
    };
  }

  /**
   * "language" with "alerts_language" reads "Setting.language.btn.label" and links to
   * "#/app/alerts_language".
   */
  private item(setting: string, route: string): ActionItem {
    return {
      title: this.text(`Setting.${setting}.btn.label`),
      description: this.text(`Setting.${setting}.desc.label`),
      link: `#/app/${route}`,
    };
  }
}
