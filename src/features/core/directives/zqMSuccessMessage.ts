/*
 * Shows a message as plain text in a box whose `status` role lets screen readers announce it
 * without interrupting.
 */
import { Component, input } from '@angular/core';
import { NuvIcon } from './nuvIcon';

@Component({
  selector: 'zq-m-success-message',
  template: `<div class="box success" role="status">
    <nuv-icon name="success" />
    <div class="strong">{{ message() }}</div>
  </div>`,
  imports: [NuvIcon],
})
export class ZqMSuccessMessage {
  readonly message = input.required<string>();
}
