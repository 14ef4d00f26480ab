const TRUNCATED_CONTENT_LENGTH = 120;

/** The beginning of a message as markup: a short message whole, a longer one as plain words. The indicator tells that there is more to read. */
export function messagePreview(markup: string, indicator: string): string {
  const words = markup.replace(/<[^>]*>/g, '');
  const preview = words.length > TRUNCATED_CONTENT_LENGTH ? `<div>${wholeWords(words)}</div>` : withPlainLinks(markup);
  const end = preview.lastIndexOf('</');
  return end < 0 ? preview + indicator : preview.slice(0, end) + indicator + preview.slice(end);
}

function wholeWords(text: string): string {
  const beginning = text.slice(0, TRUNCATED_CONTENT_LENGTH);
  return beginning.slice(0, Math.max(0, beginning.lastIndexOf(' ')));
}

/** Links keep their address and their text, and nothing of how the host's own pages open and draw them. */
function withPlainLinks(markup: string): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  const links = [...body.querySelectorAll('a[href]')];
  for (const link of links) {
    const plain = Object.assign(document.createElement('a'), { textContent: link.textContent });
    plain.setAttribute('href', link.getAttribute('href') ?? '');
    link.replaceWith(plain);
  }
  return links.length ? body.innerHTML : markup;
}
