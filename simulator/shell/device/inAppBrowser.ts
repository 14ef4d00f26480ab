/*
 * Simulates the in-app browser with a dialog around a page frame, and gives the app a logged
 * handle to it. A page that is asked for is first announced with loadstart and checked for reach;
 * then it either loads and ends in loadstop, or gives way to an apology and loaderror. Events and
 * the handle's operations run through the same short delay. The window counts as open for as long
 * as its dialog is in the document, even while it is hidden.
 */
import {
  BrowserEvent,
  BrowserEventName,
  BrowserListeners,
  InAppBrowserPlugin,
  NativeBrowserWindow,
  evaluateIn,
} from '@platform/device/inAppBrowser';
import { element } from '../dom';
import type { Device } from './device';
import { later } from './later';
import { pageFrame } from './pageFrame';

/** The app's own files, which need no network. */
const SHIPPED = '/shell/app/';

/** The browser's notice that a page is about to be left, which TypeScript does not know yet. */
type Leaving = Event & { destination: { url: string; sameDocument: boolean } };

export function inAppBrowserPlugin(device: Device): InAppBrowserPlugin {
  return {
    open(address, _, optionsText = '') {
      if (device.settings.inAppBrowser === 'refuses') return null;
      // The text "location=no,hidden=yes" becomes two entries, location with no and hidden with
      // yes.
      const options = new Map(optionsText.split(',').map((pair) => pair.split('=', 2) as [string, string]));
      const opened = new SimulatedWindow(device, options);
      // A relative address is resolved against the app's own page here, because the later steps
      // parse it as a full address.
      opened.load(new URL(address, document.baseURI).href);
      return device.log.watch('browserWindow', opened.handle);
    },
  };
}

/** A window of the in-app browser. The simulator is all the internet it has: any other site cannot be reached. */
class SimulatedWindow {
  private readonly listeners = new BrowserListeners();
  private readonly page = pageFrame({ title: 'Browser page', onload: () => this.loaded() });
  private readonly addressBar = element('output');
  private readonly sorry = element('p', { className: 'plain', hidden: true });
  private readonly dialog: HTMLDialogElement;
  /** The address of the page that was asked for last. */
  private address = '';

  readonly handle: NativeBrowserWindow = {
    addEventListener: this.listeners.add,
    executeScript: ({ code }, done) => later(() => this.run(code, done), undefined),
    show: () => later(() => this.show(), undefined),
    close: () => later(() => this.close(), undefined),
  };

  constructor(
    private readonly device: Device,
    options: ReadonlyMap<string, string>,
  ) {
    const label = device.say('Browser', 'Navigateur');
    const parts = [this.bar(options), this.page, this.sorry];
    this.sorry.textContent = device.say('The page cannot be reached.', 'La page est inaccessible.');
    this.dialog = device.views.cover('whole browser', label, () => this.close(), ...parts);
    // A closed dialog stays in the document, so a hidden window still loads its page and runs
    // scripts until it is shown.
    if (options.get('hidden') === 'yes') this.dialog.close();
  }

  private get isTerse(): boolean {
    return this.device.settings.inAppBrowser === 'terse';
  }

  load(address: string): void {
    // Replacing leaves no history entry for the blank page the frame began with, so the back
    // button does not lead to it.
    if (this.starts(address)) this.page.contentWindow?.location.replace(address);
  }

  private bar(options: ReadonlyMap<string, string>): HTMLElement {
    const { device } = this;
    const caption = options.get('closebuttoncaption') ?? device.say('Done', 'OK');
    const close = element('button', { type: 'button', onclick: () => this.close() }, caption);
    close.style.color = options.get('closebuttoncolor') ?? '';
    this.addressBar.hidden = options.get('location') === 'no';
    // Through the frame's own entries only: its `history` is the app's as well.
    const step = (way: 'back' | 'forward', ariaLabel: string, sign: string): HTMLElement => {
      const onclick = (): unknown => evaluateIn(this.page.contentWindow, `navigation.${way}()`);
      return element('button', { type: 'button', ariaLabel, onclick }, sign);
    };
    const steps = element(
      'nav',
      { hidden: options.get('hidenavigationbuttons') === 'yes' },
      step('back', device.say('Previous page', 'Page précédente'), '‹'),
      step('forward', device.say('Next page', 'Page suivante'), '›'),
    );
    return element('header', {}, close, this.addressBar, steps);
  }

  /** Tells that a page is asked for, and whether it can be had. */
  private starts(url: string): boolean {
    // The address is stored before the check, since a failure reports it from this field.
    this.address = this.addressBar.value = url;
    this.tell('loadstart', { url });
    const { origin, pathname } = new URL(url);
    // Another origin is always out of reach. With the network off, /shell/app/help.html on the own
    // origin still loads, while /api-proxy/host does not.
    const isWithinReach = origin === location.origin && (this.device.settings.network || pathname.startsWith(SHIPPED));
    if (!isWithinReach) this.fail();
    return isWithinReach;
  }

  private loaded(): void {
    const url = this.page.contentDocument?.URL;
    // The frame's blank starting page also fires a load, which is no page of the app's asking.
    if (url === 'about:blank') return;
    // The browser hides the document of a foreign origin, so having no address here means that the
    // frame ended up on another site.
    if (!url) return this.fail();
    // The server led somewhere else.
    if (url !== this.address) this.starts(url);
    this.showFailure(false);
    this.followLinks();
    this.tell('loadstop', this.isTerse ? {} : { url });
  }

  private followLinks(): void {
    const { navigation } = this.page.contentWindow as { navigation?: EventTarget };
    // Each loaded page has a navigation object of its own, so the listener is added anew after
    // every load. Where the browser lacks that object, links go unannounced until they have
    // loaded.
    navigation?.addEventListener('navigate', (event) => {
      const { url, sameDocument } = (event as Leaving).destination;
      // Moves within a page, such as to an anchor, pass without events. For a page out of reach
      // the failure is already told by now, and the frame stays where it was.
      if (!sameDocument && !this.starts(url)) event.preventDefault();
    });
  }

  private fail(): void {
    this.showFailure(true);
    this.tell('loaderror', { url: this.address });
  }

  private showFailure(hasFailed: boolean): void {
    this.page.hidden = hasFailed;
    this.sorry.hidden = !hasFailed;
  }

  private run(code: string, done?: (values?: unknown[]) => void): void {
    // A script that arrives after the window was closed is dropped, and its callback is not
    // called.
    if (!this.dialog.isConnected) return;
    const value = evaluateIn(this.page.contentWindow, code);
    later(done, this.isTerse ? undefined : [value]);
  }

  private show(): void {
    // The browser throws when a dialog outside the document is shown as modal, so a late request
    // after closing must stop here.
    if (this.dialog.isConnected && !this.dialog.open) this.dialog.showModal();
  }

  private close(): void {
    // The button and the app's own call may both close the window; the check lets exit be told
    // just once.
    if (!this.dialog.isConnected) return;
    this.dialog.remove();
    this.tell('exit');
  }

  private tell(name: BrowserEventName, event?: BrowserEvent): void {
    const isLost = this.device.settings.inAppBrowser === 'silent' && (name === 'loadstop' || name === 'exit');
    // The delay lets the app add its listeners after open has returned and still hear the first
    // loadstart.
    if (!isLost) later(() => this.listeners.tell(name, event), undefined);
  }
}
