import { DestroyRef, Directive, ElementRef, afterEveryRender, inject, input, numberAttribute } from '@angular/core';

type TextField = HTMLInputElement | HTMLTextAreaElement;

/** Refuses an entry that would make the field's text longer: `<input zqMaxLength="25">`. A paste that is too long leaves the text as it was. */
@Directive({ selector: '[zqMaxLength]' })
export class ZqMaxLength {
  private readonly field = inject<ElementRef<TextField>>(ElementRef).nativeElement;
  private accepted = '';

  readonly zqMaxLength = input.required({ transform: numberAttribute });

  constructor() {
    // Before whoever else listens, so that a refused text reaches no model.
    const entered = (): void => {
      this.check(this.accepted);
    };
    this.field.addEventListener('input', entered, { capture: true });
    inject(DestroyRef).onDestroy(() => this.field.removeEventListener('input', entered, { capture: true }));
    afterEveryRender(() => {
      // A text that the screen has put there is cut in the model too.
      if (!this.check(this.accepted || this.field.value))
        this.field.dispatchEvent(new Event('input', { bubbles: true }));
    });
  }

  /** Keeps the field's text if it is short enough, or else puts the other one back. */
  private check(instead: string): boolean {
    const fits = this.field.value.length <= this.zqMaxLength();
    if (!fits) this.field.value = instead.slice(0, this.zqMaxLength());
    this.accepted = this.field.value;
    return fits;
  }
}
