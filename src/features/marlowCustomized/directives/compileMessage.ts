import { Directive, ElementRef, inject } from '@angular/core';
import { RichText } from '@core/directives/richText';

/** Shows the markup of a message as rich text. Nothing in it runs. */
@Directive({
  selector: '[compileMessage]',
  hostDirectives: [{ directive: RichText, inputs: ['richText: compileMessage'] }],
})
export class CompileMessage {
  constructor() {
    // A link in it leads where the card around it does.
    const preview = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    preview.addEventListener('click', (event) => event.preventDefault(), { capture: true });
  }
}
