const WEB = ['http:', 'https:'];

/** The address as it may be opened: http, https or relative to the page. Anything else that the host sends opens nothing. */
export function safeAddress(address: string | null | undefined): string | undefined {
  if (!address?.trim()) return undefined;
  try {
    const { protocol, href } = new URL(address, document.baseURI);
    const ofThePage = protocol === window.location.protocol && !/^\s*[a-z][a-z0-9+.-]*:/i.test(address);
    return WEB.includes(protocol) || ofThePage ? href : undefined;
  } catch {
    return undefined;
  }
}

/** Opens an address that came from the host, in place of the page or in a window of its own. */
export function openAddress(address: string | null | undefined, target: '_self' | '_blank' = '_self'): void {
  const safe = safeAddress(address);
  if (!safe) return;
  if (target === '_blank') window.open(safe, '_blank', 'noopener');
  else window.location.assign(safe);
}
