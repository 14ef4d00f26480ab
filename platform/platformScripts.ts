/** What a page takes from the real shell and the real host before the app's own script runs. */
export interface PlatformSettings {
  /** Addresses, relative to the page or on one of the two hosts. They load in this order, one after the other. */
  readonly scripts: {
    /** The shell bridge's own script. */
    readonly bridge: readonly string[];
    /** The libraries that bring the global `zqsdk`, and the wrappers of the device's plugins. */
    readonly sdk: readonly string[];
    /** The scripts that bring `add_deviceprint`. */
    readonly devicePrint: readonly string[];
  };
  /** Each as "https://name", or empty. The page's policy lets no script in from anywhere else. */
  readonly scriptHosts: {
    readonly distribution: string;
    readonly onlineBanking: string;
  };
}

/** The policy's tag: what stands up to the end of its rule for scripts, and the rest. */
const POLICY = /(<meta\s+http-equiv="Content-Security-Policy"\s+content="[^"]*script-src[^;"]*)([^>]*>)/;
const HOST = /^https:\/\/[\w*.-]+(:\d+)?$/;

/** A built page with the platform's scripts right behind its content security policy, and their hosts named in it. */
export function withPlatformScripts(page: string, { scripts, scriptHosts }: PlatformSettings): string {
  if (!POLICY.test(page)) throw new Error('The page has no content security policy with a rule for scripts.');
  const hosts = [scriptHosts.distribution, scriptHosts.onlineBanking].filter(Boolean).map(checked);
  const tags = [...scripts.bridge, ...scripts.sdk, ...scripts.devicePrint].map(scriptTag).join('');
  return page.replace(POLICY, (_, rule: string, rest: string) => [rule, ...hosts].join(' ') + rest + tags);
}

function checked(host: string): string {
  if (!HOST.test(host)) throw new Error(`A script host is written "https://name", not "${host}".`);
  return host;
}

function scriptTag(address: string): string {
  return `<script src="${address.replaceAll('&', '&amp;').replaceAll('"', '&quot;')}"></script>`;
}
