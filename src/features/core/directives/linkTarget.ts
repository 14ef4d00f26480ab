import { safeAddress } from '@common/openAddress';
import { NUV } from '@nuv';

const IN_THE_APP = /^#\/?app\//;
const OF_THE_DEVICE = /^(tel|mailto):/i;
const PATH = /^\/(?!\/)/;

export type LinkTarget =
  | { readonly opens: 'app' | 'browser' | 'device'; readonly address: string }
  | { readonly opens: 'host'; readonly address: string; readonly path: string }
  | { readonly opens: 'nothing' };

/** Where an address that came from the host leads, in a text or behind a banner. A path alone is a page of the host. */
export function linkTarget(href: string): LinkTarget {
  const written = href.trim();
  if (IN_THE_APP.test(written)) return { opens: 'app', address: written };
  if (OF_THE_DEVICE.test(written)) return { opens: 'device', address: written };
  // The app would take a mark within the text for one of its own places.
  if (!written || written.startsWith('#')) return { opens: 'nothing' };
  try {
    return targetOf(written, new URL(NUV.AppConfig.apiBase.replace(/\/*$/, '/'), document.baseURI));
  } catch {
    return { opens: 'nothing' };
  }
}

function targetOf(written: string, host: URL): LinkTarget {
  // The host may lie below a path, which it writes in front or leaves out.
  const isBelowHost = PATH.test(written) && !written.startsWith(host.pathname);
  const address = safeAddress(new URL(isBelowHost ? `.${written}` : written, host).href);
  if (!address) return { opens: 'nothing' };
  return `${address}/`.startsWith(host.href)
    ? { opens: 'host', address, path: `/${address.slice(host.href.length).replace(/^\/+/, '')}` }
    : { opens: 'browser', address };
}
