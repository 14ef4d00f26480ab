import { FactoryProvider } from '@angular/core';
import { ZQSDK } from '@core/services/zqsdk';
import { streamOf } from '@platform/zqsdk/stream';
import { SdkDataStore, SdkError, SdkRequest, ZqSdk } from '@platform/zqsdk/types';
import { Subject, defer } from 'rxjs';

type Answer = (params: unknown, ...further: unknown[]) => unknown;

/**
 * An online-banking host for unit tests. It answers what it was told to answer, and notes what it was asked:
 *
 *     const host = new FakeHost().answers('memberAccounts.get', { memberships: [] }).refuses('touchID.update', 430);
 *     TestBed.configureTestingModule({ providers: [host.provider] });
 *
 * An answer may be a promise, or a function of the request's parameters.
 */
export class FakeHost {
  /** Each request with its parameters, such as ["logout.add", {}]. */
  readonly asked: [request: string, params: unknown, ...further: unknown[]][] = [];
  /** What the host reports of the member's sign-in. After a failure a test puts a new one in its place. */
  signedIn = new Subject<boolean>();
  /** How often the app had the sign-in checked anew. */
  refreshed = 0;
  private readonly told = new Map<string, Answer>();

  readonly sdk = {
    api: new Proxy({} as ZqSdk['api'], {
      get: (_, method: string) => (method === 'authentication' ? this.authentication : this.method(method)),
    }),
  };
  readonly provider: FactoryProvider = { provide: ZQSDK, useFactory: () => this.sdk };

  private readonly authentication = {
    getAuthenticationState: () => streamOf(this.signedIn),
    refreshAuthStatus: () => void this.refreshed++,
  };

  answers(request: string, answer: unknown): this {
    this.told.set(request, typeof answer === 'function' ? (answer as Answer) : () => answer);
    return this;
  }

  refuses(request: string, status: number, body: SdkError['body'] = {}): this {
    return this.answers(request, () =>
      Promise.reject({ __status: status, body, error: `${status}` } satisfies SdkError),
    );
  }

  neverAnswers(request: string): this {
    return this.answers(request, new Promise(() => undefined));
  }

  /** Keeps the answer back until the test calls what it gets here, with the answer. */
  answersLater(request: string): (answer: unknown) => void {
    let give: (answer: unknown) => void;
    this.answers(request, new Promise((resolve) => (give = resolve)));
    return (answer) => give(answer);
  }

  /** The requests alone, in order. */
  requests(): string[] {
    return this.asked.map(([request]) => request);
  }

  private method(method: string): object {
    const dataStore: SdkDataStore = { _getUrl: () => `/${method}` };
    const operation = (name: string) => this.send.bind(this, `${method}.${name}`);
    return new Proxy(
      { dataStore },
      { get: (target, name: string): unknown => Reflect.get(target, name) ?? operation(name) },
    );
  }

  /** Nothing is asked before somebody listens. */
  private send(request: string, params: unknown, ...further: unknown[]): SdkRequest {
    return streamOf(
      defer(() => {
        this.asked.push([request, params, ...further]);
        const notTold: Answer = () => Promise.reject({ __status: 404, body: {}, error: '404' } satisfies SdkError);
        const told = this.told.get(request) ?? notTold;
        return Promise.resolve().then(() => told(params, ...further));
      }),
    );
  }
}
