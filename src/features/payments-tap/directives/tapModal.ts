import { Component, inject, output } from '@angular/core';
import { NuvDialog } from '@core/directives/nuvDialog';
import { Localize } from '../filters/localize';
import { PaymentViewsManagerService } from '../services/paymentViewsManagerService';

/** The frame of every view of a payment. */
@Component({
  selector: 'nuv-tap-modal',
  template: `<nuv-dialog [title]="'PAYMENT_TAP_TITLE' | localize" [backArrow]="false" (closed)="answerBackKey()">
    <ng-content />
  </nuv-dialog>`,
  imports: [Localize, NuvDialog],
})
export class TapModal {
  private readonly views = inject(PaymentViewsManagerService);

  /** The member has pressed the device's back key. On the tap-to-pay page that does nothing. */
  readonly back = output();

  answerBackKey(): void {
    if (this.views.hasScreens) this.back.emit();
  }
}
