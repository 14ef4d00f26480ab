import { NUV } from '@nuv';

const MAP_APPEARS_MS = 2000;

/** A back action that leads to the map. Further presses do nothing while the map appears. */
export function wayBackToMap(showMap: () => void): () => void {
  let acceptedAt = -Infinity;
  return () => {
    if (Date.now() - acceptedAt < MAP_APPEARS_MS) return;
    acceptedAt = Date.now();
    // The screen lives on beneath the map and still hears the back key, which there leaves the finder.
    if (NUV.ZqMap.isMapShowing) NUV.ZqMap.exitFindBranch();
    else showMap();
  };
}
