import { Injectable, inject } from '@angular/core';
import { asRead } from '@common/asRead';
import { isAndroid, isIos } from '@common/platform';
import { answerFrom } from '@common/shape';
import { READ_LIMIT_MS, noAnswer, readLimitOf } from '@platform/zqsdk/http';
import { Observable, ObservableInput, defer, lastValueFrom, map, retry, throwError, timeout, timer } from 'rxjs';
import { memberCall } from './memberCall';
import { SIGNED_OUT, isOpenToAll, pendingSignOut } from './pendingSignOut';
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

/** What changes something at the host. A service has it of an adapter, once it has said whether that may happen twice. */
export class SdkWrites {
  constructor(private readonly send: (apiMethod: string, operation: string, ...given: unknown[]) => Promise<unknown>) {}

  callSDKPost(apiMethod: string, params?: object): Promise<unknown> {
    return this.send(apiMethod, 'add', params);
  }

  callSDKUpdate(apiMethod: string, params?: object): Promise<unknown> {
    return this.send(apiMethod, 'update', params);
  }

  callSDKDelete(apiMethod: string, params?: object): Promise<unknown> {
    return this.send(apiMethod, 'remove', params);
  }

  /** For an interface method that may change something at the host. The arguments go as they are. */
  callSDKGetInterfaceMethod(apiMethod: string, interfaceMethod: string, ...given: unknown[]): Promise<unknown> {
    return this.send(apiMethod, interfaceMethod, ...given);
  }
}

/**
 * Every request to the online-banking host, as a promise. A failure reaches the caller unchanged, as an `SdkError`.
 * A read fails when the host has not answered in time; a write is never given up, since the host may have acted.
 */
@Injectable({ providedIn: 'root' })
export class SdkAdapter {
  private readonly zqsdk = inject(ZQSDK);

  /** Writes that may happen twice without harm. `MemberSdkAdapter.binding` is for all others. */
  readonly repeatable = new SdkWrites((...asked) => this.handOverWrite(this.request(...asked)));

  callSDKGet(apiMethod: string, params?: object): Promise<unknown> {
    if (!this.isEndPointPreloadable(apiMethod)) return this.read(apiMethod, params);
    // The shell has nothing after a start without a connection, and fetches no more.
    if (isAndroid()) return this.getPreloadableEndPointData(apiMethod).catch(() => this.read(apiMethod, params));
    if (isIos()) return this.getFromStoredCopy(apiMethod, params);
    return this.read(apiMethod, params);
  }

  /** For an interface method, or an `add` or `update`, that only reads: it has the time limit of a `get`. */
  callSDKRead(apiMethod: string, operation: string, ...given: unknown[]): Promise<unknown> {
    return this.handOver(asRead(this.request(apiMethod, operation, ...given), readLimitOf(apiMethod)));
  }

  /**
   * Starts a read anew after a failure, three times at the most unless a policy says otherwise.
   * The time limit holds for all attempts together.
   */
  callSDKWithRetry<T = unknown>(generator: () => ObservableInput<T>, policy: RetryPolicy = threeRetries): Promise<T> {
    const attempts = defer(generator).pipe(
      retry({ delay: policy }),
      timeout({ each: READ_LIMIT_MS, with: () => throwError(noAnswer) }),
    );
    return this.handOver(lastValueFrom(attempts));
  }

  /** One attempt of `callSDKWithRetry`. */
  async request(apiMethod: string, operation: string, params: unknown = {}, ...further: unknown[]): Promise<unknown> {
    if (pendingSignOut.withholds(apiMethod)) throw SIGNED_OUT;
    const method = this.zqsdk.api[apiMethod];
    if (typeof method?.[operation] !== 'function') throw new TypeError(`The SDK has no ${apiMethod}.${operation}`);
    const answer = method[operation](params, ...further).toPromise();
    return answerFrom(apiMethod, await (isOpenToAll(apiMethod) ? answer : memberCall(answer)));
  }

  /** Not every version of the SDK has every method. */
  offers(apiMethod: string): boolean {
    return Boolean(this.zqsdk.api[apiMethod]);
  }

  isEndPointPreloadable(apiMethod: string): boolean {
    return OFFLINE_SERVED.includes(apiMethod) && window.AppConfig !== undefined;
  }

  /** Android: what the shell fetched itself. */
  getPreloadableEndPointData(apiMethod: string): Promise<unknown> {
    return parsed(() => window.AppConfig?.getPreloadableEndPointData?.(apiMethod) ?? '');
  }

  /** Every answer and every failure passes here on its way to the caller. */
  protected handOver<T>(answer: Promise<T>): Promise<T> {
    return answer;
  }

  /** The same for what may have changed something at the host. */
  protected handOverWrite<T>(answer: Promise<T>): Promise<T> {
    return this.handOver(answer);
  }

  /** iOS: the last answer at once, while the host's newest one is fetched for the next call. */
  private async getFromStoredCopy(apiMethod: string, params?: object): Promise<unknown> {
    const copy = window.AppConfig?.getData?.(apiMethod);
    const fresh = this.read(apiMethod, params).then((answer) => {
      const text = JSON.stringify(answer);
      if (text && text !== copy) window.AppConfig?.setData?.(apiMethod, text);
      return answer;
    });
    if (!copy) return fresh;
    // The member already has the stored copy; a failed refresh is tried again at the next call.
    fresh.catch(() => undefined);
    return parsed(() => copy);
  }

  private read(apiMethod: string, params?: object): Promise<unknown> {
    return this.callSDKRead(apiMethod, 'get', params);
  }
}

function parsed(read: () => string): Promise<unknown> {
  try {
    return Promise.resolve(JSON.parse(read()));
  } catch (error) {
    return Promise.reject((error as Error).message);
  }
}
