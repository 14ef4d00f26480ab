import { Directive, ElementRef, inject, input } from '@angular/core';

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/** For a postal code. People write "V5K 3A2", and the host wants no blank: it goes as it is typed. */
@Directive({ selector: 'input[nuvPostalCode]' })
export class NuvPostalCode {
  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  /** The most characters, if there is a limit. A `maxlength` would count the blank, and cut the end of a pasted code. */
  readonly nuvPostalCode = input(Infinity, { transform: (most: number | '') => most || Infinity });

  constructor() {
    // Before the form hears of the entry.
    this.box.addEventListener('input', () => this.clean(), { capture: true });
  }

  private clean(): void {
    const { value, selectionStart } = this.box;
    const caret = selectionStart ?? value.length;
    const after = withoutBlanks(value.slice(caret));
    const room = Math.max(0, this.nuvPostalCode() - after.length);
    const before = withoutBlanks(value.slice(0, caret)).slice(0, room);
    if (before + after === value) return;
    this.box.value = before + after;
    this.box.setSelectionRange(before.length, before.length);
  }
}
