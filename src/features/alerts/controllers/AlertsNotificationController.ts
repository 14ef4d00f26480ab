import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { isIos } from '@common/platform';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { ZqMToggle } from '@core/forms/zqMToggle';
import { Dialogs } from '@core/services/dialogs';
import { pushToken } from '@core/services/pushToken';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { resolved } from '@navigation/resolved';
import { AlertsScreen, SETTINGS_TAB } from './AlertsScreen';

const IOS = { deviceType: 'IPhone', deviceTokenType: 'APNS' } as const;
const ANDROID = { deviceType: 'Android', deviceTokenType: 'GCM' } as const;

/** The member switches push notices on or off for this device. */
@Component({
  selector: 'nuv-alerts-notification',
  templateUrl: '../html/alerts_notification.html',
  imports: [NuvBar, RichText, ZqMStdBtn, ZqMToggle],
})
export class AlertsNotificationController extends AlertsScreen {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly dialogs = inject(Dialogs);
  private readonly serverToken = resolved<string>('serverToken');

  readonly isWanted = signal(resolved<string>('enable') === 'true');

  /** Registers the device or removes it. Save waits meanwhile, also for a change that the screen has started itself. */
  readonly change = oneAtATime(async (isWanted: boolean, onDone?: () => void) => {
    try {
      const isDone = await (isWanted ? this.register() : this.remove());
      if (isDone) onDone?.();
    } catch {
      // The member stays here with the switch as they set it, and may save again.
    }
  });

  override onEnter(): void {
    super.onEnter();
    if (this.$sdkLoginStatusService.isLoggedIn()) void this.compareTokens();
  }

  save(): Promise<void> {
    return this.change(this.isWanted(), () => void this.$state.go(SETTINGS_TAB));
  }

  /** Notices reach the device only under its present token. */
  private async compareTokens(): Promise<void> {
    const token = pushToken();
    if (token === this.serverToken) return;
    const isWanted = token !== undefined && (await this.isAllowed());
    // The end of the sign-in is no refusal.
    if (this.isOnView()) await this.change(isWanted);
  }

  private isAllowed(): Promise<boolean> {
    const text = (key: string) => this.text(`Notification.Re-register.popup.${key}`);
    return this.dialogs.confirm(text('message'), text('title'), [text('btn.no'), text('btn.yes')]);
  }

  private async register(): Promise<boolean> {
    const deviceToken = pushToken();
    if (!deviceToken) {
      const text = (key: string) => this.text(`Notification.popup.${key}`);
      // Nothing is under way while the member reads it.
      void this.dialogs.alert(text('message'), text('title'), text('btn'));
      this.isWanted.set(false);
      return false;
    }
    this.isWanted.set(true);
    const deviceId = this.$utilService.getDeviceID();
    const types = isIos() ? IOS : ANDROID;
    await this.$serviceAlert.postPushNotificationSetting({ deviceId, ...types, deviceToken });
    return true;
  }

  private async remove(): Promise<boolean> {
    this.isWanted.set(false);
    await this.$serviceAlert.deletePushNotificationSetting();
    return true;
  }
}
