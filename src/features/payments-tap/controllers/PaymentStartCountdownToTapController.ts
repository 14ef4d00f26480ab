/*
 * Gives the member thirty seconds to hold the phone to the terminal. One interval timer lowers a
 * single signal, from which the danger and expired states are derived, and it ends at zero or when
 * the view is destroyed. Asking for more time first checks that the device can still pay, then
 * either hands over to the passcode view or restarts ring and timer together.
 */
import { Component, DestroyRef, computed, inject, signal, viewChild } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvIcon } from '@core/directives/nuvIcon';
import { PaymentLogo } from '@features/payments/nuv-PaymentsWidgets';
import { TapModal } from '../directives/tapModal';
import { TapRing } from '../directives/tapRing';
import { Localize } from '../filters/localize';
import { InteracService } from '../services/interacService';
import { PaymentViewsManagerService } from '../services/paymentViewsManagerService';

const SECONDS_TO_PAY = 30;
/** The last seconds are shown as a red number. */
const DANGER_SECONDS = 10;

/** The phone is ready to pay, and counts the time in which it must be held to the terminal. */
@Component({
  selector: 'nuv-payment-countdown',
  templateUrl: '../html/payment-start-countdown-to-tap.html',
  styleUrl: '../html/tap-modal.css',
  imports: [Localize, NuvIcon, PaymentLogo, TapModal, TapRing],
})
export class PaymentStartCountdownToTapCtrl {
  private readonly interacService = inject(InteracService);
  private readonly views = inject(PaymentViewsManagerService);
  private readonly life = inject(DestroyRef);
  private readonly ring = viewChild.required(TapRing);
  private ticks?: ReturnType<typeof setInterval>;

  /**
   * 30 - 10 leaves 20 calm seconds; at exactly 10 left isInDanger already holds.
   */
  readonly calmSeconds = SECONDS_TO_PAY - DANGER_SECONDS;
  readonly secondsLeft = signal(SECONDS_TO_PAY);
  readonly isInDanger = computed(() => this.secondsLeft() <= DANGER_SECONDS);
  readonly isExpired = computed(() => this.secondsLeft() === 0);

  readonly moreTime = oneAtATime(async () => {
    this.interacService.resetTransactionError();
    try {
      // The view may be destroyed during this wait; the promise then rejects, so nothing below
      // arms the phone or opens a view.
      await this.interacService.needAvailability(() => !this.life.destroyed);
    } catch {
      // The failure gets a view of its own.
      return;
    }
    if (this.interacService.passcodeIsRequired()) {
      this.interacService.disablePayment();
      void this.views.showPasscodeRequired();
    } else {
      this.interacService.requestMoreTime();
      this.ring().restart();
      this.start();
    }
  });

  constructor() {
    // After a failure the number stands at 30 until moreTime clears the error and calls start().
    if (!this.interacService.transactionError()) this.start();
    this.life.onDestroy(() => this.stop());
  }

  payWithPasscode(): void {
    void this.views.showPasscodeRequired();
  }

  cancel(): void {
    this.interacService.cancelPayment();
    this.views.exitQuenbyApp();
  }

  private start(): void {
    // Clears a timer that may still run, or two intervals would lower the same count.
    this.stop();
    this.secondsLeft.set(SECONDS_TO_PAY);
    this.ticks = setInterval(() => this.tick(), 1000);
  }

  private tick(): void {
    this.secondsLeft.update((seconds) => seconds - 1);
    if (this.isExpired()) this.stop();
  }

  private stop(): void {
    clearInterval(this.ticks);
  }
}
