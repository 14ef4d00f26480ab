import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { Preparing } from '@navigation/state';
import { PropertiesLoaderService } from './services/PropertiesLoaderService';

const SHARED = ['features/core/data/arguments-text', 'Arguments'] as const;

/**
 * A state's resolve of texts or settings. It waits for the host the first time only.
 * `file` is the shipped file without its ending; without a `feature` the host is not asked.
 */
export function texts(file: string, feature?: string): () => Promise<Properties> {
  return () => inject(PropertiesLoaderService).getLatestProperties(file, feature ? { feature } : undefined);
}

/** The arguments that all features share, such as the credit union's name. The app's frame resolves them once. */
export const sharedArguments = texts(...SHARED);

/** As `texts`, laid over the shared arguments. */
export function textsWithGlobals(file: string, feature: string): (preparing: Preparing) => Promise<Properties> {
  return async (preparing) => {
    const loader = inject(PropertiesLoaderService);
    const [atStart, own] = await Promise.all([
      preparing.above<Properties>('_GlobalProperties'),
      texts(file, feature)(),
    ]);
    const globals = loader.lastRead(...SHARED) ?? atStart;
    return new Properties({ ...globals._data, ...own._data });
  };
}
