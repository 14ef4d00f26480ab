import { Injectable, inject, signal } from '@angular/core';
import { QuickLink, QuickLinksSettings, QuickLinksStrings, quickLinksOf } from './quickLinkLists';
import { ServiceQuickLinksUrl } from './serviceQuickLinksUrl';

/** Pages that the shell would otherwise show as it kept them. */
const NEVER_KEPT = /INTERAC|Pay Bills/;

@Injectable({ providedIn: 'root' })
export class QuickLinksTransformer {
  private readonly $serviceQuickLinksUrl = inject(ServiceQuickLinksUrl);
  private readonly latest = signal<readonly QuickLink[]>([]);

  /** The last list made. */
  readonly quickLinks = this.latest.asReadonly();

  /** Gives the links at once; each gets its address when the host answers. */
  getTransformedQuickLinks(settings: QuickLinksSettings, strings: QuickLinksStrings): readonly QuickLink[] {
    const links = quickLinksOf(settings, strings);
    links.forEach((link) => void this.findAddress(link));
    this.latest.set(links);
    return links;
  }

  private async findAddress(quickLink: QuickLink): Promise<void> {
    try {
      const { name, link } = await this.$serviceQuickLinksUrl.getLink(quickLink.pageId);
      quickLink.pageUrl = NEVER_KEPT.test(name) ? madeNew(link) : link;
    } catch {
      // Without an address the link opens nothing.
    }
  }
}

function madeNew(address: string): string {
  return `${address}?cacheVersion=${Math.floor(Math.random() * 10_000_000)}`;
}
