import { Component } from '@angular/core';
import { NuvIcon } from './nuvIcon';
import { RichText } from './richText';
import { ZqMErrorMessage } from './zqMErrorMessage';

/** The message box of the mobile-debit screens: its title and details are markup. */
@Component({
  selector: 'zq-m-p-error-message',
  templateUrl: './html/zq-m-p-error-message.html',
  imports: [NuvIcon, RichText],
})
export class ZqMPErrorMessage extends ZqMErrorMessage {}
