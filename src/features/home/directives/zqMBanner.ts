/*
 * Shows the banners in turn in one place: a timer moves `current` on every eight seconds, and a
 * banner whose picture fails to load gives way to an error text. The input list is the source. A
 * change to it puts `current` back to the first banner, starts a new timer and fills `slides`
 * afresh, which drops earlier error texts. Picture errors reach the class through one listener on
 * the host element.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { Banner } from '../services/serviceBanner';

const ROTATION_MS = 8000;

/** The marketing banners, one after the other in the same place. */
@Component({
  selector: 'zq-m-banner',
  templateUrl: './html/zq-m-banner.html',
  styleUrl: './html/zq-m-banner.css',
  encapsulation: ViewEncapsulation.None,
  imports: [NuvIcon, RichText],
})
export class ZqMBanner {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly banners = input.required<readonly Banner[]>();
  readonly closeable = input(false);

  readonly onDismiss = output();
  readonly onBannerClick = output<Banner>();

  readonly spoken = spoken;
  /** The banners, with an error in place of each whose picture did not load. */
  readonly slides = linkedSignal(() => this.banners());
  readonly current = signal(0);

  constructor() {
    // Reading `banners()` makes this run again for a new list. The timer's step wraps round, so
    // three banners go 0, 1, 2, 0.
    effect((onCleanup) => {
      const { length } = this.banners();
      this.current.set(0);
      const rotation = setInterval(() => this.current.update((index) => (index + 1) % length), ROTATION_MS);
      onCleanup(() => clearInterval(rotation));
    });
    // A picture's error does not bubble.
    const failed = (event: Event): void => this.pictureFailed(event.target as HTMLImageElement);
    // The capture phase passes through the host even for events that do not bubble, so one
    // listener also serves pictures rendered later.
    this.element.addEventListener('error', failed, true);
    // Removal needs the same function and the same capture flag, or the listener would stay.
    inject(DestroyRef).onDestroy(() => this.element.removeEventListener('error', failed, true));
  }

  /**
   * The position of the picture's banner in the page serves as its index in `slides`, so both must
   * keep the same order.
   */
  private pictureFailed(picture: HTMLImageElement): void {
    const index = [...this.element.querySelectorAll('.banner')].findIndex((banner) => banner.contains(picture));
    // The address as written in the markup, escaped because it goes into markup again.
    const address = `<code>${escapeMarkup(picture.getAttribute('src'))}</code>`;
    const error: Banner = {
      id: `error-banner-${index}`,
      src: `<h4>Error</h4><p>There was an error loading the banner at URL: ${address}</p>`,
    };
    // `with` gives a copy, so the parent's array is not changed.
    this.slides.update((slides) => slides.with(index, error));
  }
}
