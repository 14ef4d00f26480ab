/*
 * Holds the text of a reply while it is written and hands it to the parent on sending. It calls no
 * service itself; the parent sends the reply and records how that went.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { FORM, editing } from '@core/forms';
import { PersonalMessage } from '../services/serviceMessages';

/** Where a reply is written. Its content stands above the fields. */
@Component({
  selector: 'zq-m-personal-message-form',
  templateUrl: './html/zq-m-personal-message-form.html',
  styles: ':host { display: contents; }',
  imports: [FORM],
})
export class ZqMPersonalMessageForm {
  readonly message = input.required<PersonalMessage | null>();
  readonly textProperties = input.required<Properties>();
  readonly onSubmit = output<{ reply: string }>();

  private readonly replyData = signal({ body: '' });

  readonly form = editing(this.replyData, { body: [] });
  /**
   * The markup is taken out first and the rest escaped, so a stray "<" in a subject shows as a
   * character.
   */
  readonly subject = computed(() => escapeMarkup(plainText(this.message()?.subject ?? '')));
  /**
   * The text is not trimmed: a single space can be sent.
   */
  readonly canSend = computed(() => this.replyData().body !== '');

  send(): void {
    if (this.canSend()) this.onSubmit.emit({ reply: this.replyData().body });
  }
}
