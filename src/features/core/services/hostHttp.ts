import { Injectable } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { answerFrom, optional, record, text } from '@common/shape';
import { NUV } from '@nuv';
import { HttpAnswer, exchange, jsonOf } from '@platform/zqsdk/http';
import { memberCall } from './memberCall';
import { SIGNED_OUT, pendingSignOut } from './pendingSignOut';

/** A field that is null or undefined is left out; an empty text is sent. */
export type HttpQuery = Readonly<Record<string, string | number | null | undefined>>;

const loginToken = record({ token: optional(text, '') });

/** The address of a path, such as "/rest/tsys/transactions", on the host that is configured now. */
export function onHost(path: string): string {
  return NUV.AppConfig.apiBase + path;
}

/** Reads what the host serves beside the SDK. The time limit and the failures are those of the SDK's reads. */
@Injectable({ providedIn: 'root' })
export class HostHttp {
  /** Undefined for an answer without a body. */
  async getJson(address: string, query: HttpQuery = {}): Promise<unknown> {
    return answerAt(address, await get(address, query));
  }

  /**
   * What is open to all. A host may let every page read it, which a web view refuses to do for a request with the
   * host's cookies.
   */
  async getOpenJson(address: string): Promise<unknown> {
    return answerAt(address, await get(address, {}, { credentials: 'same-origin' }));
  }

  /** With a new login token. It never settles once the member's sign-in has ended. */
  async getJsonOfMember(address: string, query: HttpQuery = {}): Promise<unknown> {
    const { token } = await ofMember(memberCall(this.getToken()));
    const headers = { 'X-Nuv-LoginToken': token };
    return answerAt(address, await ofMember(memberCall(get(address, query, { headers }))));
  }

  async getPage(address: string, query: HttpQuery = {}): Promise<string> {
    return (await get(address, query)).text;
  }

  /** The token is empty when the host has none to give. None is taken from a session that the member has left. */
  async getToken(): Promise<{ token: string }> {
    if (pendingSignOut.isMarked()) throw SIGNED_OUT;
    return this.getJson(onHost('/rest/public/Login/token')).then(loginToken);
  }
}

/** A misfit is logged with the path alone: the query may hold what is the member's. */
function answerAt(address: string, answer: HttpAnswer): unknown {
  return answerFrom(new URL(address, document.baseURI).pathname, jsonOf(answer));
}

function get(address: string, query: HttpQuery, options?: RequestInit): Promise<HttpAnswer> {
  const fields = new URLSearchParams();
  for (const [name, value] of Object.entries(query)) {
    if (value !== null && value !== undefined) fields.set(name, String(value));
  }
  const search = String(fields);
  const joint = address.includes('?') ? '&' : '?';
  return exchange(search ? address + joint + search : address, { method: 'GET', ...options });
}
