import { BehaviorSubject, defer, filter, from } from 'rxjs';
import { exchange, jsonOf, noAnswer } from './http';
import { streamOf } from './stream';
import type { SdkDataStore, SdkError, SdkMethod, SdkRequest, SdkStream, ZqSdk, ZqSdkEntry } from './types';

/**
 * Our stand-in for the maker's client SDK: plain HTTP and JSON with cookies.
 * Each method has one path below the host's root URL, and each operation its HTTP method.
 */
export const zqsdk: ZqSdkEntry = {
  init: ({ config }) => createSdk(config.domainRootUrl),
};

const IN_ADDRESS: readonly string[] = ['GET', 'DELETE'];
/** The card locks are a service of their own, beside the host's other methods. */
const TAMSEL_METHODS: readonly string[] = ['cardsList', 'cardLock'];
/** The days in their rows are handed over as date values. */
const WITH_DATES: readonly string[] = ['pfmSpendingBudgetList'];

function createSdk(rootUrl: string): ZqSdk {
  let state = new BehaviorSubject<boolean | undefined>(undefined);
  let questions = 0;

  /** Of several questions only the last one counts. Without an answer the stream fails, and whoever listens anew gets another. */
  async function refreshAuthStatus(): Promise<void> {
    const question = ++questions;
    const answer = await send(rootUrl + '/api/authentication', 'GET', {}).catch(() => undefined);
    if (question !== questions) return;
    if (isRecord(answer) && typeof answer.authenticated === 'boolean') return state.next(answer.authenticated);
    const failed = state;
    state = new BehaviorSubject<boolean | undefined>(undefined);
    failed.error(noAnswer());
  }

  const authentication = {
    getAuthenticationState(): SdkStream<boolean> {
      if (!questions) void refreshAuthStatus();
      return streamOf(state.pipe(filter((signedIn) => signedIn !== undefined)));
    },
    refreshAuthStatus,
  };

  async function ask(url: string, verb: string, query: object): Promise<unknown> {
    try {
      return await send(url, verb, query);
    } catch (error) {
      const { __status, ...refusal } = error as SdkError;
      throw { ...refusal, __status: String(__status) } satisfies SdkError;
    }
  }

  function createMethod(name: string): object {
    const path = `${TAMSEL_METHODS.includes(name) ? '/tamsel' : '/api'}/${name}`;
    const askForDates: typeof ask = (...given) => ask(...given).then(withDates);
    const method = new HostMethod({ _getUrl: () => rootUrl + path }, WITH_DATES.includes(name) ? askForDates : ask);
    // Any other name is an interface method of the host, which takes its arguments as they are.
    const interfaceMethod =
      (key: string) =>
      (...given: unknown[]) =>
        method.request('POST', { given }, `/${key}`);
    return new Proxy(method, {
      get: (_, key: string): unknown => Reflect.get(method, key) ?? interfaceMethod(key),
    });
  }

  const logout: SdkMethod = {
    /** Acts on the call itself, whether or not anybody listens. */
    add() {
      const answer = ask(rootUrl + '/api/logout', 'POST', {});
      void answer.then(refreshAuthStatus, refreshAuthStatus);
      return streamOf(from(answer));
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

class HostMethod {
  constructor(
    readonly dataStore: SdkDataStore,
    private readonly ask: (url: string, verb: string, query: object) => Promise<unknown>,
  ) {}

  get(params?: unknown): SdkRequest {
    return this.request('GET', queryOf(params));
  }

  add(params?: unknown): SdkRequest {
    return this.request('POST', queryOf(params));
  }

  update(params?: unknown): SdkRequest {
    return this.request('PUT', queryOf(params));
  }

  remove(params?: unknown): SdkRequest {
    return this.request('DELETE', queryOf(params));
  }

  request(verb: string, query: object, further = ''): SdkRequest {
    return streamOf(defer(() => this.ask(this.dataStore._getUrl() + further, verb, query)));
  }
}

function queryOf(params: unknown): object {
  return isRecord(params) && typeof params.query === 'object' ? (params.query ?? {}) : {};
}

async function send(url: string, verb: string, query: object): Promise<unknown> {
  const inAddress = IN_ADDRESS.includes(verb);
  const language = { 'Accept-Language': navigator.language || 'en' };
  const options: RequestInit = inAddress
    ? { method: verb, headers: language }
    : { method: verb, headers: { ...language, 'Content-Type': 'application/json' }, body: JSON.stringify(query) };
  const answer = await exchange(inAddress ? url + addressQuery(query) : url, options);
  const { status } = answer;
  const body = jsonOf(answer);
  return status !== 200 && (isRecord(body) || body === undefined) ? { ...body, __status: status } : body;
}

/** A day begins where the device is. */
function withDates(rows: unknown): unknown {
  if (!Array.isArray(rows)) return rows;
  return rows.map((row: unknown) => (isRecord(row) ? { ...row, date: new Date(`${String(row.date)}T00:00`) } : row));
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
