import {
  DestroyRef,
  Directive,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  computed,
  contentChildren,
  inject,
  model,
} from '@angular/core';

/** As a part of a slide's width. */
const ARRIVED = 0.01;

/**
 * A row of slides, one on view at a time. It is moved by swipes, the arrow keys, buttons and its `index`, counted from 0:
 *
 *     <button class="round" [attr.aria-disabled]="box.isStart()" (click)="box.previousSlide()">…</button>
 *     <div nuvSlideBox #box="slideBox" [(index)]="page">
 *       @for (account of accounts(); track account) {
 *         <div nuvSlide #slide="slide">… @defer (when slide.isShowing()) { … }</div>
 *       }
 *     </div>
 *
 * What lies on the other slides can be neither tapped nor reached by keyboard.
 */
@Directive({
  selector: '[nuvSlideBox]',
  exportAs: 'slideBox',
  host: {
    class: 'slides',
    role: 'group',
    '[attr.tabindex]': 'last() > 0 ? 0 : null',
    '[attr.aria-label]': 'last() > 0 ? `${index() + 1} / ${last() + 1}` : null',
    '(scroll)': 'follow()',
    '(pointerdown)': 'letGo()',
    '(wheel)': 'letGo()',
    '(keydown.arrowLeft)': 'moveByKey($event, -1)',
    '(keydown.arrowRight)': 'moveByKey($event, 1)',
  },
})
export class SlideBox {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly slides = contentChildren<Slide>(Slide);
  /** On the way to the slide that `index` names, not led by a finger: the slides that pass do not count. */
  private isMoving = false;
  /** The box's size when it was last placed. */
  private placedSize = '';

  readonly index = model(0);
  readonly last = computed(() => Math.max(0, this.slides().length - 1));
  readonly isStart = computed(() => this.index() <= 0);
  readonly isEnd = computed(() => this.index() >= this.last());
  readonly showing = computed(() => this.slides().at(this.index()));

  constructor() {
    let placed: readonly Slide[] | undefined;
    afterRenderEffect(() => {
      const index = this.index();
      if (placed) this.moveTo(index, this.slides() === placed ? 'auto' : 'instant');
      placed = this.slides();
    });
    // Turning the device, or coming back to a kept screen, must not leave the box between two slides.
    // A new box is placed here too: measuring it any earlier would lay out a screen that is only half built.
    const resized = new ResizeObserver(() => {
      this.placedSize = this.size();
      this.moveTo(this.index(), 'instant');
    });
    afterNextRender(() => resized.observe(this.element));
    inject(DestroyRef).onDestroy(() => resized.disconnect());
  }

  previousSlide(): void {
    if (!this.isStart()) this.go(this.index() - 1);
  }

  nextSlide(): void {
    if (!this.isEnd()) this.go(this.index() + 1);
  }

  protected moveByKey(event: Event, step: -1 | 1): void {
    event.preventDefault();
    // The slide that holds the focus is about to leave.
    this.element.focus({ preventScroll: true });
    if (step < 0) this.previousSlide();
    else this.nextSlide();
  }

  protected letGo(): void {
    this.isMoving = false;
  }

  protected follow(): void {
    // No swipe: WebKit snaps to any slide when the size changes, before the observer can place the box anew.
    if (this.size() !== this.placedSize) return;
    const place = this.element.scrollLeft / this.slideWidth();
    if (!this.isMoving) this.index.set(Math.round(place));
    else if (Math.abs(place - this.index()) < ARRIVED) this.isMoving = false;
  }

  private go(index: number): void {
    this.isMoving = true;
    this.index.set(index);
  }

  private moveTo(index: number, behavior: ScrollBehavior): void {
    const left = index * this.slideWidth();
    // Under a finger the index follows the box, not the other way round.
    const isLed = !this.isMoving && Math.abs(this.element.scrollLeft - left) <= this.slideWidth() / 2;
    if (behavior === 'auto' && isLed) return;
    this.isMoving = behavior === 'auto';
    this.element.scrollTo({ left, behavior });
  }

  private size(): string {
    return `${this.element.clientWidth} × ${this.element.clientHeight}`;
  }

  private slideWidth(): number {
    return this.element.scrollWidth / (this.last() + 1);
  }
}

@Directive({
  selector: '[nuvSlide]',
  exportAs: 'slide',
  host: { class: 'slide', '[inert]': '!isShowing()' },
})
export class Slide {
  private readonly box = inject(SlideBox);

  readonly isShowing = computed(() => this.box.showing() === this);
}
