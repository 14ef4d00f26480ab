import { element } from '../dom';

/** A frame for pages that the device loads itself. They are asked for in its language and under its name. */
export function pageFrame(properties: Partial<HTMLIFrameElement>): HTMLIFrameElement {
  document.cookie = `shell.language=${navigator.language}; path=/; samesite=strict`;
  document.cookie = `shell.agent=${encodeURIComponent(navigator.userAgent)}; path=/; samesite=strict`;
  return element('iframe', properties);
}
