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
  /**
   * What those scripts do beyond the page's policy: put scripts or handlers into the page, make code from text.
   * Where nothing is said, scripts that are named may do both.
   */
  readonly scriptNeeds?: readonly (typeof ALL_NEEDS)[number][];
}

const ALL_NEEDS = ['unsafe-inline', 'unsafe-eval'] as const;

/** The policy's tag: what stands up to the end of its rule for scripts, and the rest. */
const POLICY = /(<meta\s+http-equiv="Content-Security-Policy"\s+content="[^"]*script-src[^;"]*)([^>]*>)/;
const INLINE_SCRIPT = /<script>([^]*?)<\/script>/g;
const HOST = /^https:\/\/[\w*.-]+(:\d+)?$/;

/** A built page whose policy admits its own inline scripts and the platform's, which load right behind it. */
export async function withPlatformScripts(
  page: string,
  { scripts, scriptHosts, scriptNeeds }: PlatformSettings,
): Promise<string> {
  if (!POLICY.test(page)) throw new Error('The page has no content security policy with a rule for scripts.');
  const hosts = [scriptHosts.distribution, scriptHosts.onlineBanking].filter(Boolean).map(checked);
  const named = [...scripts.bridge, ...scripts.sdk, ...scripts.devicePrint];
  const needs = scriptNeeds ?? (named.length ? ALL_NEEDS : []);
  // Beside a hash, a browser takes no notice of 'unsafe-inline'.
  const own = needs.includes('unsafe-inline') ? [] : await inlineHashes(page);
  const admitted = [...own, ...needs.map((need) => `'${need}'`), ...hosts];
  const tags = named.map(scriptTag).join('');
  return page.replace(POLICY, (_, rule: string, rest: string) => [rule, ...admitted].join(' ') + rest + tags);
}

function inlineHashes(page: string): Promise<string[]> {
  const scripts = Array.from(page.matchAll(INLINE_SCRIPT), ([, script = '']) => new TextEncoder().encode(script));
  return Promise.all(
    scripts.map(async (script) => {
      const hash = new Uint8Array(await crypto.subtle.digest('SHA-256', script));
      return `'sha256-${btoa(String.fromCharCode(...hash))}'`;
    }),
  );
}

function checked(host: string): string {
  if (!HOST.test(host)) throw new Error(`A script host is written "https://name", not "${host}".`);
  return host;
}

function scriptTag(address: string): string {
  return `<script src="${address.replaceAll('&', '&amp;').replaceAll('"', '&quot;')}"></script>`;
}
