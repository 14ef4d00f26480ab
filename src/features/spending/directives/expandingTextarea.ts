import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** A text area that is always as high as its text. */
@Directive({
  selector: 'textarea[expanding-textarea]',
  host: {
    rows: '1',
    style: 'min-height: 0; resize: none; overflow-y: hidden; padding-block: var(--s3)',
    '(input)': 'fit()',
    '(window:resize)': 'fit()',
  },
})
export class ExpandingTextarea {
  private readonly field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.fit());
  }

  fit(): void {
    const { field } = this;
    // A screen that stands by has no measures.
    if (!field.isConnected) return;
    field.style.height = '0';
    const borders = field.offsetHeight - field.clientHeight;
    field.style.height = `${field.scrollHeight + borders}px`;
  }
}
