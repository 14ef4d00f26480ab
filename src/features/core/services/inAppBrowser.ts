import { Injectable } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { safeAddress } from '@common/openAddress';
import { desktopBrowser } from '@platform/device/desktopBrowser';
import { BrowserWindow } from './browserWindow';

export interface BrowserOptions {
  /** It loads out of sight until it is told to show itself. */
  readonly hidden?: boolean;
  /** The address bar. */
  readonly location?: boolean;
  readonly hidenavigationbuttons?: boolean;
  readonly closebuttoncaption?: string;
  readonly closebuttoncolor?: string;
}

/** Shows a partner's site to the member, in a window over the app. It closes when the sign-in ends. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  private latest?: BrowserWindow;

  constructor() {
    whileAlive('NUV:logout', () => this.latest?.close());
  }

  /** Opens a web address, or a page that ships with the app by its path. Nothing when no window could be had. */
  open(address: string, options: BrowserOptions = {}): BrowserWindow | undefined {
    const safe = safeAddress(address);
    const plugin = window.cordova?.InAppBrowser ?? desktopBrowser;
    const opened = safe && plugin.open(safe, '_blank', optionsText(options));
    if (!opened) return undefined;
    return (this.latest = new BrowserWindow(opened, safe));
  }
}

function optionsText(options: BrowserOptions): string {
  const word = (value: unknown): string => (value === true ? 'yes' : value === false ? 'no' : String(value));
  return Object.entries(options)
    .map(([name, value]) => `${name}=${word(value)}`)
    .join(',');
}
