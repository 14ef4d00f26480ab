import type { Sent } from '../../host/inbox';
import { element } from '../dom';

const LOOKS_EVERY_MS = 1500;
const SHOWN = 5;

/** The latest of what the host would have texted or mailed, with the codes that the app asks for. */
export function inboxGroup(): HTMLElement {
  const list = element('ul', { className: 'inbox', ariaLive: 'polite' }, element('li', {}, 'Nothing yet.'));
  let known = 0;
  const look = async (): Promise<void> => {
    const inbox = (await (await fetch('/simulator/inbox')).json()) as Sent[];
    // Left alone while nothing is new, so that a code can be selected and copied.
    if (inbox.length !== known) list.replaceChildren(...inbox.slice(0, SHOWN).map(line));
    known = inbox.length;
  };
  // The simulator is away for a moment whenever it restarts; the next look finds it again.
  setInterval(() => void look().catch(() => undefined), LOOKS_EVERY_MS);
  return element('fieldset', {}, element('legend', {}, 'Texts and e-mails from the host'), list);
}

function line({ to, text, code = '' }: Sent): HTMLElement {
  return element('li', {}, element('small', {}, to), `${text} `, element('b', {}, code));
}
