import { BehaviorSubject, Observable, distinctUntilChanged, filter, from } from 'rxjs';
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

function createSdk(rootUrl: string): ZqSdk {
  const state = new BehaviorSubject<boolean | undefined>(undefined);
  let questions = 0;

  /** Without an answer the last known state stands; of several questions only the last one counts. */
  async function refreshAuthStatus(): Promise<void> {
    const question = ++questions;
    const signedIn = await send(rootUrl + '/api/authentication', 'GET', {}).then(
      (answer) => (answer as { authenticated?: boolean }).authenticated === true,
      () => state.value ?? false,
    );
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
    const method: SdkMethod = { url: `/api/${name}` };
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
  const { ok, status, statusText, body } = await answerOf(inAddress ? url + addressQuery(query) : url, {
    ...options,
    credentials: 'include',
  });
  if (!ok)
    throw { __status: status, body: isObject(body) ? body : {}, error: `${status} ${statusText}` } satisfies SdkError;
  return isObject(body) && !Array.isArray(body) && status !== 200 ? { ...body, __status: status } : body;
}

async function answerOf(url: string, options: RequestInit) {
  try {
    const response = await fetch(url, options);
    const { ok, status, statusText } = response;
    return { ok, status, statusText, body: parse(await response.text()) };
  } catch {
    throw { __status: 0, body: {}, error: '000 No answer' } satisfies SdkError;
  }
}

function addressQuery(query: object): string {
  const fields = Object.entries(query).filter(([, value]) => value !== undefined) as [string, unknown][];
  return fields.length
    ? '?' +
        String(
          new URLSearchParams(
            fields.map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]),
          ),
        )
    : '';
}

function parse(text: string): unknown {
  try {
    return text ? JSON.parse(text) : {};
  } catch {
    return {};
  }
}

function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
