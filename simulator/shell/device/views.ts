import { element } from '../dom';
import { style } from './style';

export interface FrontView {
  readonly title: string;
  readonly content: HTMLElement;
  /** Something at the far end of the bar. */
  readonly action?: HTMLElement;
  /** The content says itself what it is. */
  readonly hasOwnTitle?: boolean;
  /** The member's own way out; without one the view is just closed. */
  readonly back?: () => void;
  /** The device's back key is the app's to answer, although the view is in front. */
  readonly leavesBackKeyToApp?: boolean;
  /** It has left the screen, whoever closed it. */
  readonly closed?: () => void;
}

const OVERLAY_LIMIT = 5000;
const KEYS = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm', ' '];

/** What the shell draws over the web view. At most one whole view is in front of it. */
export class NativeViews {
  private readonly root: ShadowRoot;
  private readonly frame: HTMLElement;
  private front?: { view: FrontView; dialog: HTMLDialogElement };
  private readonly overlay = element('div', { popover: 'manual' }, element('i'));
  private overlayEnd?: ReturnType<typeof setTimeout>;
  private readonly splash = element('div', { popover: 'manual', className: 'whole splash' });
  private readonly keys = element('div', { popover: 'manual', className: 'keys', ariaHidden: 'true' });

  constructor(
    platform: string,
    private readonly backLabel: string,
  ) {
    // Beside the body, which the parser has not reached yet.
    this.root = document.documentElement.appendChild(element('div')).attachShadow({ mode: 'open' });
    this.frame = element('div', { className: platform }, this.overlay, this.splash, this.keys);
    this.root.append(element('style', { textContent: style }), this.frame);
    this.keys.append(
      ...KEYS.map((row) =>
        element(
          'div',
          {},
          ...Array.from(row, (key) => element('span', { className: key === ' ' ? 'space' : '' }, key)),
        ),
      ),
    );
  }

  get inFront(): FrontView | undefined {
    return this.front?.view;
  }

  open(view: FrontView): void {
    this.closeFront();
    const back = element('button', { type: 'button', onclick: () => this.back() }, `‹ ${this.backLabel}`);
    const header = element(
      'header',
      {},
      back,
      element('span', {}, view.hasOwnTitle ? '' : view.title),
      view.action ?? element('span'),
    );
    const dialog = this.showModal('whole view', view.title, header, view.content);
    dialog.oncancel = (event) => {
      event.preventDefault();
      this.back();
    };
    this.front = { view, dialog };
    this.keepCoversOnTop();
  }

  /** Something of the device above the app and its views, until it is removed. `dismissed` answers the back key. */
  cover(className: string, label: string, dismissed: () => void, ...children: HTMLElement[]): HTMLDialogElement {
    const dialog = this.showModal(`cover ${className}`, label, ...children);
    dialog.oncancel = (event) => {
      event.preventDefault();
      dismissed();
    };
    return dialog;
  }

  /** The member leaves the view in front. */
  back(): void {
    const leave = this.front?.view.back;
    if (leave) leave();
    else this.closeFront();
  }

  closeFront(): void {
    const closing = this.front;
    this.front = undefined;
    closing?.dialog.close();
    closing?.dialog.remove();
    closing?.view.closed?.();
  }

  /** A dialog of the device. The answer is the button's number, from 1 on; 0 when it was put away without one. */
  ask(title: string, message: string, buttons: readonly string[]): Promise<number> {
    return new Promise((resolve) => {
      const close = (answer: number): void => {
        dialog.close();
        dialog.remove();
        resolve(answer);
      };
      const choices = buttons.map((label, index) =>
        element('button', { type: 'button', onclick: () => close(index + 1) }, label),
      );
      const dialog = this.showModal(
        'say',
        title,
        element('h2', {}, title),
        element('p', {}, message),
        element('footer', {}, ...choices),
      );
      dialog.oncancel = (event) => {
        event.preventDefault();
        if (this.frame.className === 'Android') close(0);
      };
    });
  }

  /** Puts the device's dialog away, if one is open. Nothing lies behind the home screen, which stays. */
  dismissDialog(): boolean {
    const dialog = Array.from(this.frame.querySelectorAll('.say, .cover[open]')).at(-1);
    return dialog?.dispatchEvent(new Event('cancel', { cancelable: true })) === false;
  }

  startOverlay(opaque: boolean, forgotten: () => void): void {
    this.overlay.className = opaque ? 'whole busy opaque' : 'whole busy';
    this.overlay.showPopover();
    this.keepCoversOnTop();
    clearTimeout(this.overlayEnd);
    this.overlayEnd = setTimeout(() => {
      this.endOverlay();
      forgotten();
    }, OVERLAY_LIMIT);
  }

  endOverlay(): void {
    clearTimeout(this.overlayEnd);
    this.overlay.hidePopover();
  }

  showSplash(name: string): void {
    this.splash.textContent = name;
    this.splash.showPopover();
  }

  hideSplash(): void {
    this.splash.hidePopover();
  }

  get isKeyboardShown(): boolean {
    return this.keys.matches(':popover-open');
  }

  /** Draws the keyboard; without a height it is gone. */
  showKeyboard(height: number): void {
    this.keys.style.height = `${height}px`;
    this.keys.togglePopover(height > 0);
  }

  /** A word from the device that goes away by itself. */
  glance(text: string): void {
    const glance = this.frame.appendChild(
      element('div', { popover: 'manual', className: 'glance', role: 'status' }, text),
    );
    glance.showPopover();
    setTimeout(() => glance.remove(), 900);
  }

  /** The app is out of sight; the device shows its icon. */
  showHomeScreen(brand: string, open: () => void): void {
    const icon = element('button', { type: 'button' }, element('b', {}, brand.charAt(0)), brand);
    const home = this.cover('whole home', 'Home screen', () => undefined, icon);
    icon.onclick = () => {
      home.remove();
      open();
    };
  }

  /** A browser puts on top whatever was shown last. */
  private keepCoversOnTop(): void {
    for (const cover of this.frame.querySelectorAll<HTMLDialogElement>('.cover[open]')) {
      cover.close();
      cover.showModal();
    }
  }

  private showModal(className: string, label: string, ...children: HTMLElement[]): HTMLDialogElement {
    const dialog = this.frame.appendChild(element('dialog', { className, ariaLabel: label }, ...children));
    dialog.showModal();
    // Not its first button, which would wear a ring that no touch screen shows.
    dialog.focus();
    return dialog;
  }
}
