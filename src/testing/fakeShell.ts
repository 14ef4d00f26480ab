import { NUV, Nuv } from '@nuv';
import '@platform/device/ready';
import { onTestFinished } from 'vitest';

type Operations = Record<string, (...given: never[]) => unknown>;

/**
 * A native shell for unit tests. It notes what the app asks of its plugins, in order:
 *
 *     const shell = new FakeShell({ platform: 'iOS' }).offers('webvjump');
 *     …
 *     expect(shell.heard).toEqual([['webvjump.changeToHome', { feature: 'Home' }, null]]);
 *
 * Everything is taken off the page after the test.
 */
export class FakeShell {
  readonly heard: [operation: string, ...given: unknown[]][] = [];

  constructor(device: Partial<Nuv['Device']> = {}, configuration: Partial<Nuv['AppConfig']> = {}) {
    NUV.Device = { ready: true, bridgeEnabled: true, uuid: 'device-1', ...device };
    NUV.AppConfig = {
      Brand: 'brindle',
      apiBase: 'https://host.example',
      serverHomeUrl: 'https://host.example/app',
      ...configuration,
    } as Nuv['AppConfig'];
    this.put(window, 'cordova', {});
    document.dispatchEvent(new Event('deviceready'));
  }

  /** Puts a global such as "webvjump" or "navigator.notification" on the page. Without operations it takes any, and answers none. */
  offers(name: string, operations?: Operations): this {
    const note =
      (operation: string) =>
      (...given: never[]) => {
        this.heard.push([`${name}.${operation}`, ...given]);
        return operations?.[operation]?.(...given);
      };
    const plugin = operations
      ? Object.fromEntries(Object.keys(operations).map((operation) => [operation, note(operation)]))
      : new Proxy({}, { get: (_, operation: string) => (operation === 'then' ? undefined : note(operation)) });
    const [key, owner] = name.split('.').reverse();
    this.put(owner ? navigator : window, key, plugin);
    return this;
  }

  /** The operations alone, in order. */
  operations(): string[] {
    return this.heard.map(([operation]) => operation);
  }

  private put(owner: object, key: string, value: unknown): void {
    Object.defineProperty(owner, key, { value, configurable: true, writable: true });
    onTestFinished(() => void Reflect.deleteProperty(owner, key));
  }
}

/** A test may have stopped the clock for the app. */
const { setTimeout: inTime } = globalThis;

/** Once everything that waits for nothing but answers already given has run. */
export function settled(): Promise<void> {
  return new Promise((later) => inTime(later));
}
