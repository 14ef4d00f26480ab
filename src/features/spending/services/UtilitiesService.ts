import { Injectable, inject } from '@angular/core';
import { ALL_ACCOUNTS, RememberedSelection } from './rememberedSelection';

/** Exactly one of the two. */
interface Selection {
  accountId?: string;
  groupId?: string;
}

@Injectable({ providedIn: 'root' })
export class UtilitiesService {
  private readonly selection = inject(RememberedSelection);

  /** Asks for what the member looked at last on the spending screens: one account, a group, or all of them. */
  addAccountIdOrGroupIdTo<Q extends object>(param: Q & Selection): Q & Selection {
    const accountId = this.selection.accountId();
    delete param.accountId;
    delete param.groupId;
    return Object.assign(param, accountId ? { accountId } : { groupId: this.selection.groupId() ?? ALL_ACCOUNTS });
  }

  /** After the delay, brings the element with that id to the top of the area that scrolls it, if it is on the page. */
  scrollToSeletedElement(elementId: string, shouldAnimate = false, milliseconds = 0): void {
    const scroll = (): void =>
      document.getElementById(elementId)?.scrollIntoView({ block: 'start', behavior: scrollBehavior(shouldAnimate) });
    setTimeout(scroll, milliseconds);
  }
}

export function scrollBehavior(shouldAnimate = true): ScrollBehavior {
  return shouldAnimate && !matchMedia('(prefers-reduced-motion: reduce)').matches ? 'smooth' : 'instant';
}
