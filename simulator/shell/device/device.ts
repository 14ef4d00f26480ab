import type { Nuv } from '@nuv';
import { ShellSettings, readSettings, writeSettings } from '../settings';
import { later } from './later';
import { ShellLog } from './log';
import { Memory } from './memory';
import { NativeViews } from './views';

type AppFunction =
  | `NUV.${keyof Nuv}`
  | `NUV.ZqMap.${keyof Nuv['ZqMap']}`
  | `NUV.Payments.${keyof Nuv['Payments']}`
  | `NUVLaunch.${string}`;

const TAP_PAGE = 'payment_tap.html';

/** The device on which the app runs: its settings, what it keeps, what it shows, and the way into the app. */
export class Device {
  readonly settings: ShellSettings = readSettings(location.search);
  readonly log = new ShellLog(() => this.tellPanel());
  readonly memory = new Memory(`${this.settings.platform}.${this.settings.brand}`);
  readonly views = new NativeViews(this.settings.platform, this.say('Back', 'Retour'));
  readonly apiBase = `${location.origin}/api-proxy/host/${this.settings.brand}.com`;
  readonly serverHomeUrl = `${this.apiBase}/app/`;
  /** The shell asks for itself, so that it is answered although the app's own question may fail. */
  private readonly sessionAddress = `${this.apiBase}/api/shellSession`;
  readonly osVersion = this.settings.osVersion || (this.isAndroid ? '14' : '17.4');
  /** The shell holds a session of the host. */
  isAuthenticated = false;

  /** The shell's own words, in the device's language. */
  say(english: string, french: string): string {
    return this.settings.language === 'fr' ? french : english;
  }

  get isAndroid(): boolean {
    return this.settings.platform === 'Android';
  }

  get showsTapPage(): boolean {
    return location.pathname.endsWith(TAP_PAGE);
  }

  get id(): string {
    if (!this.memory.read('deviceId')) {
      const digits = Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) =>
        byte.toString(16).padStart(2, '0'),
      );
      this.memory.keep('deviceId', `UAV1-${digits.join('')}`);
    }
    return this.memory.read('deviceId');
  }

  set(changes: Partial<ShellSettings>): void {
    const wasOnline = this.settings.network;
    Object.assign(this.settings, changes);
    const query = writeSettings(this.settings);
    history.replaceState(history.state, '', location.pathname + (query && `?${query}`) + location.hash);
    if (this.settings.network !== wasOnline)
      document.dispatchEvent(new Event(wasOnline ? 'offline' : 'online', { bubbles: true }));
    this.tellPanel();
  }

  /** What a shell knows before it opens the app. So nothing else runs until the host has answered. */
  learnOfSession(): void {
    const question = new XMLHttpRequest();
    question.open('GET', this.sessionAddress, false);
    question.send();
    this.isAuthenticated = (JSON.parse(question.responseText) as { authenticated?: boolean }).authenticated === true;
  }

  /** Asks the host whether it knows this device's session. */
  async hasSession(): Promise<boolean> {
    const answer = await fetch(this.sessionAddress).then(
      (response) => response.json() as Promise<{ authenticated?: boolean }>,
      () => undefined,
    );
    return (this.isAuthenticated = answer?.authenticated === true);
  }

  /** Somebody signed in or out past the app: the shell looks, and tells it to look too. */
  async sessionChanged(): Promise<void> {
    await this.hasSession();
    this.callApp('NUV.fireLoginEvent');
  }

  /** Calls one of the app's functions by its name, such as "NUV.fireLoginEvent", as the shell does by script. */
  callApp(name: AppFunction, ...given: unknown[]): void {
    const entry = this.log.note(`→ ${name}`, ...given);
    const parts = name.split('.');
    const operation = parts.pop() ?? '';
    const owner = parts.reduce<unknown>((at, part) => (at as Record<string, unknown> | undefined)?.[part], window) as
      Record<string, (...given: unknown[]) => unknown> | undefined;
    try {
      const answer = owner?.[operation] ? owner[operation](...given) : 'The app has no such function yet.';
      if (answer !== undefined) entry.answers.push(answer instanceof Error ? answer.message : answer);
    } catch (failure) {
      entry.answers.push(String(failure));
    }
    this.tellPanel();
  }

  restart(byPaymentsShortcut = false): void {
    this.set({ isPaymentsIconLaunch: byPaymentsShortcut });
    history.replaceState(null, '', `./${location.search}`);
    location.reload();
  }

  openTapPage(): void {
    // A relative address would be read from the panel's, since the call begins there.
    location.replace(new URL(TAP_PAGE + location.search, location.href));
  }

  /** The app is closed, and the member may open it again. */
  close(): void {
    this.views.closeFront();
    this.views.showHomeScreen(this.settings.brand, () => this.restart());
  }

  /** The app keeps running behind the home screen, until the member taps its icon. */
  leave(): void {
    this.views.showHomeScreen(this.settings.brand, this.pause());
  }

  /** Tells the app that it is in the background; the function given back tells it of its return. */
  pause(): () => void {
    const tell = (name: string): void => {
      this.log.note(`→ ${name}`);
      later((event) => document.dispatchEvent(event), new Event(name));
    };
    tell('pause');
    return () => tell('resume');
  }

  /** The app as it comes from the store: neither it nor the shell remembers anything. */
  async reinstall(): Promise<void> {
    await fetch(`${this.apiBase}/api/logout`, { method: 'POST' }).catch(() => undefined);
    this.memory.clear();
    Object.keys(localStorage)
      .filter((key) => !key.startsWith('shell.'))
      .forEach((key) => localStorage.removeItem(key));
    sessionStorage.clear();
    this.restart();
  }

  private tellPanel(): void {
    if (parent !== window) parent.postMessage({ type: 'shell:changed' }, location.origin);
  }
}
