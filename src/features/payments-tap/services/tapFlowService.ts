/*
 * Joins the services of the tap flow behind the TapFlow interface and passes each request on to
 * the one that does the work. Creating the service starts the flow, and `started` resolves when
 * that is through. The methods do not wait for it themselves.
 */
import { Injectable, inject } from '@angular/core';
import { TapFlow, canPayByTap } from '@core/services/tapFlow';
import { platformReady } from '@platform/device/ready';
import { InteracService } from './interacService';
import { InteracTerminalListenerService } from './interacTerminalListenerService';
import { PaymentReplenishmentService } from './paymentReplenishmentService';
import { PaymentTapString } from './paymentTapString';
import { PaymentViewsManagerService } from './paymentViewsManagerService';

/** Starts the tap flow, once for the life of the page, and stands for it before the rest of the app. */
@Injectable({ providedIn: 'root' })
export class TapFlowService implements TapFlow {
  /**
   * The injected fields must stay above `started`, whose initialiser runs `start` at once and
   * already uses them.
   */
  private readonly paymentTapString = inject(PaymentTapString);
  private readonly interacService = inject(InteracService);
  private readonly terminalListener = inject(InteracTerminalListenerService);
  private readonly views = inject(PaymentViewsManagerService);
  private readonly replenishment = inject(PaymentReplenishmentService);

  /** The texts are there, and the terminal's events are heard. */
  readonly started = this.start();

  enablePayment(isWanted?: () => boolean): Promise<{ requiresPasscode: boolean }> {
    return this.interacService.enablePayment(isWanted);
  }

  showPasscodeRequired(message?: string): Promise<void> {
    return this.views.showPasscodeRequired(message);
  }

  showPaymentCountdown(): Promise<void> {
    return this.views.showPaymentCountdown();
  }

  keepTokensInStock(): void {
    // Repeated calls check the stock again but add no second listener.
    void this.replenishment.doReplenishmentIfNeeded();
    this.replenishment.startListeningForInternetConnection();
  }

  private async start(): Promise<void> {
    // Comes before the first await, because a view requested without this loader is rejected.
    this.views.init(() => import('../modals'));
    await this.paymentTapString.load();
    await platformReady();
    // Where tapping is not possible, `started` still resolves.
    if (canPayByTap()) this.terminalListener.init();
  }
}
