import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';
import { NuvForm } from './nuvForm';

/**
 * A slider beside the box that holds the control of that name. Two elements under one `formControlName` would drift
 * apart: a form never tells one of them what was entered in the other.
 */
@Directive({
  selector: 'input[nuvSlider]',
  host: { type: 'range', '(input)': 'slide()', '(change)': 'control()?.markAsTouched()' },
})
export class NuvSlider {
  private readonly slider = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly form = inject(NuvForm).form;

  readonly nuvSlider = input.required<string>();

  constructor() {
    afterRenderEffect(() => (this.slider.value = String(this.control()?.value || this.slider.min || 0)));
  }

  control() {
    return this.form()?.field(this.nuvSlider());
  }

  slide(): void {
    this.control()?.markAsDirty();
    this.control()?.setValue(Number(this.slider.value));
  }
}
