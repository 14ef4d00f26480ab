import { Observable, ReplaySubject, distinctUntilChanged, from } from 'rxjs';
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
  const signedIn = new ReplaySubject<boolean>(1);
  let asked = false;

  async function refreshAuthStatus(): Promise<void> {
    asked = true;
    try {
      const answer = await send(rootUrl + '/api/authentication', 'GET', {});
      signedIn.next((answer as { authenticated?: boolean }).authenticated === true);
    } catch {
      signedIn.next(false);
    }
  }

  const authentication = {
    getAuthenticationState(): Observable<boolean> {
      if (!asked) void refreshAuthStatus();
      return signedIn.pipe(distinctUntilChanged());
    },
    refreshAuthStatus,
  };

  const logout: SdkMethod = { add: () => request(send(rootUrl + '/api/logout', 'POST', {}).finally(() => void refreshAuthStatus())) };

  const methods = new Map<string, unknown>([['authentication', authentication], ['logout', logout]]);
  const api = new Proxy({} as ZqSdk['api'], {
    get(_, name: string) {
      if (!methods.has(name)) methods.set(name, createMethod(rootUrl, name));
      return methods.get(name);
    },
  });
  return { api };
}

function createMethod(rootUrl: string, name: string): SdkMethod {
  const method: SdkMethod = { url: `/api/${name}` };
  for (const [operation, verb] of Object.entries(VERBS)) {
    method[operation] = (params?: object) => request(send(rootUrl + method.url, verb, queryOf(params)));
  }
  // Any other name is an interface method of the host, which takes its arguments as they are.
  return new Proxy(method, {
    get: (target, key: string) => target[key] ?? ((...given: unknown[]) => request(send(`${rootUrl}${target.url}/${key}`, 'POST', { given }))),
  });
}

function queryOf(params: object = {}): object {
  return (params as { query?: object }).query ?? {};
}

/** The request goes out at once, whether or not anybody listens to its answer. */
function request(answer: Promise<unknown>): SdkRequest {
  answer.catch(() => undefined);
  return from(answer);
}

async function send(url: string, verb: string, query: object): Promise<unknown> {
  const inAddress = IN_ADDRESS.includes(verb);
  const response = await fetch(inAddress ? url + addressQuery(query) : url, {
    method: verb,
    credentials: 'include',
    headers: inAddress ? {} : { 'Content-Type': 'application/json' },
    body: inAddress ? undefined : JSON.stringify(query),
  }).catch((): never => {
    throw { __status: 0, body: {}, error: '000 No answer' } satisfies SdkError;
  });
  const text = await response.text();
  const body = parse(text);
  if (!response.ok) throw { __status: response.status, body: isRecord(body) ? body : {}, error: `${response.status} ${response.statusText}` } satisfies SdkError;
  return isRecord(body) && response.status !== 200 ? { ...body, __status: response.status } : body;
}

function addressQuery(query: object): string {
  const fields = Object.entries(query).filter(([, value]) => value !== undefined) as [string, unknown][];
  return fields.length ? '?' + String(new URLSearchParams(fields.map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]))) : '';
}

function parse(text: string): unknown {
  try {
    return text ? JSON.parse(text) : {};
  } catch {
    return {};
  }
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
