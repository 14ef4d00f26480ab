import { Injectable } from '@angular/core';
import { PartnerMember } from './partnerMember';

const REPAINT_MS = 100;

/** The widget that the member has opened on a screen of its own. */
@Injectable({ providedIn: 'root' })
export class ServiceMoneyManager extends PartnerMember {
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
}
