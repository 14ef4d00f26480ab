import { Directive } from '@angular/core';
import { RichText } from '@core/directives/richText';

/** Shows the markup of a message as rich text. Nothing in it runs. */
@Directive({
  selector: '[compileMessage]',
  hostDirectives: [{ directive: RichText, inputs: ['richText: compileMessage'] }],
})
export class CompileMessage {}
