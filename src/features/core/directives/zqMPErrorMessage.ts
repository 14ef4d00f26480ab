import { Component, input } from '@angular/core';
import { ErrorMessageModel } from './errorMessageModel';
import { NuvIconAlert } from './nuvIcons';

/** The message box of the mobile-debit screens: its title and details are markup. */
@Component({ selector: 'zq-m-p-error-message', templateUrl: './html/zq-m-p-error-message.html', imports: [NuvIconAlert] })
export class ZqMPErrorMessage {
  /** The box's style: "errors" or "warnings". */
  readonly type = input('errors');
  readonly message = input.required<ErrorMessageModel>();
}
