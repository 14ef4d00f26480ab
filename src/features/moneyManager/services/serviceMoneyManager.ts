import { Injectable, inject } from '@angular/core';
import { optional, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { refusalOf } from '@core/services/refusal';
import { PartnerMember } from './partnerMember';

const REPAINT_MS = 100;
const ACCEPTED = 'Y';
const NO_RECORD = 404;

const consent = record({ acceptanceCode: optional(text) });

/** The widget that the member has opened on a screen of its own. */
@Injectable({ providedIn: 'root' })
export class ServiceMoneyManager extends PartnerMember {
  private readonly $memberSdkAdapter = inject(MemberSdkAdapter);
  private widgetType = '';

  readonly util = {
    /** An iPad may leave the side menu half drawn when a frame comes into view; hidden and shown again, it is whole. */
    forceHamburgerMenuRepaint(): void {
      const menu = document.querySelector<HTMLElement>('zq-m-hamburger-menu');
      if (!menu) return;
      menu.hidden = true;
      setTimeout(() => (menu.hidden = false), REPAINT_MS);
    },
  };

  getWidgetType(): string {
    return this.widgetType;
  }

  setWidgetType(widgetType: string): void {
    this.widgetType = widgetType;
  }

  /** Whether the member has agreed to the partner's work with accounts at other institutions. */
  async checkConsent(): Promise<boolean> {
    try {
      const { acceptanceCode } = await this.$memberSdkAdapter.callSDKGet('consent').then(consent);
      return acceptanceCode === ACCEPTED;
    } catch (error) {
      if (refusalOf(error).status === NO_RECORD) return false;
      throw error;
    }
  }

  async acceptConsent(): Promise<void> {
    const query = { acceptanceCode: ACCEPTED, nonAcceptanceReasonCode: '' };
    await this.$memberSdkAdapter.repeatable.callSDKPost('consent', { query });
  }
}
