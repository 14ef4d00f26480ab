/** Names that texts use for emphasis and for the brand's colours. All others are the app's own. */
const CLASSES_OF_TEXTS = /^(interac(-italic)?|(primary|secondary)-(color|color-background|fill))$/;
/** What would let a text speak as the app, to whoever hears the screen or moves by keyboard, and the room around pictures. */
const DENIED = /^(accesskey|aria-.*|hspace|role|tabindex|vspace)$/;

/**
 * Texts of the host may quote strangers, as a transaction's description does. They keep their emphasis, lists, links, tables
 * and sizes, but can neither leave their place nor look like the app. The style sheet's `.rich` does its part.
 */
export function keepInItsPlace(markup: ParentNode): void {
  markup.querySelectorAll('audio, video').forEach((player) => player.remove());
  markup.querySelectorAll('dialog').forEach((dialog) => dialog.replaceWith(...dialog.childNodes));
  for (const part of markup.querySelectorAll('*')) {
    part.classList.remove(...[...part.classList].filter((name) => !CLASSES_OF_TEXTS.test(name)));
    if (!part.classList.length) part.removeAttribute('class');
    part
      .getAttributeNames()
      .filter((name) => DENIED.test(name))
      .forEach((name) => part.removeAttribute(name));
  }
}
