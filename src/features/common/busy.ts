import { onBackKey } from './backKey';
import { spoken } from './spoken';

/** Above everything else that answers the back key. */
const BACK_KEY_PRIORITY = 500;
const LONGEST_LOADER_MS = 10_000;

/**
 * Covers the page while the member can only wait. The cover goes when the function given back is called, at the latest after `longest` milliseconds.
 * The text may hold markup; it is shown as plain text.
 */
export function showBusy(text: string = spoken('Loading'), longest?: number): () => void {
  const cover = Object.assign(document.createElement('dialog'), {
    className: 'busy',
    oncancel: (event: Event) => event.preventDefault(),
  });
  const spinner = Object.assign(document.createElement('span'), { className: 'spinner' });
  const message = Object.assign(document.createElement('p'), {
    role: 'status',
    textContent: new DOMParser().parseFromString(text, 'text/html').body.textContent,
  });
  cover.append(spinner, message);
  document.body.append(cover);
  cover.showModal();
  // The browser heeds a second press of Escape all the same.
  cover.onclose = () => cover.showModal();

  const freeBackKey = onBackKey(BACK_KEY_PRIORITY, () => undefined);
  const end = (): void => {
    clearTimeout(timer);
    freeBackKey();
    cover.onclose = null;
    cover.remove();
  };
  const timer = longest === undefined ? undefined : setTimeout(end, longest);
  return end;
}

let endLoader: (() => void) | undefined;

/** Covers the page between two screens where no shell does. */
export const pageLoader = {
  showHTML(): void {
    endLoader ??= showBusy(undefined, LONGEST_LOADER_MS);
  },
  hideHTML(): void {
    endLoader?.();
    endLoader = undefined;
  },
};
