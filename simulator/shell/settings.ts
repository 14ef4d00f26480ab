/**
 * What the device is and what its shell would decide.
 * The address of the page holds whatever differs from these, so that a reload or a link shows the same device.
 */
export const usualSettings = {
  platform: 'Android' as 'Android' | 'iOS',
  device: 'phone' as 'phone' | 'tablet',
  /** The device lies on its side. Only the panel turns it: elsewhere the window's own size counts. */
  turned: false,
  language: 'en' as 'en' | 'fr',
  brand: 'brindle',
  /** The operating system's version; empty for a current one. */
  osVersion: '',
  appVersion: '12.0.60',

  /** On Android the plugins mostly come after the first screen. On iOS that screen waits for them. */
  plugins: 'late' as 'late' | 'early',
  network: true,
  /** Where a page of the host opens: in the shell's server view over the app, or in a tab of the browser. */
  hostPages: 'view' as 'view' | 'tab',
  keyboard: true,
  backCamera: true,
  nativeMap: true,
  /** The town in which the device is. Off: the member has refused it to the app. */
  location: 'portAlder' as 'portAlder' | 'cedarBend' | 'riviereClaire' | 'northfield' | 'off' | 'fails',
  /** Where it finds nothing, some answer null. */
  placeDatabase: 'works' as 'works' | 'empty' | 'null' | 'fails' | 'nonsense' | 'never',
  /** A silent one does not tell that the member has cancelled. */
  datePicker: 'works' as 'works' | 'silent' | 'fails',
  /** Large photos have many megabytes. */
  camera: 'works' as 'works' | 'large' | 'denied',
  /**
   * A silent one tells neither that a page has loaded nor that its window has closed, as on some iOS devices.
   * A terse one does not name the page that has loaded, and gives no value of a script.
   */
  inAppBrowser: 'works' as 'works' | 'silent' | 'terse' | 'refuses',
  pushNotices: 'allowed' as 'allowed' | 'off' | 'fails',

  biometrics: 'match' as 'match' | 'noMatch' | 'notEnrolled',
  applePay: 'supported' as 'supported' | 'unsupported' | 'silent',

  isOAuthEnabled: false,
  isOktaOAuthEnabled: false,
  oAuthNickName: '',
  /** The bridge tells whether the shell holds a session; without it the app goes by its SDK alone. */
  tellsSession: false,
  isQuickViewTokenRefreshRequired: false,

  isPaymentsEnabled: true,
  /** The member opened the app by its payments shortcut. */
  isPaymentsIconLaunch: false,
  nfc: true,
  /** Without one its id is nothing. */
  paymentApplication: true,
  cardProvisioned: false,
  /** The passcode itself is the plugin's secret. */
  passcodeSet: false,
  passcodeAttempts: 3,
  passcodeAlwaysRequired: false,
  paymentAlwaysOn: false,
  paymentOptionsSet: false,
  paymentTokens: 10,
  /** False: the tap plugin fails when it is asked how many tokens it has. */
  countsTokens: true,
  showsPaymentTutorial: true,
  /** What the plugin says of the details of an activation when it keeps none. */
  withoutActivation: 'nothing' as 'nothing' | 'error',
  /** How a card's activation and a new passcode go. Silently: the plugin's callback gets lost. */
  nativeWork: 'succeeds' as 'succeeds' | 'slow' | 'fails' | 'succeedsSilently' | 'failsSilently' | 'never',
  nativeErrorCode: 4001,

  terminalKind: 'purchase' as 'purchase' | 'refund' | 'other',
  terminalAmount: 12.5,
  /** Or the code of a failure. */
  terminalAnswer: 'approves' as 'approves' | 'passcode' | 'reset' | `${number}`,
};

export type ShellSettings = typeof usualSettings;

const names = Object.keys(usualSettings) as (keyof ShellSettings)[];

export function readSettings(search: string): ShellSettings {
  const given = new URLSearchParams(search);
  const read = names.filter((name) => given.has(name)).map((name) => [name, likeUsual(name, given.get(name) ?? '')]);
  return { ...usualSettings, ...(Object.fromEntries(read) as Partial<ShellSettings>) };
}

export function writeSettings(settings: Partial<ShellSettings>): string {
  const unusual = names.filter((name) => settings[name] !== undefined && settings[name] !== usualSettings[name]);
  return String(new URLSearchParams(unusual.map((name) => [name, String(settings[name])])));
}

function likeUsual(name: keyof ShellSettings, text: string): string | number | boolean {
  const usual = usualSettings[name];
  return typeof usual === 'boolean' ? text === 'true' : typeof usual === 'number' ? Number(text) : text;
}
