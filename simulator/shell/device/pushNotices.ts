import type { Device } from './device';

const TOKEN = 'pushToken';

/** The device's token for push notices. It stays the same until it is renewed or the app is installed anew. */
export function pushTokenOf({ settings, memory }: Device): string | null {
  if (settings.pushNotices === 'fails') throw new Error('The push service does not answer.');
  if (settings.pushNotices === 'off') return null;
  if (!memory.read(TOKEN)) memory.keep(TOKEN, crypto.randomUUID());
  return memory.read(TOKEN);
}

/** The push service gives the device another token, of which the host knows nothing. */
export function renewPushToken({ memory }: Device): void {
  memory.forget(TOKEN);
}
