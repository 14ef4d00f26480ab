import { Type } from '@angular/core';
import { ParamDeclaration, RawParams } from '@uirouter/core';

/** What a state's resolve may ask for while its screen is being prepared. */
export interface Preparing {
  readonly params: RawParams;
  /** A value that a state above this one resolves. */
  above<T>(name: string): Promise<T>;
}

/** A place in the app. Its name tells where it lies in the tree: `app.alerts_language` is below `app`. */
export interface NuvState {
  readonly name: string;
  readonly url?: string;
  readonly params?: Record<string, ParamDeclaration | string | number | boolean | null>;
  readonly abstract?: boolean;
  /** The state to open in place of this one. */
  readonly redirectTo?: string;
  /**
   * The state that takes this one's place at sign-out: for a screen whose address holds something of the member, or
   * that nobody else may use.
   */
  readonly afterSignOut?: string;
  /** It needs no member. All others ask for a sign-in once one has ended. */
  readonly isOpenToAll?: boolean;
  /** The screen's component; a state without one only groups the states below it. */
  readonly loadComponent?: () => Promise<Type<unknown>>;
  /**
   * Values that must be there before the screen opens. It and the screens below have them through `resolved`, or as
   * inputs of the same name. Each runs where `inject` works.
   */
  readonly resolve?: Record<string, (preparing: Preparing) => unknown>;
  /** False: the screen is built anew each time. Otherwise it is kept while the member moves on, and stands as it was on the way back. */
  readonly cache?: boolean;
  /** The screens of the states below are tabs: each stays alive for as long as this screen stands. */
  readonly tabs?: boolean;
  /** The screen appears where its parent's did, not inside it. */
  readonly inPlaceOfParent?: boolean;
  /** Answers false on a device that has no use for the screen: its code is not fetched ahead there. */
  readonly isUsable?: () => boolean;
}

/** Implemented by a screen's component that wants to know when it comes into view and leaves it. */
export interface ScreenLifecycle {
  onEnter?(): void;
  onLeave?(nextState: string): void;
  /** After every move that ends at this screen's state or at one below it, before the screens inside hear `onEnter`. */
  onEnterWithin?(state: string): void;
}

/** The name of the state above; empty for the outermost. */
export function parentOf(stateName: string): string {
  return stateName.split('.').slice(0, -1).join('.');
}
