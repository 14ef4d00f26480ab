import { Directive, computed, input } from '@angular/core';
import { OutsideLinks } from './richText';

const LINK_CALL = /^\s*(?:return\s+)?checkLink\(\s*(["'])(.*?)\1\s*\)\s*;?\s*(?:return\s+false\s*;?\s*)?$/;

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
    if (address !== undefined) link.setAttribute('href', address);
  });
  return body.innerHTML;
}
