import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { Preparing } from '@navigation/state';
import { PropertiesLoaderService } from './services/PropertiesLoaderService';

/**
 * A state's resolve of texts or settings. It waits for the host the first time only.
 * `file` is the shipped file without its ending; without a `feature` the host is not asked.
 */
export function texts(file: string, feature?: string): () => Promise<Properties> {
  return () => inject(PropertiesLoaderService).getLatestProperties(file, feature ? { feature } : undefined);
}

/** As `texts`, laid over the arguments that all features share, such as the credit union's name. */
export function textsWithGlobals(file: string, feature: string): (preparing: Preparing) => Promise<Properties> {
  return async (preparing) => {
    const [globals, own] = await Promise.all([
      preparing.above<Properties>('_GlobalProperties'),
      texts(file, feature)(),
    ]);
    return new Properties({ ...globals._data, ...own._data });
  };
}
