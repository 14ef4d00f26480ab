import { inject } from '@angular/core';
import { safeAddress } from '@common/openAddress';
import { anything, record, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

/** What the money manager's partner knows of the member. */
const partnerData = record({
  responseCode: text,
  // They go on to the widget's page unread.
  pfmUserId: anything,
  clientId: anything,
  mdApiKey: anything,
});
export type MemberData = ReturnType<typeof partnerData>;

const widgetAddress = record({ url: text });

/** What stands in a widget's place: the partner's page, or a picture that tells why there is none. */
export interface WidgetPage {
  readonly address?: string;
  /** The code in the picture's text key. */
  readonly picture?: string;
}

/** A relative address would frame a file of the app, with the app's own rights. */
const WEB_ADDRESS = /^https?:\/\//i;
const ENROLLED = 'OPTED_IN';
export const NO_CONNECTION: WidgetPage = { picture: 'ConnectionError' };
const PICTURES = new Map([
  ['PENDING', 'Pending'],
  ['PENDING_FIRST_TIME', 'PendingFirstTime'],
  ['DOES_NOT_EXIST', 'DoesNotExist'],
  ['OPTED_OUT', 'OptedOut'],
  ['GENERAL_ERROR', 'GeneralError'],
]);

/** The signed-in member at the partner: asked for once, and forgotten at sign-out. */
export abstract class PartnerMember {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly memberData = memberValue<MemberData | undefined>(undefined);

  readonly getCache = this.memberData.asReadonly();

  protected abstract getWidgetType(): string;

  async getMemberData(): Promise<MemberData> {
    const memberData = await this.$sdkAdapter.callSDKGet('memberData').then(partnerData);
    this.memberData.set(memberData);
    return memberData;
  }

  deleteCache(): void {
    this.memberData.set(undefined);
  }

  /** A new address of the widget's page. */
  async getData(): Promise<{ readonly url: string }> {
    const { pfmUserId, clientId, mdApiKey } = this.getCache() ?? (await this.getMemberData());
    const query = { pfmUserId, clientId, mdApiKey, widgetType: this.getWidgetType() };
    return this.$sdkAdapter.callSDKRead('widgetURL', 'add', { query }).then(widgetAddress);
  }

  /** `onEnrolled` starts what is to run side by side with the request for the address. */
  async getPage(onEnrolled?: () => void): Promise<WidgetPage> {
    try {
      const kept = this.getCache();
      // Whoever was not enrolled may be by now.
      const { responseCode } = kept?.responseCode === ENROLLED ? kept : await this.getMemberData();
      if (responseCode !== ENROLLED) return { picture: PICTURES.get(responseCode) };
      onEnrolled?.();
      const { url } = await this.getData();
      return WEB_ADDRESS.test(url) && safeAddress(url) ? { address: `${url}?zqskip=required` } : NO_CONNECTION;
    } catch {
      return NO_CONNECTION;
    }
  }
}
