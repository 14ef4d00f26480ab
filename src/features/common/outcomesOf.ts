import { WritableSignal, signal } from '@angular/core';

/**
 * What became of records that were sent to the host. It stays with the record: a screen that is built anew for it, as by
 * a reload, shows the receipt again, and does not offer to send it once more.
 *
 *     const outcomeOf = outcomesOf<NewPayee, 'added' | 'refused'>();
 *     readonly outcome = outcomeOf(this.payee);
 */
export function outcomesOf<Sent extends object, Outcome>(): (
  sent: Sent | null | undefined,
) => WritableSignal<Outcome | undefined> {
  const known = new WeakMap<Sent, WritableSignal<Outcome | undefined>>();
  return (sent) => {
    const outcome = (sent && known.get(sent)) ?? signal<Outcome | undefined>(undefined);
    if (sent) known.set(sent, outcome);
    return outcome;
  };
}
