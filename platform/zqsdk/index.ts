import { BehaviorSubject, Observable, distinctUntilChanged, filter, from } from 'rxjs';
import { exchange, jsonOf } from './http';
import type { SdkError, SdkMethod, SdkRequest, ZqSdk, ZqSdkEntry } from './types';

/**
 * Our stand-in for the maker's client SDK: plain HTTP and JSON with cookies.
 * Each method has one path below the host's root URL, and each operation its HTTP method.
 */
export const zqsdk: ZqSdkEntry = {
  init: ({ config }) => createSdk(config.domainRootUrl),
};

const VERBS = { get: 'GET', add: 'POST', update: 'PUT', remove: 'DELETE' } as const;
const IN_ADDRESS: readonly string[] = ['GET', 'DELETE'];
/** The card locks are a service of their own, beside the host's other methods. */
const TAMSEL_METHODS: readonly string[] = ['cardsList', 'cardLock'];

function createSdk(rootUrl: string): ZqSdk {
  const state = new BehaviorSubject<boolean | undefined>(undefined);
  let questions = 0;

  /** Without an answer the last known state stands; of several questions only the last one counts. */
  async function refreshAuthStatus(): Promise<void> {
    const question = ++questions;
    const answer = await send(rootUrl + '/api/authentication', 'GET', {}).catch(() => undefined);
    const said = isRecord(answer) ? answer.authenticated : undefined;
    const signedIn = typeof said === 'boolean' ? said : (state.value ?? false);
    if (question === questions) state.next(signedIn);
  }

  const authentication = {
    getAuthenticationState(): Observable<boolean> {
      if (!questions) void refreshAuthStatus();
      return state.pipe(
        filter((signedIn) => signedIn !== undefined),
        distinctUntilChanged(),
      );
    },
    refreshAuthStatus,
  };

  /** The request goes out at once, whether or not anybody listens to its answer. */
  function request(path: string, verb: string, query: object): SdkRequest {
    const answer = send(rootUrl + path, verb, query);
    answer.catch((error: SdkError) => {
      // The host has ended the member's session.
      if (error.__status === 401 && state.value) void refreshAuthStatus();
    });
    return from(answer);
  }

  function createMethod(name: string): SdkMethod {
    const method: SdkMethod = { url: `${TAMSEL_METHODS.includes(name) ? '/tamsel' : '/api'}/${name}` };
    for (const [operation, verb] of Object.entries(VERBS)) {
      method[operation] = (params?: object) => request(method.url ?? '', verb, queryOf(params));
    }
    // Any other name is an interface method of the host, which takes its arguments as they are.
    return new Proxy(method, {
      get: (target, key: string) =>
        target[key] ?? ((...given: unknown[]) => request(`${target.url}/${key}`, 'POST', { given })),
    });
  }

  const logout: SdkMethod = {
    add() {
      const answer = request('/api/logout', 'POST', {});
      answer.subscribe({ complete: () => void refreshAuthStatus(), error: () => void refreshAuthStatus() });
      return answer;
    },
  };

  const methods = new Map<string, unknown>([
    ['authentication', authentication],
    ['logout', logout],
  ]);
  const api = new Proxy({} as ZqSdk['api'], {
    get(_, name: string) {
      if (!methods.has(name)) methods.set(name, createMethod(name));
      return methods.get(name);
    },
  });
  return { api };
}

function queryOf(params: object = {}): object {
  return (params as { query?: object }).query ?? {};
}

async function send(url: string, verb: string, query: object): Promise<unknown> {
  const inAddress = IN_ADDRESS.includes(verb);
  const language = { 'Accept-Language': navigator.language || 'en' };
  const options: RequestInit = inAddress
    ? { method: verb, headers: language }
    : { method: verb, headers: { ...language, 'Content-Type': 'application/json' }, body: JSON.stringify(query) };
  const answer = await exchange(inAddress ? url + addressQuery(query) : url, options);
  const { status } = answer;
  const json = jsonOf(answer);
  const body = json === undefined ? {} : json;
  return isRecord(body) && status !== 200 ? { ...body, __status: status } : body;
}

function addressQuery(query: object): string {
  const fields = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]);
  return fields.length ? `?${String(new URLSearchParams(fields))}` : '';
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
