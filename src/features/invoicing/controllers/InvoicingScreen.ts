import { inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { needs } from '@navigation/needs';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { InvoicingState, Moves } from '../services/moves';
import { Questions } from '../services/questions';
import { StoredInvoice } from '../services/records';
import { ServiceInvoicing } from '../services/serviceInvoicing';
import { invoicingTexts } from '../services/texts';
import { words } from '../services/words';
import { WorkingInvoice } from '../services/workingInvoice';

const PREVIEW = 'app.invoicing-previewInvoice';
/** What the host answers for an id that it no longer has. */
const GONE = 404;

/** What every invoicing screen has, and what it does when it comes into view. */
export abstract class InvoicingScreen implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);
  protected readonly $serviceInvoicing = inject(ServiceInvoicing);
  protected readonly isOnView = inject(Screen).isShown.asReadonly();
  protected readonly questions = new Questions();
  protected readonly busy = busyCover();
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

  /**
   * To be asked before an invoice is written over or sent: a draft may have gone out from a computer, or have been
   * changed there, while it was open here. The member is told then, and sees it as it went out, unless the host has it under another id.
   */
  protected async isStillOpen(working: WorkingInvoice): Promise<boolean> {
    const { invoiceId } = working.invoice();
    if (!invoiceId || !working.isDraft()) return true;
    const reading = this.$serviceInvoicing.getInvoiceFromServer(invoiceId);
    const stored = await this.busy(reading.catch((failure: unknown) => refusalOf(failure).status));
    if (!this.isOnView()) return false;
    if (stored === GONE) {
      await this.questions.tellNoDraft(
        words('This draft has been sent or deleted since you opened it. Please look for it in your invoices.'),
      );
      return false;
    }
    if (typeof stored === 'number') return true;
    if (stored.invoiceStatus === 'DRAFT') return working.isAsOpened(stored) || this.questions.mayReplace();
    await this.questions.tellNoDraft(
      words(
        'This invoice has been finalized since you opened it, and can no longer be changed. It is shown as it was saved.',
      ),
    );
    this.showAsSent(stored);
    return false;
  }

  protected showAsSent(invoice: StoredInvoice): void {
    if (!this.isOnView()) return;
    this.$serviceInvoicing.resetInvoiceData().openAsSent(invoice);
    if (this.moves.cameThrough(PREVIEW)) void this.moves.backTo(PREVIEW);
    else this.moves.giveWayTo(PREVIEW);
  }

  private comeIntoView(): void {
    this.nuvTransition.transitionEnd();
    this.setUp();
  }
}
