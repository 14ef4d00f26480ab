import { Component, input } from '@angular/core';
import { NuvIconSuccess } from './nuvIcons';

@Component({
  selector: 'zq-m-success-message',
  template: `<div class="box success" role="status">
    <nuv-icon-success />
    <div class="strong">{{ message() }}</div>
  </div>`,
  imports: [NuvIconSuccess],
})
export class ZqMSuccessMessage {
  readonly message = input.required<string>();
}
