import { Directive, ElementRef, afterEveryRender, inject, input } from '@angular/core';

/**
 * Shows a check box or switch as the screen's value says, also when the screen has refused the member's change:
 * the browser turns the box before anybody is asked, and an ordinary binding sees no new value.
 */
@Directive({ selector: 'input[nuvChecked]' })
export class NuvChecked {
  readonly nuvChecked = input.required<boolean>();

  constructor() {
    const box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    afterEveryRender(() => (box.checked = this.nuvChecked()));
  }
}
