import { inject } from '@angular/core';
import { memberValue, signInTest } from '@common/signInPeriod';
import { SdkAdapter } from '@core/services/sdkAdapter';

/** What the money manager's partner knows of the member. */
export interface MemberData {
  readonly responseCode?: string;
  readonly pfmUserId?: string;
  readonly clientId?: string;
  readonly mdApiKey?: string;
}

/** What stands in a widget's place: the partner's page, or a picture that tells why there is none. */
export interface WidgetPage {
  readonly address?: string;
  /** The code in the picture's text key. */
  readonly picture?: string;
}

const ENROLLED = 'OPTED_IN';
const PICTURES = new Map([
  ['PENDING', 'Pending'],
  ['PENDING_FIRST_TIME', 'PendingFirstTime'],
  ['DOES_NOT_EXIST', 'DoesNotExist'],
  ['OPTED_OUT', 'OptedOut'],
  ['GENERAL_ERROR', 'GeneralError'],
]);

/** The signed-in member at the partner: asked for once, and forgotten at sign-out. */
export abstract class PartnerMember {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly memberData = memberValue<MemberData | undefined>(undefined);

  readonly getCache = this.memberData.asReadonly();

  protected abstract getWidgetType(): string;

  async getMemberData(): Promise<MemberData> {
    const stillSameSignIn = signInTest();
    const memberData = await this.$sdkAdapter.callSDKGet<MemberData>('memberData');
    if (stillSameSignIn()) this.memberData.set(memberData);
    return memberData;
  }

  deleteCache(): void {
    this.memberData.set(undefined);
  }

  /** A new address of the widget's page. */
  async getData(): Promise<{ readonly url: string }> {
    const { pfmUserId, clientId, mdApiKey } = this.getCache() ?? (await this.getMemberData());
    return this.$sdkAdapter.callSDKPost('widgetURL', {
      query: { pfmUserId, clientId, mdApiKey, widgetType: this.getWidgetType() },
    });
  }

  async getPage(): Promise<WidgetPage> {
    try {
      const { responseCode = '' } = this.getCache() ?? (await this.getMemberData());
      return responseCode === ENROLLED
        ? { address: `${(await this.getData()).url}?zqskip=required` }
        : { picture: PICTURES.get(responseCode) };
    } catch {
      return { picture: 'ConnectionError' };
    }
  }
}
