/** The shell's device-ready event comes once, perhaps before anybody asks; so it is awaited from the first script on. */
const deviceReady = new Promise<void>((ready) =>
  document.addEventListener('deviceready', () => ready(), { once: true }),
);

const documentReady = new Promise<void>((ready) => {
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', () => ready(), { once: true });
  else ready();
});

export function onDeviceReady(): Promise<void> {
  return deviceReady;
}

/** Inside the shell its plugins can be used from here on; a desktop browser is ready with its document. */
export function platformReady(): Promise<void> {
  return window.cordova ? deviceReady : documentReady;
}

/**
 * A plugin of the shell by its global name, or nothing where the shell has none. On Android plugins may come only after
 * the first screen, so whatever a screen asks of one without the member's doing asks for it here.
 */
export async function pluginWhenReady<K extends keyof Window>(name: K): Promise<Window[K]> {
  await platformReady();
  return window[name];
}
