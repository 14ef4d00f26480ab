import { Component, inject, signal } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { Properties } from '@common/properties';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { NuvBar } from '@core/services/appBar';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ZqMPersonalMessageForm } from '../directives/zqMPersonalMessageForm';
import { ZqMPersonalMessageReceipt } from '../directives/zqMPersonalMessageReceipt';
import { errorBox } from '../services/messageTexts';
import { ServiceMessages } from '../services/serviceMessages';

/** The member answers a personal message. */
@Component({
  selector: 'nuv-personal-message',
  templateUrl: '../html/personal-message.html',
  imports: [NuvBar, ZqMErrorMessage, ZqMPersonalMessageForm, ZqMPersonalMessageReceipt],
})
export class PersonalMessageController {
  private readonly $serviceMessages = inject(ServiceMessages);
  private readonly busy = busyCover();

  readonly texts = resolved<Properties>('_TextProperties');
  readonly message = this.$serviceMessages.getMessageById(resolved<string | null>('id'));

  readonly replied = signal(false);
  readonly hasError = signal(false);
  readonly error = errorBox(this.texts);

  constructor() {
    needs(() => this.message, 'app.messages.index');
  }

  async submitReply({ reply }: { reply: string }): Promise<void> {
    if (!this.message) return;
    try {
      this.replied.set(await this.busy(this.$serviceMessages.replyMessage(this.message, reply)));
    } catch {
      this.hasError.set(true);
    }
  }
}
