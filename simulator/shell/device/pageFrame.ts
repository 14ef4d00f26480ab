import { element } from '../dom';

/** A frame for pages that the device loads itself. They are asked for in its language. */
export function pageFrame(properties: Partial<HTMLIFrameElement>): HTMLIFrameElement {
  document.cookie = `shell.language=${navigator.language}; path=/; samesite=strict`;
  return element('iframe', properties);
}
