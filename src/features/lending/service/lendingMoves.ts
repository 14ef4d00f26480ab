import { inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { overlays } from '@common/overlays';
import { Navigation } from '@navigation/navigation';
import { ServiceLendingRouter } from './serviceLendingRouter';

/** Where a lending screen leads. Call it while the screen is constructed. */
export function lendingMoves(): LendingMoves {
  return new LendingMoves();
}

/** Once the member has left the screen, a late answer leads nowhere. */
export class LendingMoves {
  private readonly navigation = inject(Navigation);
  private readonly $serviceLendingRouter = inject(ServiceLendingRouter);
  private readonly busy = busyCover();

  readonly hasLeft = overlays().isScreenGone;

  async go(state: `app.lending.${string}`): Promise<void> {
    if (!this.hasLeft()) await this.navigation.openAnew(state);
  }

  async sendRedirect(status: string | undefined): Promise<void> {
    if (!this.hasLeft()) await this.$serviceLendingRouter.sendRedirect(status);
  }

  /** After a step that the host has taken. Where the answer does not say what comes next, the host is asked. */
  goOn(status: string | undefined): Promise<void> {
    return status ? this.sendRedirect(status) : this.go('app.lending.router');
  }

  showError(): Promise<void> {
    return this.go('app.lending.error');
  }

  /** Work that fails ends on the error screen. */
  async orError(work: Promise<unknown>): Promise<void> {
    await work.catch(() => this.showError());
  }

  /** The same, with the page covered meanwhile. */
  underCover(work: Promise<unknown>): Promise<void> {
    return this.busy(this.orError(work));
  }
}
