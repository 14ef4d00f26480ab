import { safeAddress } from '@common/openAddress';
import { NUV } from '@nuv';

const IN_THE_APP = /^#\/?app\//;
const OF_THE_DEVICE = /^(tel|mailto):/i;

export type LinkTarget =
  { readonly opens: 'app' | 'browser'; readonly address: string } | { readonly opens: 'device' | 'nothing' };

/** Where a link in markup of the host leads. A path alone is a page of the host. */
export function linkTarget(href: string): LinkTarget {
  const written = href.trim();
  if (IN_THE_APP.test(written)) return { opens: 'app', address: written };
  if (OF_THE_DEVICE.test(written)) return { opens: 'device' };
  // The app would take a mark within the text for one of its own places.
  if (!written || written.startsWith('#')) return { opens: 'nothing' };
  const address = safeAddress(onHost(written));
  return address ? { opens: 'browser', address } : { opens: 'nothing' };
}

function onHost(written: string): string | undefined {
  try {
    return new URL(written, new URL(NUV.AppConfig.apiBase || '/', document.baseURI)).href;
  } catch {
    return undefined;
  }
}
