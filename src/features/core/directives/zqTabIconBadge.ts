/*
 * Sets the badge of each bar at the middle of its messages icon and reveals it. While the icon or
 * the badge is absent from the document it looks again every half second, and a turn of the device
 * starts the same delay. Destruction removes the listener and the pending timer.
 */
import { DestroyRef, Directive, afterNextRender, inject } from '@angular/core';

const AGAIN_MS = 500;

/** Places the count of messages at the messages icon of a bar, once both are on the page and after every turn of the device. */
@Directive({ selector: 'zq-tab-icon-badge', host: { hidden: '' } })
export class ZqTabIconBadge {
  private waiting?: ReturnType<typeof setTimeout>;

  constructor() {
    const turned = (): void => this.placeSoon();
    window.addEventListener('orientationchange', turned);
    afterNextRender(() => this.place());
    inject(DestroyRef).onDestroy(() => {
      window.removeEventListener('orientationchange', turned);
      clearTimeout(this.waiting);
    });
  }

  private place(): void {
    const icons = [...document.querySelectorAll('.iconAlt-sm_messages')];
    if (!icons.length || !document.querySelector('.zq-badge')) {
      this.placeSoon();
      return;
    }
    for (const icon of icons) {
      // The icon may sit inside a nuv-icon, whose parent is then the bar; the badge must be a
      // direct child of that bar.
      const bar = (icon.closest('nuv-icon') ?? icon).parentElement;
      const badge = bar?.querySelector<HTMLElement>(':scope > .badge');
      if (!bar || !badge) continue;
      const { left, width } = icon.getBoundingClientRect();
      // Turns viewport positions into an offset within the bar: an icon at 110 and 24 wide, in a
      // bar at 10, gives 110 - 10 + 12 = 112px.
      badge.style.left = `${left - bar.getBoundingClientRect().left + width / 2}px`;
      badge.classList.remove('badge-hidden');
    }
  }

  private placeSoon(): void {
    // One timer at most is pending, so several turns in quick succession lead to one placing.
    clearTimeout(this.waiting);
    this.waiting = setTimeout(() => this.place(), AGAIN_MS);
  }
}
