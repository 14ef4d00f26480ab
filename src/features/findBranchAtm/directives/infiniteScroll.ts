import { Directive, ElementRef, inject, output } from '@angular/core';

export interface ScrollPosition {
  readonly left: number;
  readonly top: number;
}

/** The share of the way that counts as its end. */
const END = 0.15;

/** A scrolling area that tells when it is scrolled down to near its end. */
@Directive({ selector: '[nuvInfiniteScroll]', host: { '(scroll)': 'scrolled()' } })
export class InfiniteScroll {
  private readonly area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private lastTop = 0;

  readonly nearEnd = output();

  position(): ScrollPosition {
    return { left: this.area.scrollLeft, top: this.area.scrollTop };
  }

  /** Back to where it was, which asks for nothing. */
  jumpTo({ left, top }: ScrollPosition): void {
    this.area.scrollLeft = left;
    this.area.scrollTop = top;
    this.lastTop = this.area.scrollTop;
  }

  glideTo(row: HTMLElement): void {
    const top = this.area.scrollTop + row.getBoundingClientRect().top - this.area.getBoundingClientRect().top;
    this.area.scrollTo({ top, behavior: 'smooth' });
  }

  /** Also for the moment when rows have come: whoever rests at the very end cannot scroll any further. */
  checkEnd(): void {
    const { scrollTop, scrollHeight, clientHeight } = this.area;
    if (scrollTop >= (scrollHeight - clientHeight) * (1 - END)) this.nearEnd.emit();
  }

  scrolled(): void {
    const isDownwards = this.area.scrollTop > this.lastTop;
    this.lastTop = this.area.scrollTop;
    if (isDownwards) this.checkEnd();
  }
}
