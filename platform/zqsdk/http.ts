import type { SdkError } from './types';

/** How long a read waits for the host. A write waits for good, since the host may have acted. */
export const READ_LIMIT_MS = 20_000;
/** The host may take long to gather the cards for mobile debit. After 90 seconds the member would be asked whether to wait on. */
const CARDS_LIMIT_MS = 89_000;

/** The limit of a read, by its method or address. */
export function readLimitOf(request: string): number {
  return request.includes('paymentsCardsList') ? CARDS_LIMIT_MS : READ_LIMIT_MS;
}

const CHARSET = String.raw`charset\s*=\s*["']?([\w-]+)`;
const CHARSET_OF_HEADER = new RegExp(CHARSET, 'i');
/** A page's scripts and forms may name others. */
const CHARSET_OF_PAGE = new RegExp(String.raw`<meta\s[^>]*${CHARSET}`, 'i');

export interface HttpAnswer {
  readonly status: number;
  readonly isPage: boolean;
  readonly text: string;
}

/** The failure of a request to which nothing came, or nothing that can be used. */
export function noAnswer(why = 'No answer'): SdkError {
  return { __status: 0, body: {}, error: `000 ${why}` };
}

/** One request to the host, with its cookies unless the options say otherwise. Every failure is an `SdkError`. */
export async function exchange(url: string, options: RequestInit): Promise<HttpAnswer> {
  const connection = new AbortController();
  // A web view has only a few connections to a host, and a read that hangs must not keep one.
  const limit = options.method === 'GET' ? setTimeout(() => connection.abort(), readLimitOf(url)) : undefined;
  const [response, text] = await fetch(url, { credentials: 'include', ...options, signal: connection.signal })
    .then(async (response) => [response, isPage(response) ? await pageText(response) : await response.text()] as const)
    .catch(() => Promise.reject(noAnswer()))
    .finally(() => clearTimeout(limit));

  const { ok, status, statusText } = response;
  if (!ok) throw { __status: status, body: reasons(text), error: `${status} ${statusText}` } satisfies SdkError;
  return { status, text, isPage: isPage(response) };
}

function isPage({ headers }: Response): boolean {
  return headers.get('Content-Type')?.includes('html') ?? false;
}

/** `response.text()` takes every page for UTF-8, and a host may keep older ones. */
async function pageText(response: Response): Promise<string> {
  const page = await response.arrayBuffer();
  const header = CHARSET_OF_HEADER.exec(response.headers.get('Content-Type') ?? '');
  const named = (header ?? CHARSET_OF_PAGE.exec(new TextDecoder().decode(page)))?.[1];
  try {
    if (named) return new TextDecoder(named).decode(page);
  } catch {
    // There is no such character set.
  }
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(page);
  } catch {
    // So browsers read an old page that names none.
    return new TextDecoder('windows-1252').decode(page);
  }
}

/** Undefined for an answer without a body. What is no JSON, such as a hotel's sign-in page, is not from the host. */
export function jsonOf({ text, isPage }: HttpAnswer): unknown {
  if (!text && !isPage) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    throw noAnswer('No JSON');
  }
}

function reasons(text: string): SdkError['body'] {
  try {
    const body: unknown = JSON.parse(text);
    return typeof body === 'object' && body !== null ? (body as SdkError['body']) : {};
  } catch {
    // The status alone says what happened.
    return {};
  }
}
