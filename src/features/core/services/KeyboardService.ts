import { Injectable } from '@angular/core';
import { isAndroid } from '@common/platform';

const SCROLLING = '.content';

/** On Android the keyboard covers the page: content gets room below it, so that it can be scrolled into sight. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly margins = new Map<HTMLElement, string>();

  private readonly show = (event: Event): void => {
    if (!isAndroid()) return;
    const { keyboardHeight } = event as Event & { keyboardHeight?: number };
    document.querySelectorAll<HTMLElement>(SCROLLING).forEach((area) => {
      if (!this.margins.has(area)) this.margins.set(area, area.style.marginBottom);
      area.style.marginBottom = `${keyboardHeight ?? 0}px`;
    });
    document.activeElement?.scrollIntoView({ block: 'nearest' });
  };

  private readonly hide = (): void => {
    this.margins.forEach((margin, area) => (area.style.marginBottom = margin));
    this.margins.clear();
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
}
