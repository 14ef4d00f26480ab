import type { AppVersionPlugin, NotificationPlugin } from '@platform/device/shell';
import { element } from '../dom';
import type { Device } from './device';
import { later } from './later';

const KEYBOARD_HEIGHT = { phone: 270, tablet: 340 };
const TYPED_INTO =
  'textarea, input:not([type=checkbox], [type=radio], [type=range], [type=button], [type=submit], [type=file], [type=color])';

/** What the browser itself tells of the device, and the requests that it sends. */
export function standInForBrowser(device: Device): void {
  const { settings, apiBase } = device;
  const language = `${settings.language}-CA`;
  const userAgent = userAgentOf(device);
  const told = {
    language,
    languages: [language, settings.language],
    userAgent,
    appVersion: userAgent.replace('Mozilla/', ''),
    platform: settings.platform === 'iOS' ? 'iPhone' : 'Linux armv8l',
  };
  for (const [name, value] of Object.entries(told))
    Object.defineProperty(navigator, name, { value, configurable: true });
  Object.defineProperty(navigator, 'onLine', { get: () => settings.network, configurable: true });
  Object.defineProperty(navigator, 'connection', {
    value: {
      get type() {
        return settings.network ? 'wifi' : 'none';
      },
    },
    configurable: true,
  });

  const send = window.fetch.bind(window);
  window.fetch = (input, init) => {
    const request = new Request(input, init);
    if (!settings.network && request.url.startsWith(apiBase)) return Promise.reject(new TypeError('Failed to fetch'));
    request.headers.set('Accept-Language', language);
    return send(request);
  };
}

function userAgentOf({ isAndroid, osVersion, settings }: Device): string {
  if (isAndroid)
    return `Mozilla/5.0 (Linux; Android ${osVersion}; ${settings.device}) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/120.0.0.0 Mobile Safari/537.36`;
  const version = osVersion.replaceAll('.', '_');
  const system = settings.device === 'phone' ? `iPhone; CPU iPhone OS ${version}` : `iPad; CPU OS ${version}`;
  return `Mozilla/5.0 (${system} like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148`;
}

export function dialogPlugin({ views }: Device): NotificationPlugin {
  return {
    alert: (message, closed, title = 'Alert', button = 'OK') =>
      void views.ask(title, message, [button]).then(() => closed?.()),
    confirm(message, answered, title = 'Confirm', buttons = 'OK,Cancel') {
      const labels = typeof buttons === 'string' ? buttons.split(',') : buttons;
      void views
        .ask(
          title,
          message,
          labels.map((label) => label.trim()),
        )
        .then((answer) => answered(answer));
    },
  };
}

export function versionPlugin(): AppVersionPlugin {
  return {
    getAppName: (success) => later(success, 'Nuv Mobile App'),
    getPackageName: () => Promise.resolve('com.dunmere.mobileapp'),
    getVersionCode: () => Promise.resolve('120060'),
  };
}

/** The keyboard comes up with a field that is typed into, and tells the page how much of it lies below. */
export function showKeyboardWhileTyping({ settings, views }: Device): void {
  const show = (height: number): void => {
    if (!height && !views.isKeyboardShown) return;
    views.showKeyboard(height);
    window.dispatchEvent(
      Object.assign(new Event(height ? 'native.keyboardshow' : 'native.keyboardhide'), { keyboardHeight: height }),
    );
  };
  document.addEventListener('focusin', ({ target }) => {
    if (!settings.keyboard || !(target instanceof Element) || !target.matches(TYPED_INTO)) return;
    const height = KEYBOARD_HEIGHT[settings.device];
    show(height);
    if (target.getBoundingClientRect().bottom > innerHeight - height) target.scrollIntoView({ block: 'center' });
  });

  // A finger leaves a field when it is lifted, a mouse already when it is pressed. If the keyboard went then,
  // the page would shift, and the press would end beside its button.
  let isPressed = false;
  const hideUnlessNeeded = () => setTimeout(() => isPressed || document.activeElement?.matches(TYPED_INTO) || show(0));
  const release = (): void => {
    isPressed = false;
    hideUnlessNeeded();
  };
  // A drop-down list keeps the end of the press to itself.
  window.addEventListener('pointerdown', ({ target }) => (isPressed = !(target instanceof HTMLSelectElement)), true);
  window.addEventListener('pointerup', release, true);
  window.addEventListener('pointercancel', release, true);
  document.addEventListener('focusout', hideUnlessNeeded);
}

/** Where a desktop browser is not like a device: its scroll bars take room, and it tells of a new size but not of a turn. */
export function actLikeDevice(): void {
  document.documentElement.append(element('style', { textContent: '* { scrollbar-width: none }' }));
  matchMedia('(orientation: portrait)').addEventListener('change', () =>
    window.dispatchEvent(new Event('orientationchange')),
  );
}
