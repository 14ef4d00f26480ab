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

  update(): void {
    this.size.set(measure());
  }
}

function measure(): { width: number; height: number } {
  return { width: window.innerWidth, height: window.innerHeight };
}
