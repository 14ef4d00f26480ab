/*
 * Asks the host for the previous sign-in and turns it into a formatted date, a time zone name and
 * the key of a channel label. The quickview looks that key up in its own texts when it builds the
 * message.
 */
import { Injectable, inject } from '@angular/core';
import { dateText, timeZoneName } from '@common/dateText';
import { date, lenient, record, shownText } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { LastLoginRecord } from './quickviewData';

/**
 * Several channel names share one label. A name not listed here gives undefined, and the message
 * then leaves the channel out.
 */
const CHANNEL_KEYS: Record<string, string | undefined> = {
  MOBILEAPP: 'LastLogin.MobileAppLabel',
  MOBILEAPP_ANDROID: 'LastLogin.MobileAppLabel',
  WEB: 'LastLogin.DesktopLabel',
  DESKTOP: 'LastLogin.DesktopLabel',
  MOBILE: 'LastLogin.MobileWebLabel',
  MOBILEWEB: 'LastLogin.MobileWebLabel',
};

const lastLoginInfo = record({ lastLogin: lenient(date), channel: shownText });

/** When and how the member signed in before this time. */
@Injectable({ providedIn: 'root' })
export class LastLogin {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  async read(dateFormat = ''): Promise<LastLoginRecord> {
    const { lastLogin: time, channel } = await this.$sdkAdapter.callSDKGet('lastLoginInfo').then(lastLoginInfo);
    // A time at or before the start of 1970 UTC counts as unknown, just like a missing one.
    const isKnown = time !== undefined && time.getTime() > 0;
    return {
      formattedDate: isKnown ? dateText(time, dateFormat) : null,
      timeZone: isKnown ? timeZoneName(time) : '',
      channelKey: CHANNEL_KEYS[channel],
    };
  }
}
