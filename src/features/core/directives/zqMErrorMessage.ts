import { Component, input } from '@angular/core';
import { ErrorMessageModel } from './errorMessageModel';
import { NuvIcon } from './nuvIcon';
import { RichText } from './richText';

/** A box with what went wrong, or with a warning. The screen shows it only while there is something to say. */
@Component({
  selector: 'zq-m-error-message',
  templateUrl: './html/zq-m-error-message.html',
  imports: [NuvIcon, RichText],
})
export class ZqMErrorMessage {
  /** The box's style: "errors" or "warnings". */
  readonly type = input('errors');
  readonly message = input.required<ErrorMessageModel>();
}
