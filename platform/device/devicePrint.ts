/**
 * Describes the browser, screen, plug-ins, time zone and languages as one line of name=value pairs
 * joined by "&". Values with several parts are joined by FIELD, and what the browser does not tell
 * becomes an empty text or 0.
 */
const FIELD = '|';
const PAIR = '=';

/** A plug-in that the risk-based authentication knows, and its code. */
const PLUGIN_CODES: readonly (readonly [RegExp, string])[] = [
  [/pdf/i, 'pdf'],
  [/quicktime/i, 'qt'],
  [/widevine/i, 'wv'],
];

/** What the host's risk-based authentication compares from one sign-in to the next. */
export function devicePrint(page: Pick<Window, 'navigator' | 'screen'> = window, now = new Date()): string {
  const { navigator, screen } = page;
  const old = navigator as Navigator & { systemLanguage?: string; userLanguage?: string; javaEnabled?(): boolean };
  const plugins = Array.from(
    navigator.plugins ?? [],
    ({ name }) => PLUGIN_CODES.find(([known]) => known.test(name))?.[1],
  );
  // With only navigator.language known, this ends up as "lang=en-CA|syslang=|userlang=".
  const languages = { lang: navigator.language, syslang: old.systemLanguage, userlang: old.userLanguage };
  const print: Record<string, string | number> = {
    version: 1,
    pm_fpua: [navigator.userAgent.toLowerCase(), navigator.appVersion, navigator.platform].join(FIELD),
    pm_fpsc: screen ? [screen.colorDepth, screen.width, screen.height, screen.availHeight].join(FIELD) : '',
    pm_fpsw: plugins.filter(Boolean).join(FIELD),
    pm_fptz: standardTimeOffset(now),
    pm_fpln: Object.entries(languages)
      .map(([name, language]) => name + PAIR + (language ?? ''))
      .join(FIELD),
    pm_fpjv: old.javaEnabled?.() ? 1 : 0,
    pm_fpco: navigator.cookieEnabled ? 1 : 0,
  };
  return Object.entries(print)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}

/** Hours east of GMT, without daylight-saving time. */
function standardTimeOffset(now: Date): number {
  // getTimezoneOffset counts minutes west, hence the minus: 300 gives -5. January and July cover
  // both hemispheres, and summer time lies further east, so the smaller is standard time:
  // Toronto's -5 and -4 give -5.
  const offsetOf = (month: number): number => -new Date(now.getFullYear(), month, 1).getTimezoneOffset() / 60;
  return Math.min(offsetOf(0), offsetOf(6));
}
