import { Injectable, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { flag, id, lenient, optional, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { messagePreview } from './messagePreview';
import { ServiceHomeProperties } from './serviceHomeProperties';

const inboxMessage = record({
  id,
  read: flag,
  type: lenient(text),
  subject: shownText,
  /** As markup. */
  text: shownText,
});
export type Message = ReturnType<typeof inboxMessage>;
const inbox = record({ messages: optional(rows(inboxMessage), []) });

export interface CardMessage extends Pick<Message, 'id' | 'read'> {
  readonly widgetTitle: string;
  readonly title: string;
  /** The picture's file name. */
  readonly icon: string;
  /** As markup. */
  readonly content: string;
}

/** Secure messages come first, then financial reminders, then urgent notices. */
const TYPES_BY_RANK = ['MessagesEPMType.Text', 'MessagesFinancialType.Text', 'MessagesUrgentType.Text'];

/** The one message of the inbox that the home screen shows. */
@Injectable({ providedIn: 'root' })
export class MessagesTransformer {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $serviceHomeProperties = inject(ServiceHomeProperties);

  /** An empty record when there is nothing to show; the same as a failure when the host refuses. */
  async getTransformedMessages(): Promise<CardMessage | Record<string, never>> {
    try {
      const query = { retrievetext: '1', type: 'all', sortorder: 'desc' };
      const { messages } = await this.$sdkAdapter.callSDKGet('messages', { query }).then(inbox);
      return cardMessage(messages, await this.$serviceHomeProperties.getProperties()) ?? {};
    } catch {
      throw {};
    }
  }
}

export function cardMessage(messages: readonly Message[], texts: Properties): CardMessage | undefined {
  const types = TYPES_BY_RANK.map((key) => texts.get(key));
  const message = types.map((type) => messages.find((one) => one.type === type)).find(Boolean);
  if (!message) return undefined;
  const { read, subject } = message;
  const isSecure = message.type === types[0];
  return {
    id: message.id,
    read,
    widgetTitle: texts.get(isSecure ? 'MessageWidgetTitle.Message.Text' : 'MessageWidgetTitle.Reminder.Text'),
    title: isSecure ? subject : texts.get('MessageReminderTitle.Text'),
    icon: isSecure ? `message_${read ? 'read' : 'unread'}.png` : 'reminder.png',
    content: messagePreview(message.text, texts.getText('DrillDownIndicator.Text')),
  };
}
