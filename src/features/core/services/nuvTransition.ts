import { Injectable } from '@angular/core';
import { NUV } from '@nuv';
import { platformReady } from '@platform/device/ready';
import { TransitionOptions } from '@platform/device/shell';

const DEFAULT_SOURCE = 'webview';

/** The shell's overlay that covers the switch between its views. Without a shell the page's own busy overlay stands in. */
@Injectable({ providedIn: 'root' })
export class NuvTransition {
  transitionStart(options?: TransitionOptions): void {
    if (NUV.Device.bridgeEnabled) window.webvjump?.transitionStart?.(withSource(options));
    else window.Loader?.showHTML();
  }

  transitionEnd(options?: TransitionOptions): void {
    // Also inside the shell: the page's own overlay may have come up before the shell could be reached.
    window.Loader?.hideHTML();
    if (NUV.Device.bridgeEnabled !== undefined) return endInShell(options);
    // This screen has come before the plugins.
    void platformReady().then(() => endInShell(options));
  }

  /** A native view may hand back to the web view: its screen is there. */
  webReady(): void {
    window.zqtransition?.webReady();
  }
}

function endInShell(options?: TransitionOptions): void {
  if (NUV.Device.bridgeEnabled) window.webvjump?.transitionEnd?.(withSource(options));
}

function withSource(options: TransitionOptions = {}): TransitionOptions {
  options.source ||= DEFAULT_SOURCE;
  return options;
}
