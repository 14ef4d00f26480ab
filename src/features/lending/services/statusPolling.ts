import { DestroyRef, inject } from '@angular/core';
import { Screen } from '@navigation/screen';
import { lendingMoves } from './lendingMoves';
import { LendingProperties } from './lendingProperties';
import { ServiceLending } from './serviceLending';
import { isPast } from './serviceLendingRouter';

const USUAL_INTERVAL_SECONDS = 2;
const USUAL_LIMIT_SECONDS = 10;

/** What a waiting screen does when the wait ends. */
export interface Endings {
  /** By the statuses that end it. Under any other it goes on, unless the application is past this stage by now. */
  readonly statuses: Readonly<Record<string, () => unknown>>;
  readonly timeout: () => unknown;
  /** Without it a failed request is passed over. */
  readonly failure?: () => unknown;
}

/**
 * Asks for the application's status again and again, until one of the endings comes or the screen goes.
 * Only the first ending counts. Call it while the screen is constructed.
 */
export function pollStatus(settings: Pick<LendingProperties, 'number'>, endings: Endings): void {
  const $serviceLending = inject(ServiceLending);
  const moves = lendingMoves();
  const { name: ownState } = inject(Screen).state;
  const milliseconds = (key: string, usual: number): number => {
    const seconds = settings.number(key, usual);
    return 1000 * (seconds > 0 ? seconds : usual);
  };

  const asking = setInterval(ask, milliseconds('Polling.Interval.In.Second', USUAL_INTERVAL_SECONDS));
  const limit = setTimeout(() => end(endings.timeout), milliseconds('Polling.Timeout.In.Second', USUAL_LIMIT_SECONDS));
  let isWaiting = true;
  inject(DestroyRef).onDestroy(stop);

  function ask(): void {
    $serviceLending.getApplicationStatus().then(
      ({ status = '' }) => end(Object.hasOwn(endings.statuses, status) ? endings.statuses[status] : movedOnTo(status)),
      () => end(endings.failure),
    );
  }

  /** The member may have gone on with it on a computer, or come back to a step that is over. A former status is only late. */
  function movedOnTo(status: string): (() => unknown) | undefined {
    return isPast(ownState, status) ? () => moves.sendRedirect(status) : undefined;
  }

  function end(ending?: () => unknown): void {
    if (!isWaiting || !ending) return;
    stop();
    ending();
  }

  function stop(): void {
    isWaiting = false;
    clearInterval(asking);
    clearTimeout(limit);
  }
}
