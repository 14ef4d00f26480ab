import { popup } from '@common/popup';

const unanswered = new Map<string, Promise<void>>();

/** Only its button puts the notice away: neither the back key nor a sign-in does. Told twice, it stands there once. */
export function tellUntilAnswered(message: string): Promise<void> {
  const told = unanswered.get(message) ?? tell(message).finally(() => unanswered.delete(message));
  unanswered.set(message, told);
  return told;
}

async function tell(message: string): Promise<void> {
  while (!(await popup({ message, buttons: ['OK'] })));
}
