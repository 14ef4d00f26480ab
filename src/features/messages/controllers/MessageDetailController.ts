/*
 * Shows one personal message, taken from the list that the service already holds, and marks it as
 * read on entering. Deleting asks first, then calls the host, and returns to the inbox only on
 * success. Replying hands the message's id on to the reply screen. The message can be null, so the
 * methods that run without one in hand test for it.
 */
import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { Compile } from '@core/directives/compile';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';
import { Dialogs } from '@core/services/dialogs';
import { Navigation } from '@navigation/navigation';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { entryDay, errorBox, notDone } from '../services/messageTexts';
import { PersonalMessage, ServiceMessages } from '../services/serviceMessages';

/** The member reads a personal message, and may delete or answer it. */
@Component({
  selector: 'nuv-message-detail',
  templateUrl: '../html/messages-detail.html',
  styleUrl: '../html/messages-detail.css',
  imports: [Compile, NuvBar, NuvIcon, RichText, ZqMErrorMessage, ZqRelativeUrl],
})
export class MessageDetailController implements ScreenLifecycle {
  private readonly $serviceMessages = inject(ServiceMessages);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly ControlProperties = resolved<Properties>('_ControlProperties');
  private readonly id = resolved<string | null>('id');

  /** Null when the screen was opened by its address, before any list had loaded. */
  readonly message = this.$serviceMessages.getMessageById(this.id);
  readonly day = entryDay(this.message?.timeInMilliseconds);

  /** The message stays on view, and the member can try again. */
  readonly hasFailed = signal(false);
  /**
   * The title comes after the spread so that it replaces any title of the general error box.
   */
  readonly failure = {
    ...errorBox(this.texts),
    title: notDone('The message has not been deleted.'),
  };

  /**
   * The wrapper spans the question as well as the request, so the whole sequence counts as one
   * run.
   */
  readonly deleteMessage = oneAtATime(async (message: PersonalMessage) => {
    if (!(await this.isDeletionConfirmed())) return;
    // An earlier failure is cleared only after the member confirms; answering no leaves it on
    // view.
    this.hasFailed.set(false);
    try {
      await this.$serviceMessages.deleteMessage(message);
    } catch {
      // Returning here skips the navigation below, which would otherwise leave the screen with the
      // message undeleted.
      return this.hasFailed.set(true);
    }
    await this.navigation.goBackTo('app.messages.index');
  });

  constructor() {
    // Names the inbox as the place to go when there is no message to show.
    needs(() => this.message, 'app.messages.index');
  }

  onEnter(): void {
    if (this.message) void this.$serviceMessages.markMessageAsRead(String(this.message.id));
  }

  hasReplyButton(): boolean {
    // Through String, the number 1 and the text '1' both switch replies on; anything else leaves
    // them off.
    const takesReplies = String(this.ControlProperties.getText('ReplyMessage.Enabled')) === '1';
    // Both the app's setting and the message must allow a reply. A missing message, or one without
    // canReply, gives false.
    return takesReplies && this.message?.canReply === true;
  }

  reply(): void {
    this.$state.go('app.messages.detail.reply', { id: this.id });
  }

  /** Unlike in the app's other questions, the first button confirms. */
  private isDeletionConfirmed(): Promise<boolean> {
    const text = (part: string) => this.texts.get(`message.delete.popup.${part}`);
    return this.dialogs.confirm(text('message'), text('title'), [text('yes'), text('no')], 1);
  }
}
