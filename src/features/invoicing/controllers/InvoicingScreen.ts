import { inject } from '@angular/core';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvTransition } from '@core/services/nuvTransition';
import { needs } from '@navigation/needs';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { InvoicingState, Moves } from '../services/moves';
import { Questions } from '../services/questions';
import { ServiceInvoicing } from '../services/serviceInvoicing';
import { invoicingTexts } from '../services/texts';

/** What every invoicing screen has, and what it does when it comes into view. */
export abstract class InvoicingScreen implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);
  protected readonly $serviceInvoicing = inject(ServiceInvoicing);
  protected readonly isOnView = inject(Screen).isShown.asReadonly();
  protected readonly questions = new Questions();
  /** Of a screen that makes sense only after another. Opened without that one, it gives way to the dashboard. */
  protected readonly stepBefore?: InvoicingState;

  readonly texts = invoicingTexts();
  readonly moves = new Moves();
  readonly unanswered = this.questions.unanswered.asReadonly();

  /** `viewId` is the shell's name for the screen; `listener` the name under which the screen listens for it. */
  protected constructor(listener: string, viewId: string) {
    needs(
      () => !this.isOutOfTurn(),
      () => this.moves.backToDashboard(),
    );
    onViewLoaded(listener, viewId, () => this.comeIntoView());
  }

  onEnter(): void {
    this.comeIntoView();
  }

  isOutOfTurn(): boolean {
    return !!this.stepBefore && !this.moves.cameThrough(this.stepBefore);
  }

  /** Runs on entering, and each time that the shell shows the screen again. */
  protected setUp(): void {}

  private comeIntoView(): void {
    this.nuvTransition.transitionEnd();
    this.setUp();
  }
}
