import { inject } from '@angular/core';
import { Navigation } from './navigation';
import { Screen } from './screen';

/**
 * For a screen that lives on what an earlier step has handed over or loaded. A reload, a link or a sign-in may open
 * it without that: it then hears no `onEnter`, and gives way to the named state, or takes the way out that it is given.
 * Call it while the screen is constructed:
 *
 *     needs(() => this.message, 'app.messages.index');
 */
export function needs(what: () => unknown, otherwise: string | (() => unknown)): void {
  const navigation = inject(Navigation);
  const giveWay = typeof otherwise === 'string' ? () => navigation.goBackTo(otherwise) : otherwise;
  inject(Screen).needs.push({ what, giveWay });
}
