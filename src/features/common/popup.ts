import { onBackKey } from './backKey';

/** As high as a busy overlay: of the two, the one that came last lies on top. */
const BACK_KEY_PRIORITY = 500;

export interface Popup {
  readonly title?: string;
  readonly message: string | HTMLElement;
  /** The last one is the main choice. */
  readonly buttons: readonly string[];
  /** Closes it without a choice. */
  readonly until?: AbortSignal;
}

/** A small question over the whole page. Answers with the number of the chosen button, from 1; 0 when it was closed without a choice. */
export function popup({ title, message, buttons, until }: Popup): Promise<number> {
  const text = typeof message === 'string' ? element('p', { textContent: message }) : message;
  const dialog = element('dialog', { className: 'popup', ariaLabel: title ?? text.textContent });
  const choices = element('form', { method: 'dialog', className: 'footer guarded' });
  choices.append(
    ...buttons.map((label, i) =>
      element('button', {
        textContent: label,
        value: String(i + 1),
        className: i < buttons.length - 1 ? 'main second' : 'main',
      }),
    ),
  );
  if (title) dialog.append(element('h2', { textContent: title }));
  dialog.append(text, choices);
  document.body.append(dialog);
  // The browser would give the focus back by itself, and so open a phone's keyboard again.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  dialog.showModal();
  const freeBackKey = onBackKey(BACK_KEY_PRIORITY, () => dialog.close());
  until?.addEventListener('abort', () => dialog.close());
  return new Promise((answer) =>
    dialog.addEventListener('close', () => {
      freeBackKey();
      dialog.remove();
      answer(Number(dialog.returnValue));
    }),
  );
}

/** Whether the member presses the last button. Closing the question, as the back key does, is no agreement. */
export async function isAgreed(question: Popup): Promise<boolean> {
  return (await popup(question)) === question.buttons.length;
}

function element<K extends keyof HTMLElementTagNameMap>(
  name: K,
  properties: Partial<HTMLElementTagNameMap[K]>,
): HTMLElementTagNameMap[K] {
  return Object.assign(document.createElement(name), properties);
}
