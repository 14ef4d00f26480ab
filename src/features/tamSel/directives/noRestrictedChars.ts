import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { withoutRestrictedChars } from '../services/restrictedChars';

/** Takes emoji and some signs out of whatever the member enters. */
@Directive({ selector: 'input[noRestrictedChars]' })
export class NoRestrictedChars {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  constructor() {
    // Before the form hears of the entry, so that its model only ever holds a clean text.
    const entered = (): void => this.clean();
    this.field.addEventListener('input', entered, { capture: true });
    inject(DestroyRef).onDestroy(() => this.field.removeEventListener('input', entered, { capture: true }));
  }

  private clean(): void {
    const { value, selectionEnd } = this.field;
    const cleaned = withoutRestrictedChars(value);
    if (cleaned === value) return;
    const caret = withoutRestrictedChars(value.slice(0, selectionEnd ?? value.length)).length;
    this.field.value = cleaned;
    this.field.setSelectionRange(caret, caret);
  }
}
