/*
 * Lets tests act as a browser: requests go straight to the host or its control, and cookies are
 * carried from one answer to the next request. The SDK is brought onto the same path by replacing
 * the global `fetch`.
 */
import { zqsdk } from '@platform/zqsdk';
import type { SdkError, SdkOperation, ZqSdk } from '@platform/zqsdk/types';
import { control, Wishes } from '../../control';
import { host } from '..';

export const ROOT = '/api-proxy/host/brindle.com/';

/** A browser with cookies of its own, whose requests reach the host without a network. */
export class Browser {
  readonly sdk: ZqSdk = zqsdk.init({ config: { domainRootUrl: ROOT, platform: 'mobile' } });
  private readonly cookies = new Map<string, string>();

  readonly fetch = async (path: string, options: RequestInit = {}): Promise<Response> => {
    const cookie = [...this.cookies].map((pair) => pair.join('=')).join('; ');
    const app = path.startsWith('/simulator/') ? control : host;
    const response = await app.request(path, { ...options, headers: { ...options.headers, cookie } });
    // Only the name and value are kept; attributes such as the path are dropped, so every cookie
    // goes along with every request.
    for (const [name, value] of response.headers.getSetCookie().map((text) => text.split(/[=;]/)))
      this.cookies.set(name, value);
    return response;
  };

  async tellHost(wishes: Wishes): Promise<void> {
    const { ok } = await this.fetch('/simulator/control', { method: 'POST', body: JSON.stringify(wishes) });
    expect(ok).toBe(true);
  }

  ask(method: string, operation: string, query: object = {}): Promise<unknown> {
    // Set again for each question, so that several browsers can take turns, each with its own
    // cookies.
    vi.stubGlobal('fetch', this.fetch);
    const answer = (this.sdk.api[method]?.[operation] as SdkOperation)({ query }).toPromise();
    return answer.catch((refusal: SdkError) => Promise.reject({ ...refusal, __status: Number(refusal.__status) }));
  }
}
