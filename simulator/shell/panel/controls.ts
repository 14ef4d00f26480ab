/*
 * Describes as plain data the inputs and buttons that the panel offers, while `panel.ts` draws
 * them and carries out what they change. Each control names one of the shell's settings, and a
 * changed input writes its value there under that name. Depending on the control, the running
 * shell is told of the new value or the app is opened afresh with it. The actions listed here are
 * handed the running shell instead and call it directly.
 */
import type { Shell } from '../device/main';
import type { ShellSettings } from '../settings';
import { paymentGroups } from './paymentControls';

/**
 * Without `choices`, the type of the setting's usual value decides the input: a boolean gets a
 * checkbox, a number a number field, a string a text field. With `choices` it becomes a select,
 * and the keys are the values written. A boolean setting can't have choices, because the panel
 * reads it from `checked`, which a select lacks.
 */
export interface Control {
  /**
   * One control per name, across `deviceControls` and the groups together: the panel keeps its
   * inputs by this name, so a second would take the first one's place and the first would no
   * longer follow the settings.
   */
  readonly name: keyof ShellSettings;
  readonly label: string;
  /** The values to choose from, with their labels. */
  readonly choices?: Readonly<Record<string, string>>;
  /** The app reads it as it starts. */
  readonly restarts?: boolean;
}

export interface Group {
  readonly title: string;
  /**
   * While the other platform is chosen, the panel hides the whole group, but its settings keep
   * their values. A group without it shows on both.
   */
  readonly platform?: ShellSettings['platform'];
  readonly controls: readonly Control[];
  /** What can be made to happen. */
  readonly actions?: Readonly<Record<string, (shell: Shell) => unknown>>;
}

/** Which device and which app. */
export const deviceControls: readonly Control[] = [
  { name: 'platform', label: 'Platform', choices: { Android: 'Android', iOS: 'iOS' }, restarts: true },
  { name: 'device', label: 'Device', choices: { phone: 'Phone', tablet: 'Tablet' }, restarts: true },
  { name: 'language', label: 'Language', choices: { en: 'English', fr: 'Français' }, restarts: true },
  {
    name: 'brand',
    label: 'Credit union',
    choices: { brindle: 'Brindle', fennic: 'Fennic', marlow: 'Marlow' },
    restarts: true,
  },
];

/**
 * The panel draws them in this order, a group's buttons after its controls. The keys of `choices`
 * are strings throughout: `null` under 'Database of places' is the word, not an empty value.
 * Controls without `restarts`, such as the network or the camera, are set on the running shell, so
 * a failure can be brought about in the middle of a task.
 */
export const groups: readonly Group[] = [
  {
    title: 'Device',
    controls: [
      { name: 'network', label: 'Network' },
      {
        name: 'plugins',
        label: 'Plugins come (Android)',
        choices: { late: 'after the first screen', early: 'before it' },
        restarts: true,
      },
      { name: 'backCamera', label: 'Back camera' },
      { name: 'keyboard', label: 'Keyboard on the screen' },
      {
        name: 'hostPages',
        label: 'Pages of the host open',
        choices: { view: 'over the app', tab: 'in a browser tab' },
      },
      { name: 'osVersion', label: 'System version', restarts: true },
      { name: 'appVersion', label: 'App version', restarts: true },
    ],
    actions: { 'Leave the app': (shell) => shell.leaveApp(), 'Reinstall the app': (shell) => shell.reinstall() },
  },
  {
    title: 'What the app opens',
    controls: [
      {
        name: 'datePicker',
        label: 'Date picker',
        choices: { works: 'works', silent: 'tells of no cancel', fails: 'fails' },
      },
      {
        name: 'camera',
        label: 'Camera',
        choices: { works: 'works', large: 'takes large photos', denied: 'is denied' },
      },
      {
        name: 'inAppBrowser',
        label: 'In-app browser',
        choices: {
          works: 'works',
          silent: 'loses its notices',
          terse: 'tells nothing more',
          refuses: 'gives no window',
        },
      },
    ],
  },
  {
    title: 'Branches and ATMs',
    controls: [
      { name: 'nativeMap', label: 'Map of branches', restarts: true },
      {
        name: 'location',
        label: 'Location',
        choices: {
          portAlder: 'Port Alder',
          cedarBend: 'Cedar Bend',
          riviereClaire: 'Rivière-Claire',
          northfield: 'Northfield',
          off: 'off',
          fails: 'failing',
        },
      },
      {
        name: 'placeDatabase',
        label: 'Database of places',
        choices: {
          works: 'works',
          empty: 'is empty',
          null: 'answers null',
          fails: 'fails',
          nonsense: 'answers nonsense',
          never: 'never answers',
        },
      },
    ],
  },
  {
    title: 'Push notices',
    controls: [
      { name: 'pushNotices', label: 'For this app', choices: { allowed: 'allowed', off: 'off', fails: 'failing' } },
    ],
    actions: { 'Renew the token': (shell) => shell.renewPushToken() },
  },
  {
    title: 'Face and fingerprint',
    platform: 'iOS',
    controls: [
      {
        name: 'biometrics',
        label: 'Check',
        choices: { match: 'matches', noMatch: 'does not match', notEnrolled: 'none enrolled' },
      },
    ],
    actions: { 'Add or remove one': (shell) => shell.changeBiometrics() },
  },
  {
    title: 'Apple Pay',
    platform: 'iOS',
    controls: [
      {
        name: 'applePay',
        label: 'The device',
        choices: { supported: 'can pay', unsupported: 'cannot pay', silent: 'never says' },
        restarts: true,
      },
    ],
  },
  {
    title: 'Sign-in',
    controls: [
      { name: 'isOAuthEnabled', label: 'OAuth', restarts: true },
      { name: 'isOktaOAuthEnabled', label: 'Okta OAuth', restarts: true },
      { name: 'oAuthNickName', label: 'OAuth nickname', restarts: true },
      { name: 'tellsSession', label: 'Shell tells of its session', restarts: true },
      { name: 'isQuickViewTokenRefreshRequired', label: 'Quick-view token to be renewed', restarts: true },
    ],
  },
  ...paymentGroups,
];
