/*
 * Lists the personal messages it is given and opens the tapped one on the detail screen. It passes
 * on the id alone, and the screens behind it look the message up by that.
 */
import { Component, inject, input } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { StateService } from '@uirouter/core';
import { PersonalMessage } from '../services/serviceMessages';
import { InboxRow } from './inboxRow';

/** The list of personal messages. */
@Component({
  selector: 'zq-m-personal-messages',
  templateUrl: './html/zq-m-personal-messages.html',
  host: { class: 'stack' },
  imports: [InboxRow, NuvLeftOut, RichText],
})
export class ZqMPersonalMessages {
  private readonly $state = inject(StateService);

  readonly messages = input.required<readonly PersonalMessage[]>();
  readonly textProperties = input.required<Properties>();

  open({ id }: PersonalMessage): void {
    // The id becomes text because it is part of the address, as in "/detail/42".
    this.$state.go('app.messages.detail', { id: String(id), type: 'personal' });
  }
}
