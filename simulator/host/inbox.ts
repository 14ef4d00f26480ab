import { randomInt } from 'node:crypto';
import type { Bank } from './bank';
import { kept } from './kept';

/** What a real host would have texted or mailed. */
export interface Sent {
  /** A phone number or an e-mail address. */
  readonly to: string;
  readonly text: string;
  readonly code?: string;
}

/** The newest first. */
export const inboxOf = kept<Bank, Sent[]>(() => []);

export function send(bank: Bank, sent: Sent): void {
  inboxOf(bank).unshift(sent);
}

/** Sends a new code and gives it, for the feature to hold against what the member types. It may begin with zeros. */
export function sendCode(bank: Bank, { to, text, digits }: { to: string; text: string; digits: number }): string {
  const code = String(randomInt(10 ** digits)).padStart(digits, '0');
  send(bank, { to, text, code });
  return code;
}
