import { Injectable, inject } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { HostHttp, HttpQuery, onHost } from '@core/services/hostHttp';
import { refusalOf } from '@core/services/refusal';

const NOT_AVAILABLE = 'The content is not available.';
const NOT_FOUND = 404;
const NO_ANSWER = 0;

/** Where a profile or the full text of a resolution lies. */
export function contentAddress(path: string): string {
  return onHost(`/SharedContent/OnlineVoting/${path}`);
}

export function isPdf(address: string): boolean {
  return address.endsWith('.pdf');
}

/** The election's pages are written for the host's own site; the app shows their middle. */
@Injectable({ providedIn: 'root' })
export class VotingContent {
  private readonly http = inject(HostHttp);

  /** The markup to show: the page's, or a sentence on why there is none. */
  async getContent(address: string, query?: HttpQuery): Promise<string> {
    try {
      return partToShow(await this.http.getPage(address, query)) ?? NOT_AVAILABLE;
    } catch (failure) {
      const { status, statusText } = refusalOf(failure);
      const reason = status === NOT_FOUND || status === NO_ANSWER ? 'Not Found.' : statusText;
      return escapeMarkup(`${NOT_AVAILABLE} ${reason}`);
    }
  }

  /** Without a token the page is asked for all the same: not every host wants one. */
  async getProfile(address: string): Promise<string> {
    const { token } = await this.http.getToken().catch(() => ({ token: '' }));
    return this.getContent(address, { token: token || undefined });
  }
}

function partToShow(page: string): string | undefined {
  const body = page.replace(/^[\s\S]*<body[^>\n]*>/i, '').replace(/<\/body>[\s\S]*/i, '');
  const parsed = new DOMParser().parseFromString(`<div>${body}</div>`, 'text/html');
  return parsed.querySelector(page.includes('class="Popup') ? '#mainContent' : 'div.onlinevoting')?.innerHTML;
}
