/*
 * Answers with the alerts already sent to the member, from a fixed table of examples. Dates are
 * stored as days before today, so the history stays recent whenever the simulator runs. Setting up
 * or changing an alert adds nothing to it.
 */
import { dayFromToday } from '../../days';
import { HostFeature } from '../../feature';
import { Visit } from '../../visit';
import { MemberKey } from '../../members';

/**
 * Both languages are kept, and the visit picks one when the answer is built.
 */
type Sent = readonly [daysAgo: number, destination: string, english: string, french: string];

/** The newest first. */
const SENT: Partial<Record<MemberKey, readonly Sent[]>> = {
  anna: [
    [2, '6045550143', 'A deposit of $1,874.20 was made to CH1.', 'Un dépôt de 1 874,20 $ a été fait dans CH1.'],
    [
      2,
      'anna@example.com',
      'A deposit of $1,874.20 was made to Everyday Chequing.',
      'Un dépôt de 1 874,20 $ a été fait dans Everyday Chequing.',
    ],
    [16, '6045550143', 'A deposit of $1,874.20 was made to CH1.', 'Un dépôt de 1 874,20 $ a été fait dans CH1.'],
    [
      41,
      'anna@example.com',
      'Your personal access code (PAC) was changed. If this was not you, please call us.',
      'Votre code d’accès personnel (CAP) a été modifié. Si ce n’était pas vous, appelez-nous.',
    ],
  ],
  bakery: [
    [1, 'bakery@example.com', 'A transaction is waiting for your approval.', 'Une opération attend votre approbation.'],
  ],
};

export const history: HostFeature = { methods: { history: { get: sentTo } } };

function sentTo({ member, say }: Visit): object[] {
  // A member without an entry gets an empty list. The order of the table is kept without sorting.
  // setHours returns milliseconds, so creationDate is a number and not a Date.
  return (SENT[member.key] ?? []).map(([daysAgo, destination, english, french]) => ({
    destination,
    creationDate: dayFromToday(-daysAgo).setHours(12),
    alertText: say(english, french),
  }));
}
