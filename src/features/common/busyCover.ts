import { showBusy } from './busy';
import { overlays } from './overlays';

/**
 * Covers the page until the promise has settled, or the screen has gone. It hands the outcome through:
 *
 *     private readonly busy = busyCover();
 *     const { status } = await this.busy(this.$serviceLending.submitConsents());
 */
export function busyCover(): <T>(work: Promise<T>, text?: string) => Promise<T> {
  const { endWithScreen } = overlays();
  return (work, text) => work.finally(endWithScreen(showBusy(text)));
}
