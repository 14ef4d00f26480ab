import { Observable, lastValueFrom } from 'rxjs';
import type { SdkStream } from './types';

/** Gives no more of an observable than the SDK promises of its streams. */
export function streamOf<T>(source: Observable<T>): SdkStream<T> {
  return {
    subscribe: (next, error, complete) => void source.subscribe({ next, error, complete }),
    toPromise: () => lastValueFrom(source, { defaultValue: undefined }),
  };
}
