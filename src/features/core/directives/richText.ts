import { Directive, ElementRef, Injector, OnChanges, SecurityContext, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Webvjump } from '../services/webvjump';
import { keepInItsPlace } from './inItsPlace';
import { linkTarget } from './linkTarget';

const TAG_OR_ENTITY = /[<&]/;

/** Keeps the links within its element from replacing the app's page: each opens in its own place. */
@Directive({ selector: '[outsideLinks]', host: { '(click)': 'follow($event)' } })
export class OutsideLinks {
  /** Most texts hold no link, so the way to the shell is looked up only when one is tapped. */
  private readonly injector = inject(Injector);

  follow(event: Event): void {
    const link = event.target instanceof Element ? event.target.closest('a[href], area[href]') : null;
    if (!link || event.defaultPrevented) return;
    // A tap on a button's label is the button's, whatever the label holds.
    const href = link.closest('button') ? '' : (link.getAttribute('href') ?? '');
    const target = linkTarget(href);
    if (target.opens === 'device') return;
    event.preventDefault();
    if (target.opens !== 'nothing') this.injector.get(Webvjump).follow(target);
  }
}

/** Shows markup of the host or of the texts: `<div [richText]="texts.get('Terms')"></div>`. Nothing in it runs. */
@Directive({
  selector: '[richText]',
  hostDirectives: [OutsideLinks],
  host: { class: 'rich' },
})
export class RichText implements OnChanges {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sanitizer = inject(DomSanitizer);

  readonly richText = input.required<string | null | undefined>();

  /** The sanitiser builds a document for each text, and most texts are only words. */
  ngOnChanges(): void {
    const text = this.richText() ?? '';
    if (!TAG_OR_ENTITY.test(text)) {
      this.element.textContent = text;
    } else {
      this.element.innerHTML = this.sanitizer.sanitize(SecurityContext.HTML, text) ?? '';
      keepInItsPlace(this.element);
    }
  }
}
