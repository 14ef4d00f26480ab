/** The words of markup on one line, for a place that shows none: a title, an input, a name for screen readers. */
export function plainText(markup: string): string {
  const words = /[<&]/.test(markup) ? wordsOf(markup) : markup;
  return words.replace(/[ \t\r\n]+/g, ' ').trim();
}

/** Nothing within a template loads or runs. */
function wordsOf(markup: string): string {
  const inert = document.createElement('template');
  inert.innerHTML = markup;
  inert.content.querySelectorAll('br, script, style').forEach((element) => element.replaceWith(' '));
  return inert.content.textContent;
}
