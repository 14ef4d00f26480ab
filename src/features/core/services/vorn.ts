import { InjectionToken, inject } from '@angular/core';
import { asRead } from '@common/asRead';
import { platformReady } from '@platform/device/ready';
import { PaymentOperation, VornPlugin } from '@platform/device/shell';

type Promised<O> = O extends PaymentOperation<infer T, infer A> ? (...given: A) => Promise<T> : never;
type PromisedPlugin = { readonly [K in keyof VornPlugin]: Promised<VornPlugin[K]> };

/** They are answered at once. Whatever else the plugin is asked to do may take its time. */
const QUESTION = /^(get|is|verify)|Check$/;
const NOT_SUPPORTED = 'Not supported in desktop';

/** They are answered with yes or no, which some plugins give as text or as a number. */
const YES_OR_NO = /^(is|verify|get.*(Pref|Tutorial)$)/;
const YES: readonly unknown[] = [true, 'true', 1, '1'];
const NO: readonly unknown[] = [false, 'false', 0, '0'];

/** What decides whose card pays, and when it asks for the passcode. Only `PaymentGuard` lets anybody at it. */
type Protection =
  | 'activateUser'
  | 'changePasscode'
  | 'resetPasscode'
  | 'setDefaultCardHash'
  | 'setIsPasscodeSetPref'
  | 'setPasscodeAlwaysRequiredPref'
  | 'setPaymentAlwaysOnPref'
  | 'updateSelectedCard';

/** The plugin itself, where the page runs inside a shell that has one. */
export function vornPlugin(): Omit<VornPlugin, Protection> | undefined {
  return window.cordova && window.dunmere?.VornPlugin;
}

/**
 * The shell's mobile-debit plugin, each operation as a promise that waits for the platform. Where there is no plugin, every
 * one is refused. A question that it leaves open fails.
 */
export type Vorn = Omit<PromisedPlugin, Protection>;
export const Vorn = new InjectionToken<Vorn>('Vorn', { providedIn: 'root', factory: () => inject(VornProtection) });

export type VornProtection = Pick<PromisedPlugin, Protection>;
export const VornProtection = new InjectionToken<PromisedPlugin>('VornProtection', {
  providedIn: 'root',
  factory: createVorn,
});

function createVorn(): PromisedPlugin {
  const ask =
    (operation: keyof VornPlugin) =>
    (...given: unknown[]) => {
      const answer = platformReady().then(() => call(operation, given));
      return QUESTION.test(operation) ? asRead(answer) : answer;
    };
  // Angular asks every service for the one, and a promise whatever it is given for the other.
  return new Proxy({} as PromisedPlugin, {
    get: (_, name: keyof VornPlugin | 'ngOnDestroy' | 'then') =>
      name === 'ngOnDestroy' || name === 'then' ? undefined : ask(name),
  });
}

async function call(operation: keyof VornPlugin, given: unknown[]): Promise<unknown> {
  const plugin = window.dunmere?.VornPlugin;
  const answer = await new Promise((fulfil, reject) => {
    if (!plugin) reject(NOT_SUPPORTED);
    else (plugin[operation] as PaymentOperation<unknown, unknown[]>)(fulfil, reject, ...given);
  });
  return YES_OR_NO.test(operation) ? yesOrNo(operation, answer) : answer;
}

function yesOrNo(operation: keyof VornPlugin, answer: unknown): unknown {
  if (YES.includes(answer)) return true;
  if (NO.includes(answer)) return false;
  // An empty answer must not count as "no passcode": whoever asks then takes the careful way.
  if (operation.endsWith('Pref')) throw new Error(`${operation} was answered with neither yes nor no`);
  return answer;
}
