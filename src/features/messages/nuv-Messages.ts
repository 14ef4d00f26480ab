import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function messagesStates(): NuvState[] {
  return placeholders(['Messages', 'Messages'], { messages: '/messages', 'messages.index': '/index' });
}
