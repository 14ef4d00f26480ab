import { OneAtATime, oneAtATime } from '@common/oneAtATime';
import { BindingKind } from '@core/services/lostAnswers';
import { lendingMoves } from '../services/lendingMoves';

interface Options {
  readonly disableLoadingOverlay?: boolean;
  /** The action takes this step, which cannot be taken back and has a cover of its own. */
  readonly step?: BindingKind;
}

/**
 * The action of a button that calls the host. While it runs the page is covered and another tap does nothing;
 * when it fails the error screen opens. Call it while the screen is constructed.
 */
export function lendingHandleNav<A extends unknown[]>(
  action: (...given: A) => Promise<unknown>,
  { step, disableLoadingOverlay = !!step }: Options = {},
): OneAtATime<A> {
  const moves = lendingMoves();
  return oneAtATime((...given: A) => {
    const work = action(...given);
    return disableLoadingOverlay ? moves.orError(work, step) : moves.underCover(work);
  });
}
