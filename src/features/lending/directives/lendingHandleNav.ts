import { OneAtATime, oneAtATime } from '@common/oneAtATime';
import { lendingMoves } from '../service/lendingMoves';

/**
 * The action of a button that calls the host. While it runs the page is covered and another tap does nothing;
 * when it fails the error screen opens. Call it while the screen is constructed.
 */
export function lendingHandleNav<A extends unknown[]>(
  action: (...given: A) => Promise<unknown>,
  { disableLoadingOverlay = false } = {},
): OneAtATime<A> {
  const moves = lendingMoves();
  return oneAtATime((...given: A) => {
    const work = action(...given);
    return disableLoadingOverlay ? moves.orError(work) : moves.underCover(work);
  });
}
