import { Injectable, InjectionToken, Type, computed, inject, linkedSignal } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { Viewport } from './viewport';

/** The side menu's own widget, which the home feature hands to the frame. Its inputs are `homeTextProperties` and `hamburgerTextProperties`. */
export const SIDE_MENU = new InjectionToken<() => Promise<Type<unknown>>>('side menu');

/** The drawer that holds the side menu on narrow screens. */
@Injectable({ providedIn: 'root' })
export class SideMenu {
  private readonly viewport = inject(Viewport);
  /** A new screen finds it closed, however it came. */
  private readonly opened = linkedSignal({ source: inject(Navigation).currentState, computation: () => false });
  /** Beside the content of a wide screen it is no drawer that could be open. */
  readonly isOpen = computed(() => this.opened() && !this.viewport.isTablet());

  toggle(): void {
    if (!this.viewport.isTablet()) this.opened.update((open) => !open);
  }

  close(): void {
    this.opened.set(false);
  }
}
