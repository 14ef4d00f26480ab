import { Injectable, inject } from '@angular/core';
import { NUV } from '@nuv';
import { SdkError, SdkOperation, SdkRequest } from '@platform/zqsdk/types';
import { Observable, defer, lastValueFrom, map, retry, timer } from 'rxjs';
import { ZQSDK } from './zqsdk';

/** Decides after a failure: a value asks for a new attempt, a failure ends the request. */
export type RetryPolicy = (error: unknown, failures: number) => Observable<unknown>;

/** The shell keeps their answers, so that home shows its icons at once and offline. */
const OFFLINE_SERVED = ['homePageSetup'];
const RETRIES = 3;
const RETRY_DELAY_MS = 500;

const threeRetries: RetryPolicy = (error, failures) =>
  timer(RETRY_DELAY_MS).pipe(
    map(() => {
      if (failures > RETRIES) throw error;
    }),
  );

/** Every request to the online-banking host, as a promise. A failure reaches the caller unchanged, as an `SdkError`. */
@Injectable({ providedIn: 'root' })
export class SdkAdapter {
  private readonly zqsdk = inject(ZQSDK);

  callSDKGet<T = unknown>(apiMethod: string, params?: object): Promise<T> {
    if (!this.isEndPointPreloadable(apiMethod)) return this.call<T>(apiMethod, 'get', params);
    if (NUV.Device.platform === 'Android') return this.getPreloadableEndPointData<T>(apiMethod);
    if (NUV.Device.platform === 'iOS') return this.getFromStoredCopy<T>(apiMethod, params);
    return this.call<T>(apiMethod, 'get', params);
  }

  callSDKPost<T = unknown>(apiMethod: string, params?: object): Promise<T> {
    return this.call<T>(apiMethod, 'add', params);
  }

  callSDKUpdate<T = unknown>(apiMethod: string, params?: object): Promise<T> {
    return this.call<T>(apiMethod, 'update', params);
  }

  callSDKDelete<T = unknown>(apiMethod: string, params?: object): Promise<T> {
    return this.call<T>(apiMethod, 'remove', params);
  }

  callSDKGetInterfaceMethod<T = unknown>(apiMethod: string, interfaceMethod: string, params?: object): Promise<T> {
    return this.call<T>(apiMethod, interfaceMethod, params);
  }

  /** Starts the request anew after a failure, three times at the most unless a policy says otherwise. */
  callSDKWithRetry<T = unknown>(generator: () => Observable<T>, policy: RetryPolicy = threeRetries): Promise<T> {
    return lastValueFrom(defer(generator).pipe(retry({ delay: policy })));
  }

  isEndPointPreloadable(apiMethod: string): boolean {
    return OFFLINE_SERVED.includes(apiMethod) && window.AppConfig !== undefined;
  }

  /** Android: what the shell fetched itself. */
  getPreloadableEndPointData<T = unknown>(apiMethod: string): Promise<T> {
    return parsed<T>(() => window.AppConfig?.getPreloadableEndPointData?.(apiMethod) ?? '');
  }

  /** iOS: the last answer at once, while the host's newest one is fetched for the next call. */
  private async getFromStoredCopy<T>(apiMethod: string, params?: object): Promise<T> {
    const copy = window.AppConfig?.getData?.(apiMethod);
    const fresh = this.call<T>(apiMethod, 'get', params).then((answer) => {
      const text = JSON.stringify(answer);
      if (text !== copy) window.AppConfig?.setData?.(apiMethod, text);
      return answer;
    });
    if (!copy) return fresh;
    // The member already has the stored copy; a failed refresh is tried again at the next call.
    fresh.catch(() => undefined);
    return parsed<T>(() => copy);
  }

  private async call<T>(apiMethod: string, operation: string, params: object = {}): Promise<T> {
    const request = (this.zqsdk.api[apiMethod][operation] as SdkOperation)(params) as SdkRequest<T>;
    return (await request.toPromise()) as T;
  }
}

function parsed<T>(read: () => string): Promise<T> {
  try {
    return Promise.resolve(JSON.parse(read()) as T);
  } catch (error) {
    return Promise.reject((error as Error).message);
  }
}

/** The HTTP status that a failed request carries, if it is one. */
export function statusOf(error: unknown): number | undefined {
  return typeof error === 'object' && error !== null ? (error as Partial<SdkError>).__status : undefined;
}
