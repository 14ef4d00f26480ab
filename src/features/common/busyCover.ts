import { showBusy } from './busy';
import { whenSignInEnds } from './ofMember';
import { overlays } from './overlays';

/**
 * Covers the page until the promise has settled, the screen has gone, or `longest` milliseconds have passed.
 * It hands the outcome through:
 *
 *     private readonly busy = busyCover();
 *     const { status } = await this.busy(this.$serviceLending.submitConsents());
 */
export function busyCover(longest?: number): <T>(work: Promise<T>, text?: string) => Promise<T> {
  const { endWithScreen } = overlays();
  return (work, text) => {
    const uncover = showBusy(text, longest);
    // A member's request never settles once the sign-in has ended, and a service has no screen to end with.
    const stopFollowing = whenSignInEnds(() => end());
    const end = endWithScreen(() => {
      stopFollowing();
      uncover();
    });
    return work.finally(end);
  };
}
