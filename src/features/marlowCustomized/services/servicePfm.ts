import { Injectable, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { PartnerMember } from '@features/moneyManager/nuv-MoneyManagerWidget';

/** The money manager on the home screen. */
@Injectable({ providedIn: 'root' })
export class ServicePfm extends PartnerMember {
  private readonly properties = signal(new Properties());

  /** The dashboard's texts, once the home screen has them. */
  readonly getProp = this.properties.asReadonly();

  setProp(properties: Properties): void {
    this.properties.set(properties);
  }

  protected getWidgetType(): string {
    return 'spending_widget';
  }
}
