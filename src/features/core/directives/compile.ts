import { Directive, computed, input } from '@angular/core';
import { OutsideLinks } from './richText';

/** The call may stand anywhere in the handler. Its address is a script's text, in which a backslash guards the next character. */
const LINK_CALL = /\bcheckLink\s*\(\s*(["'])((?:\\.|(?!\1).)*)\1/;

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
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('a[onclick]').forEach((link) => {
    const address = LINK_CALL.exec(link.getAttribute('onclick') ?? '')?.[2];
    if (address !== undefined) link.setAttribute('href', address.replace(/\\(.)/g, '$1'));
  });
  return body.innerHTML;
}
