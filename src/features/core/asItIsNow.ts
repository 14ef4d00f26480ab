import { inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { answerOf } from '@common/settled';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';
import { Dialogs } from '@core/services/dialogs';
import { Screen } from '@navigation/screen';

/**
 * For what a member picks from a list in order to change it or act on it: the list may be old by now, and a form that
 * sends back the whole record would undo what was changed elsewhere.
 *
 *     private readonly asItIsNow = asItIsNow(() => this.taxes.load(), ({ taxId }) => taxId);
 *
 *     const tax = await this.asItIsNow(listed);
 *     if (tax) this.edit(tax);
 *
 * It gives the record as the host has it, and the listed one if that cannot be known. Nothing if the record has gone, which
 * the member is told, or if the member has left the screen meanwhile.
 */
export function asItIsNow<T>(
  list: () => Promise<readonly T[] | undefined>,
  idOf: (one: T) => unknown,
): (listed: T) => Promise<T | undefined> {
  const dialogs = inject(Dialogs);
  const screen = inject(Screen);
  const busy = busyCover();
  return async (listed) => {
    const newest = await busy(answerOf(list()));
    if (!screen.isShown()) return undefined;
    const same = newest?.find((one) => idOf(one) === idOf(listed));
    if (same || !newest || isPartial(newest)) return same ?? listed;
    await tellItHasGone(dialogs);
    return undefined;
  };
}

export function tellItHasGone(dialogs: Dialogs): Promise<void> {
  return dialogs.alert(spoken('It has been removed since the list was loaded.'), spoken('No longer there'), 'OK');
}
