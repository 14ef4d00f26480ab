const CONTROL = 'a[href], summary, [tabindex="0"], :is(button, input, select, textarea):enabled';

/**
 * A keyboard scrolls only what has the focus or holds it. So every `.content` without a control
 * (a receipt, an agreement) becomes a stop of the Tab key itself, for as long as it has none.
 */
export function scrollByKeyboard(page: HTMLElement): void {
  const contents = page.getElementsByClassName('content') as HTMLCollectionOf<HTMLElement>;
  const watcher = new MutationObserver(() => Array.from(contents).forEach(setTabStop));
  watcher.observe(page, { subtree: true, childList: true, attributeFilter: ['disabled'] });
}

function setTabStop(content: HTMLElement): void {
  const needsStop = !content.querySelector(CONTROL);
  // Without the attribute it would drop a focus that it has.
  if (needsStop !== (content.tabIndex === 0)) content.tabIndex = needsStop ? 0 : -1;
}
