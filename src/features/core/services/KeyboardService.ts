import { Injectable } from '@angular/core';
import { isAndroid } from '@common/platform';

const SCROLLING = '.content';
const BELOW = '.footer:not(.popup > *)';

/**
 * On Android the keyboard covers the page: content gets room below it, so that it can be scrolled into sight. The footer
 * lies behind the keyboard then, and takes no room of its own.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly changed = new Map<HTMLElement, () => void>();

  private readonly show = (event: Event): void => {
    if (!isAndroid()) return;
    const { keyboardHeight = 0 } = event as Event & { keyboardHeight?: number };
    for (const area of document.querySelectorAll<HTMLElement>(SCROLLING))
      this.setMargin(area, 'marginBottom', keyboardHeight);
    for (const footer of document.querySelectorAll<HTMLElement>(BELOW))
      this.setMargin(footer, 'marginTop', -Math.min(footer.offsetHeight, keyboardHeight));
    document.activeElement?.scrollIntoView({ block: 'nearest' });
  };

  private readonly hide = (): void => {
    this.changed.forEach((restore) => restore());
    this.changed.clear();
  };

  addKeyboardEvents(): void {
    window.addEventListener('native.keyboardshow', this.show);
    window.addEventListener('native.keyboardhide', this.hide);
  }

  removeKeyboardEvents(): void {
    window.removeEventListener('native.keyboardshow', this.show);
    window.removeEventListener('native.keyboardhide', this.hide);
  }

  removeKeyboardMargins(): void {
    this.hide();
  }

  private setMargin(element: HTMLElement, side: 'marginTop' | 'marginBottom', pixels: number): void {
    const before = element.style[side];
    if (!this.changed.has(element)) this.changed.set(element, () => (element.style[side] = before));
    element.style[side] = `${pixels}px`;
  }
}
