/*
 * Shows the tutorial or passes over it. The constructor asks the device whether it is still
 * wanted, and `isShown` stays false until that is settled. An unwanted tutorial is left through
 * `getStarted`, which has NuvPaymentRouter choose the next screen.
 */
import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { ZqMTutorialCarousel } from '@core/directives/zqMTutorialCarousel';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { NuvPaymentRouter } from '../services/NuvPaymentRouter';
import { PaymentController } from './PaymentController';
import { PaymentScreen } from './PaymentScreen';

/** The tutorial, with which the set-up begins unless the member has had enough of it. */
@Component({
  selector: 'nuv-payment-cards',
  templateUrl: '../html/payment-cards.html',
  styles: 'zq-m-tutorial-carousel { margin-block: auto; }',
  imports: [NuvBar, ZqMTutorialCarousel],
})
export class PaymentCardsController extends PaymentScreen {
  private readonly Vorn = inject(Vorn);
  private readonly NuvPaymentRouter = inject(NuvPaymentRouter);
  private readonly navigation = inject(Navigation);
  private readonly screen = inject(Screen);

  readonly tutorialImages = inject(PaymentController).jsonImageData['Tutorial.Images'];
  readonly arrows = { nextButtonLabel: spoken('Next'), previousButtonLabel: spoken('Previous') };
  /**
   * While `value` is false, as at the start, `getStarted` leaves the device's setting alone, so
   * passing over the tutorial never rewrites it.
   */
  readonly tutorialNotShowed = signal<{ readonly value: boolean } | undefined>({ value: false });
  readonly isShown = signal(false);

  readonly getStarted = oneAtATime(() => {
    if (this.tutorialNotShowed()?.value) vornPlugin()?.setShouldDisplayQuenbyTutorial(null, null, false);
    return this.NuvPaymentRouter.choosePaymentsScreen();
  });

  constructor() {
    super();
    void this.showOrSkip();
  }

  private async showOrSkip(): Promise<void> {
    // If the device cannot answer, the tutorial counts as wanted.
    const isWanted = await this.Vorn.getShouldDisplayQuenbyTutorial().catch(() => true);
    // The member may have left during the await, and must not be moved on from another screen.
    if (!this.screen.isShown()) return;
    // Awaited so that `isMoving` is asked only after the router has chosen: a move under way keeps
    // this screen hidden, no move shows it.
    if (!isWanted) await this.getStarted();
    // Where no other screen comes, this one must not stay empty.
    this.isShown.set(isWanted || !this.navigation.isMoving());
  }
}
