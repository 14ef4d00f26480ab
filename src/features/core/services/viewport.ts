import { Injectable, computed, signal } from '@angular/core';

const TABLET_WIDTH = 768;

/** The window's size, for everything that is laid out by it. */
@Injectable({ providedIn: 'root' })
export class Viewport {
  private readonly size = signal(measure());

  readonly isTablet = computed(() => this.size().width >= TABLET_WIDTH);
  readonly isPortrait = computed(() => this.size().height >= this.size().width);

  constructor() {
    window.addEventListener('resize', () => this.update());
  }

  /** At one width the greatest height counts: the keyboard takes of it, and does not turn the device. */
  update(): void {
    const { width, height } = measure();
    this.size.update((last) => ({ width, height: width === last.width ? Math.max(height, last.height) : height }));
  }
}

function measure(): { width: number; height: number } {
  return { width: window.innerWidth, height: window.innerHeight };
}
