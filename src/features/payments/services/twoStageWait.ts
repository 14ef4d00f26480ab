import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { Modal, modalOpener } from '@common/modalOpener';
import { ofMember } from '@common/ofMember';
import { stopsWaiting } from '@core/services/stopWaiting';
import { PaymentMarks } from '@core/services/tapFlow';
import { UnseenOutcomes } from '@core/services/unseenOutcomes';
import { NavigationHistory } from '@navigation/history';
import { PaymentSuccessValue } from '@platform/device/shell';
import { StateService } from '@uirouter/core';
import { PaymentController } from '../controllers/PaymentController';
import { PaymentLoadingScreen } from '../directives/paymentLoadingScreen';

const STAGE_MS = 45_000;
/** After an outcome the overlay stays so long, while the next screen is built beneath it. */
const LINGER_MS = 1800;

/** What a screen does when the operation's own result stays away, but the native side has left word of it. */
interface LastLook {
  readonly success?: { readonly value: PaymentSuccessValue; readonly act: () => void };
  readonly failed: (errorCode: unknown) => void;
}

/** The overlay outlasts the screen that opens it, so it is opened by a service. */
@Injectable({ providedIn: 'root' })
class LoadingOverlay {
  readonly open = modalOpener();
}

/**
 * The time in which the member waits for a long operation. The overlay says after 45 seconds that it takes longer.
 * From 45 seconds later on, the values of the native side are looked at now and then; without any, the member may leave.
 */
export class Wait {
  private readonly takesLonger = signal(false);
  private readonly overlay: Modal<unknown>;
  private readonly isOver = new AbortController();
  private timer = setTimeout(() => this.beginSecondStage(), STAGE_MS);
  private lastLook?: LastLook;
  private isAbandoned = false;

  constructor(
    private readonly marks: PaymentMarks,
    private readonly unseenOutcomes: UnseenOutcomes,
    showOverlay: (takesLonger: () => boolean) => Modal<unknown>,
    private readonly leave: () => void,
  ) {
    this.overlay = showOverlay(this.takesLonger);
  }

  /** Settles when the overlay has gone. */
  get over(): Promise<unknown> {
    return this.overlay.answer;
  }

  /** From now on the look acts. A success that an earlier operation has left is not this one's. */
  watch(lastLook: LastLook): void {
    const over = new Promise((end) => this.isOver.signal.addEventListener('abort', end));
    if (lastLook.success) void this.unseenOutcomes.follow('phonePayments', over);
    this.lastLook = lastLook;
    this.forgetSuccess();
  }

  /** Starts an operation of the plugin, whose own result and the look lead to the same two ends. */
  follow(operation: () => Promise<unknown>, ends: Required<LastLook>): Promise<void> {
    this.watch(ends);
    return ofMember(operation()).then(ends.success.act, (errorCode) => {
      // The native side has left the same code, which no later wait must take for its own.
      this.marks.take('operationErrorCode');
      ends.failed(errorCode);
    });
  }

  /** The outcome is known. A result that comes after the look ends the wait a second time. */
  end(lingersMs = LINGER_MS): void {
    this.isOver.abort();
    clearTimeout(this.timer);
    this.forgetSuccess();
    if (lingersMs) setTimeout(() => this.overlay.close(), lingersMs);
    else this.overlay.close();
  }

  /** The screen has gone without an outcome. */
  abandon(): void {
    if (this.isOver.signal.aborted) return;
    this.isAbandoned = true;
    this.end(0);
  }

  /** The outcome takes the member on, but not away from where they have gone meanwhile. */
  leadOn(move: () => unknown, lingersMs = LINGER_MS): void {
    this.end(lingersMs);
    if (!this.isAbandoned) move();
  }

  private beginSecondStage(): void {
    this.takesLonger.set(true);
    this.lookLater();
  }

  private lookLater(): void {
    this.timer = setTimeout(() => void this.look(), STAGE_MS);
  }

  private async look(): Promise<void> {
    const { success, failed } = this.lastLook ?? {};
    if (success && this.marks.take(success.value)) return success.act();
    const errorCode = failed && this.marks.take('operationErrorCode');
    if (errorCode) return failed(errorCode);

    const isOver = this.isOver.signal;
    const leaves = await stopsWaiting(isOver);
    if (isOver.aborted) return;
    if (leaves) this.leave();
    else this.lookLater();
  }

  private forgetSuccess(): void {
    if (this.lastLook?.success) this.marks.take(this.lastLook.success.value);
  }
}

/** Gives a screen of the set-up the function that starts a wait. */
export function twoStageWait(): () => Wait {
  const { TextProperties: texts, interacLog: logo } = inject(PaymentController);
  const overlay = inject(LoadingOverlay);
  const marks = inject(PaymentMarks);
  const unseenOutcomes = inject(UnseenOutcomes);
  const history = inject(NavigationHistory);
  const $state = inject(StateService);
  const leave = (): void => {
    history.nextIsRoot();
    $state.go('app.home');
  };
  let latest: Wait | undefined;
  inject(DestroyRef).onDestroy(() => latest?.abandon());
  const showOverlay = (takesLonger: () => boolean) => overlay.open(PaymentLoadingScreen, { texts, logo, takesLonger });
  return () => (latest = new Wait(marks, unseenOutcomes, showOverlay, leave));
}
