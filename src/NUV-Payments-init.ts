import { Component, inject } from '@angular/core';
import { ZqMSvgDefs } from '@core/directives/zqMSvgDefs';
import { TapFlowService } from '@features/payments-tap/nuv-Payments-TapFlow';
import { onDeviceReady } from '@platform/device/ready';

/** The page that the shell opens for a payment which it has begun itself. It has no screens: all that shows are the payment's views. */
@Component({ selector: 'nuv-root', template: '<zq-m-svg-defs />', imports: [ZqMSvgDefs] })
export class TapPageRoot {
  constructor() {
    const flow = inject(TapFlowService);
    void Promise.all([flow.started, onDeviceReady()]).then(() => flow.showPaymentCountdown());
  }
}
