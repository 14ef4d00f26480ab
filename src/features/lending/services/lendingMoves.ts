import { inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { BindingKind } from '@core/services/lostAnswers';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { READ_LIMIT_MS } from '@platform/zqsdk/http';
import { ServiceLendingRouter } from './serviceLendingRouter';

/** Where a lending screen leads. Call it while the screen is constructed. */
export function lendingMoves(): LendingMoves {
  return new LendingMoves();
}

export class LendingMoves {
  private readonly navigation = inject(Navigation);
  private readonly screen = inject(Screen);
  private readonly $serviceLendingRouter = new ServiceLendingRouter();
  /** A silent host traps nobody. */
  private readonly busy = busyCover(READ_LIMIT_MS);

  go(state: `app.lending.${string}`, params = {}): Promise<void> {
    return this.navigation.openAnew(state, params);
  }

  sendRedirect(status: string | undefined): Promise<void> {
    return this.$serviceLendingRouter.sendRedirect(status);
  }

  /** After a step that the host has taken. Where the answer does not say what comes next, the host is asked. */
  goOn(status: string | undefined): Promise<void> {
    return status ? this.sendRedirect(status) : this.go('app.lending.router');
  }

  /** For a screen from which nothing leads on: what the host could not say before, it may say when the shell shows the screen again. */
  askAgainWhenShown(isAtEnd = (): boolean => true): void {
    this.screen.shownAgain.subscribe(() => isAtEnd() && void this.go('app.lending.router'));
  }

  showError(): Promise<void> {
    return this.go('app.lending.error');
  }

  /** Work that fails ends on the error screen, which does not call a step failed that the host may have taken. */
  async orError(work: Promise<unknown>, step?: BindingKind): Promise<void> {
    await work.catch((failure) => this.go('app.lending.error', { lost: mayHaveActed(failure) ? step : undefined }));
  }

  /** The same, with the page covered meanwhile. */
  underCover(work: Promise<unknown>): Promise<void> {
    return this.busy(this.orError(work));
  }
}
