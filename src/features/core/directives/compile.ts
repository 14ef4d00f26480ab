import { Directive, computed, input } from '@angular/core';
import { keepInItsPlace } from './inItsPlace';
import { OutsideLinks } from './richText';

/** The call may stand anywhere in the handler. Its address is a script's text, in which a backslash guards the next character. */
const LINK_CALL = /\bcheckLink\s*\(\s*(["'])((?:\\.|(?!\1).)*)\1/;

const LINK = /<a\b(?:"[^"]*"|'[^']*'|[^'">])*>/gi;
const HANDLER = /\bonclick(?=\s*=)/gi;

/** Shows markup of the host, such as a message's body, as rich text. Nothing in it runs. */
@Directive({
  selector: '[compile]',
  hostDirectives: [OutsideLinks],
  host: { class: 'rich', '[innerHTML]': 'markup()' },
})
export class Compile {
  readonly compile = input.required<string | null | undefined>();

  readonly markup = computed(() => withLinkTargets(this.compile() ?? ''));
}

/** The host writes a message's links as calls of its web page's `checkLink`. Here they become ordinary links. */
function withLinkTargets(markup: string): string {
  // The browser reports a handler against the page's policy as soon as it is parsed, though nothing would run it.
  const inert = markup.replace(LINK, (tag) => tag.replace(HANDLER, 'data-call'));
  const { body } = new DOMParser().parseFromString(inert, 'text/html');
  body.querySelectorAll<HTMLElement>('a[data-call]').forEach((link) => {
    const address = LINK_CALL.exec(link.dataset['call'] ?? '')?.[2];
    if (address !== undefined) link.setAttribute('href', address.replace(/\\(.)/g, '$1'));
  });
  keepInItsPlace(body);
  return body.innerHTML;
}
