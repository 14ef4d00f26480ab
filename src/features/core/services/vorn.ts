import { InjectionToken } from '@angular/core';
import { asRead } from '@common/asRead';
import { platformReady } from '@platform/device/ready';
import { PaymentOperation, VornPlugin } from '@platform/device/shell';

type Promised<O> = O extends PaymentOperation<infer T, infer A> ? (...given: A) => Promise<T> : never;
type PromisedPlugin = { readonly [K in keyof VornPlugin]: Promised<VornPlugin[K]> };

/** They are answered at once. Whatever else the plugin is asked to do may take its time. */
const QUESTION = /^(get|is|verify)|Check$/;
const NOT_SUPPORTED = 'Not supported in desktop';

/** The plugin itself, where the page runs inside a shell that has one. */
export function vornPlugin(): VornPlugin | undefined {
  return window.cordova && window.dunmere?.VornPlugin;
}

/** The shell's mobile-debit plugin, each operation as a promise. Where there is no plugin, every one is refused; a question that it leaves open fails. */
export type Vorn = PromisedPlugin;
export const Vorn = new InjectionToken<Vorn>('Vorn', { providedIn: 'root', factory: createVorn });

function createVorn(): Vorn {
  let plugin: VornPlugin | undefined;
  void platformReady().then(() => (plugin = window.dunmere?.VornPlugin));
  const ask =
    (operation: keyof VornPlugin) =>
    (...given: unknown[]) => {
      const answer = new Promise((fulfil, reject) => {
        if (!plugin) reject(NOT_SUPPORTED);
        else (plugin[operation] as PaymentOperation<unknown, unknown[]>)(fulfil, reject, ...given);
      });
      return QUESTION.test(operation) ? asRead(answer) : answer;
    };
  // Angular asks every service for this one.
  return new Proxy({} as Vorn, {
    get: (_, name: keyof VornPlugin | 'ngOnDestroy') => (name === 'ngOnDestroy' ? undefined : ask(name)),
  });
}
