import { ComponentRef, Type, signal } from '@angular/core';
import { RawParams } from '@uirouter/core';
import { Subject } from 'rxjs';
import { placeWithin } from './focus';
import { NuvState, ScreenLifecycle } from './state';

export type Values = Readonly<Record<string, unknown>>;

interface Need {
  readonly what: () => unknown;
  readonly giveWay: () => unknown;
}

/** One screen from its first showing until it is dropped. Its component can inject it. */
export class Screen {
  readonly isShown = signal(false);
  /** The shell brings the screen back to the front, where one of its own views or a page of the host has been. */
  readonly shownAgain = new Subject<void>();
  /** The component's instance, once the outlet has built it. */
  component?: ComponentRef<unknown>;
  /** The parameters and resolved values of its state and of all above it. */
  values: Values = {};
  /** Where in it the member was when it was last left. */
  place?: HTMLElement;
  /** It lives as long as the screen around it, whatever the history holds. */
  isTab = false;
  /** What its component cannot be shown without. */
  readonly needs: Need[] = [];

  private readonly tabs = new Map<NuvState, Screen>();
  private hasEntered = false;

  constructor(
    readonly state: NuvState,
    readonly params: RawParams,
    readonly type: Type<unknown>,
    /** What its own state resolved. */
    readonly resolved: Values = {},
  ) {}

  get lifecycle(): ScreenLifecycle | undefined {
    return this.component?.instance as ScreenLifecycle | undefined;
  }

  /** Whether it stands by when the member moves on. */
  get isKept(): boolean {
    return this.isTab || this.state.cache !== false;
  }

  /** Tells the component, once, that it has come into view. */
  enter(): void {
    if (this.hasEntered || !this.isShown() || !this.component) return;
    this.hasEntered = true;
    const lacking = this.needs.find(({ what }) => !what());
    if (lacking) lacking.giveWay();
    else this.lifecycle?.onEnter?.();
  }

  leave(nextState: string): void {
    this.place = this.component && placeWithin(this.component.location.nativeElement as HTMLElement);
    this.lifecycle?.onLeave?.(nextState);
    this.hasEntered = false;
    this.isShown.set(false);
  }

  /** Another one of the same state with the same values, to stand in its place as if it had always been there. */
  anew(): Screen {
    const screen = new Screen(this.state, this.params, this.type, this.resolved);
    screen.values = this.values;
    screen.isShown.set(this.isShown());
    screen.hasEntered = this.hasEntered;
    return screen;
  }

  tabOf(state: NuvState): Screen | undefined {
    return this.tabs.get(state);
  }

  keepAsTab(tab: Screen): void {
    const former = this.tabOf(tab.state);
    if (former !== tab) former?.drop();
    tab.isTab = true;
    this.tabs.set(tab.state, tab);
  }

  drop(): void {
    const { component } = this;
    if (!component) return;
    this.component = undefined;
    this.needs.length = 0;
    this.hasEntered = false;
    component.destroy();
  }
}
