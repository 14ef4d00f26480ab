/** A page starts loading, has loaded, or cannot be loaded; the window has closed, whoever closed it. */
export type BrowserEventName = 'loadstart' | 'loadstop' | 'loaderror' | 'exit';

export interface BrowserEvent {
  /** The page's address. It may be missing once the page has loaded, and the end of the window comes without one. */
  readonly url?: string;
}

/** One window of the in-app browser. */
export interface NativeBrowserWindow {
  addEventListener(name: BrowserEventName, listener: (event: BrowserEvent) => void): void;
  /** Runs the code in the page now shown. The answer holds the value of its last statement, or nothing. */
  executeScript(script: { code: string }, done?: (values?: unknown[]) => void): void;
  show(): void;
  close(): void;
}

export interface InAppBrowserPlugin {
  /** The options are pairs such as "location=no", joined by commas. */
  open(address: string, target: '_blank', options?: string): NativeBrowserWindow | null | undefined;
}

/** The listeners of one window, for whoever stands in for the plugin. */
export class BrowserListeners {
  private readonly listeners: [BrowserEventName, (event: BrowserEvent) => void][] = [];

  readonly add: NativeBrowserWindow['addEventListener'] = (name, listener) =>
    void this.listeners.push([name, listener]);

  tell(name: BrowserEventName, event: BrowserEvent = {}): void {
    this.listeners.filter(([awaited]) => awaited === name).forEach(([, listener]) => listener(event));
  }
}

/** The value of the code in another window's page; null when the code fails, or the page is another site's. */
export function evaluateIn(page: Window | null, code: string): unknown {
  try {
    return (page as typeof window | null)?.eval(code) ?? null;
  } catch {
    return null;
  }
}
