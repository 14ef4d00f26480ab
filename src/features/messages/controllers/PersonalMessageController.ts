/*
 * Takes the message that the resolved id names, sends the member's reply through the message
 * service and keeps how that went as one of three outcomes. The outcome is held per message in a
 * module-level store, so a controller built anew for the same message finds it again. Moving on to
 * another state clears it.
 */
import { Component, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { outcomesOf } from '@common/outcomesOf';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { ZqMPersonalMessageForm } from '../directives/zqMPersonalMessageForm';
import { ZqMPersonalMessageReceipt } from '../directives/zqMPersonalMessageReceipt';
import { errorBox } from '../services/messageTexts';
import { PersonalMessage, ServiceMessages } from '../services/serviceMessages';

const outcomeOf = outcomesOf<PersonalMessage, 'sent' | 'failed' | 'unanswered'>();

/** The member answers a personal message. */
@Component({
  selector: 'nuv-personal-message',
  templateUrl: '../html/personal-message.html',
  imports: [NuvBar, NuvUnanswered, ZqMErrorMessage, ZqMPersonalMessageForm, ZqMPersonalMessageReceipt],
})
export class PersonalMessageController implements ScreenLifecycle {
  private readonly $serviceMessages = inject(ServiceMessages);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly message = this.$serviceMessages.getMessageById(resolved<string | null>('id'));

  /**
   * Undefined until a reply has been tried, since `onLeave` sets it back to that.
   */
  readonly outcome = outcomeOf(this.message);
  readonly error = errorBox(this.texts);

  /**
   * Run one at a time, so a second tap while the host is still busy sends no second reply.
   */
  readonly submitReply = oneAtATime(async ({ reply }: { reply: string }) => {
    if (!this.message) return;
    try {
      await this.$serviceMessages.replyMessage(this.message, reply);
      this.outcome.set('sent');
    } catch (error) {
      // A reply that may have reached its goal must not read as failed, or the member would send
      // it twice.
      this.outcome.set(mayHaveActed(error) ? 'unanswered' : 'failed');
    }
  });

  constructor() {
    // Without a loaded list the lookup finds no message, and the index takes over.
    needs(() => this.message, 'app.messages.index');
  }

  /** A reload shows the outcome again, and whoever comes back may write another reply. */
  onLeave(nextState: string): void {
    if (nextState !== 'app.messages.detail.reply') this.outcome.set(undefined);
  }
}
