import { Injectable } from '@angular/core';
import { ScrollPosition } from '../directives/infiniteScroll';
import { Results } from './placeSearch';

export interface ScrollState extends Results {
  readonly scrollPosition: ScrollPosition;
}

/** Holds the list as it stood while the member looks at one of its places. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmScrollCacheService {
  private state?: ScrollState;

  setScrollState(state: ScrollState): void {
    this.state = state;
  }

  getScrollState(): ScrollState | undefined {
    return this.state;
  }

  hasCachedState(): boolean {
    return !!this.state;
  }

  clear(): void {
    this.state = undefined;
  }
}
