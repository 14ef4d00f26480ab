import { atMost } from '@common/atMost';
import { ofMember } from '@common/ofMember';
import { pause } from '@common/pause';
import { isIos } from '@common/platform';
import { BrowserEventName, NativeBrowserWindow } from '@platform/device/inAppBrowser';

/** A script runs at once, but not every shell tells of it. */
const SCRIPT_WAIT_MS = 2000;
const UNTOLD_MS = 4000;
/** Asking the host for ever would keep the session of a forgotten phone alive. */
const LONGEST_UNTOLD_MS = 30 * 60_000;

/**
 * What signs the member in at a partner's site travels by https alone. The one exception never leaves the machine: the
 * simulator, which serves the app and plays the partner on one local port.
 */
export function isPartnerAddress(address: string): boolean {
  try {
    const { protocol, hostname, origin } = new URL(address);
    const isSimulator = ['localhost', '127.0.0.1'].includes(hostname) && origin === window.location.origin;
    return protocol === 'https:' || isSimulator;
  } catch {
    return false;
  }
}

/** An open window of the in-app browser. It outlives the screen that opened it, but not the sign-in. */
export class BrowserWindow {
  /** Settles when the window has closed, whoever closed it; not when the sign-in has ended first. */
  readonly closed: Promise<void>;
  private isOpen = true;
  /** Or is about to be. */
  private isPosted = false;

  constructor(
    private readonly native: NativeBrowserWindow,
    private readonly firstPage: string,
  ) {
    const closed = new Promise<void>((settle) =>
      native.addEventListener('exit', () => {
        this.isOpen = false;
        settle();
      }),
    );
    this.closed = ofMember(closed);
  }

  /** Hears of every page of the window, the partner's included, with its address. */
  on(name: Exclude<BrowserEventName, 'exit'>, listener: (address: string) => void): void {
    this.native.addEventListener(name, ({ url }) => listener(url ?? ''));
    if (name === 'loadstop') void this.unlessTold(() => listener(''));
  }

  /**
   * iOS may tell neither that a page has loaded nor that the window has closed. There `act` runs after four seconds, and
   * again while it answers false, for half an hour at most, unless the window is known to have closed.
   */
  async unlessTold(act: () => unknown): Promise<void> {
    if (!isIos()) return;
    const end = Date.now() + LONGEST_UNTOLD_MS;
    do await ofMember(pause(UNTOLD_MS));
    while (this.isOpen && Date.now() < end && (await act()) === false);
  }

  /**
   * Fills the form of that id in the page on which the window was opened, and sends it to the partner, once. A page can
   * read whatever runs in it, so the script with the values goes to no other page.
   * False: it has been sent before, another page is shown, the page has no such form, the partner's address is not safe,
   * or the window has closed. A shell that does not tell what became of it counts as having done it.
   */
  async postForm(formId: string, action: string, fields: Readonly<Record<string, string>>): Promise<boolean> {
    if (this.isPosted || !isPartnerAddress(action)) return false;
    this.isPosted = true;
    const shown = await this.run('location.href');
    const isFirstPage = shown === undefined || shown === this.firstPage;
    const script = postingScript(this.firstPage, formId, action, fields);
    return (this.isPosted = isFirstPage && (await this.run(script)) !== false);
  }

  show(): void {
    if (this.isOpen) this.native.show();
  }

  close(): void {
    if (this.isOpen) this.native.close();
  }

  /** The value of the code, where the shell gives it; false when the window has closed. */
  private run(code: string): Promise<unknown> {
    const closed = this.closed.then(() => false);
    if (!this.isOpen) return closed;
    const value = new Promise((done) => this.native.executeScript({ code }, (values) => done(values?.[0])));
    return Promise.race([atMost(SCRIPT_WAIT_MS, value), closed]);
  }
}

/** The values enter as JSON, so that each arrives unchanged and nothing in it runs. */
function postingScript(page: string, formId: string, action: string, fields: object): string {
  return `(function (given) {
    if (location.href !== given.page) return false;
    var form = document.getElementById(given.formId);
    if (!form) return false;
    form.action = given.action;
    for (var name in given.fields) form.elements[name].value = given.fields[name];
    form.submit();
    return true;
  })(${scriptLiteral({ page, formId, action, fields })})`;
}

/** JSON leaves these two line ends as they are, and an older web view takes them for the end of the text. */
function scriptLiteral(value: object): string {
  return JSON.stringify(value)
    .replace(/\u2028/g, '\\u2028')
    .replace(/\u2029/g, '\\u2029');
}
