import { Directive, inject } from '@angular/core';
import { NgControl } from '@angular/forms';

/** A phone number may be typed in any way; when its field is left, only the digits stay. */
@Directive({ selector: 'input[nonDigitRemove]', host: { '(blur)': 'keepDigits()' } })
export class NonDigitRemove {
  private readonly field = inject(NgControl);

  keepDigits(): void {
    const typed = String(this.field.value ?? '');
    const digits = typed.replace(/\D/g, '');
    if (digits === typed) return;
    this.field.control?.markAsDirty();
    this.field.control?.setValue(digits);
  }
}
