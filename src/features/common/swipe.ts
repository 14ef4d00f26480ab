/*
 * Compares where the pointer went down with where it came up, and emits a direction if the way was
 * long enough. The handlers share a flag: `begin` clears it, `end` sets it after a swipe, and
 * `filterTap` uses it up on the click.
 */
import { Directive, output } from '@angular/core';

export type SwipeDirection = 'left' | 'right' | 'up' | 'down';

const SHORTEST = 20;

/** Reports a swipe across the element, such as a switch. The tap that ends the swipe does nothing else. */
@Directive({
  selector: '[nuvSwipe]',
  host: {
    '[style.touch-action]': "'pan-y'",
    '(pointerdown)': 'begin($event)',
    '(pointerup)': 'end($event)',
    '(click)': 'filterTap($event)',
  },
})
export class NuvSwipe {
  private begun?: PointerEvent;
  private swiped = false;

  readonly nuvSwipe = output<SwipeDirection>();

  begin(event: PointerEvent): void {
    this.begun = event;
    // No click need follow a swipe, and a flag left standing would swallow the next tap.
    this.swiped = false;
    (event.target as Element).setPointerCapture?.(event.pointerId);
  }

  end(event: PointerEvent): void {
    if (!this.begun) return;
    const [across, down] = [event.clientX - this.begun.clientX, event.clientY - this.begun.clientY];
    this.begun = undefined;
    // The longer axis counts: 30 across and 10 down is a swipe, 5 and 5 stays a tap.
    if (Math.max(Math.abs(across), Math.abs(down)) < SHORTEST) return;
    this.swiped = true;
    this.nuvSwipe.emit(Math.abs(across) >= Math.abs(down) ? (across > 0 ? 'right' : 'left') : down > 0 ? 'down' : 'up');
  }

  filterTap(event: Event): void {
    if (this.swiped) event.preventDefault();
    this.swiped = false;
  }
}
