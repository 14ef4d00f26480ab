/*
 * On each entry, waits a second, asks the host for the application's status and passes it to the
 * moves, which redirect by it.
 */
import { Component, inject } from '@angular/core';
import { pause } from '@common/pause';
import { NuvBar } from '@core/directives/nuvBar';
import { ScreenLifecycle } from '@navigation/state';
import { lendingMoves } from '../services/lendingMoves';
import { lendingProperties } from '../services/lendingProperties';
import { ServiceLending } from '../services/serviceLending';

const PAUSE_MS = 1000;

/** Every visit begins here: the host says where the application stands. */
@Component({
  selector: 'nuv-lending-router',
  template: `<nuv-bar [title]="texts.get('Loading.Title')" />`,
  imports: [NuvBar],
})
export class LendingRouterController implements ScreenLifecycle {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties();

  onEnter(): void {
    void this.moves.underCover(this.resume());
  }

  private async resume(): Promise<void> {
    // The wait precedes the request, so the redirect comes a second after entry at the earliest,
    // even if the host answers at once.
    await pause(PAUSE_MS);
    const { status } = await this.$serviceLending.getApplicationStatus();
    await this.moves.sendRedirect(status);
  }
}
