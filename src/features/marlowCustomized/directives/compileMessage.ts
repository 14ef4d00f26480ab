import { Directive, input } from '@angular/core';

/** Shows the markup of a message as rich text. Nothing in it runs. */
@Directive({ selector: '[compileMessage]', host: { class: 'rich', '[innerHTML]': 'compileMessage()' } })
export class CompileMessage {
  readonly compileMessage = input.required<string>();
}
