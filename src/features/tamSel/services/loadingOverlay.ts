import { busyCover } from '@common/busyCover';
import { Properties } from '@common/properties';

const LONGEST_MS = 10_000;

/** Covers the screen while the host is asked. A slow host does not keep the member for long; its answer still counts. */
export function loadingOverlay(texts: Properties): <T>(work: Promise<T>) => Promise<T> {
  const busy = busyCover(LONGEST_MS);
  return (work) => busy(work, texts.get('Loading.Label'));
}
