import { Component, ElementRef, input, viewChild } from '@angular/core';

/** The ring in the middle of a payment's views, around a sign or a number. */
@Component({
  selector: 'nuv-tap-ring',
  templateUrl: './html/tap-ring.html',
  styleUrl: './html/tap-ring.css',
  host: { '[class]': 'look()' },
})
export class TapRing {
  private readonly progress = viewChild<ElementRef<SVGElement>>('progress');

  readonly look = input<'plain' | 'danger' | 'declined'>('plain');
  /** With it, a second ring grows over the first in so many seconds. */
  readonly fillsIn = input<number>();

  /** The second ring is empty again. */
  restart(): void {
    for (const growing of this.progress()?.nativeElement.getAnimations?.() ?? []) growing.currentTime = 0;
  }
}
