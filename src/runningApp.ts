import { Injector } from '@angular/core';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { SignInState } from '@core/services/signInState';
import { PaymentMarks } from '@core/services/tapFlow';
import { ZQSDK } from '@core/services/zqsdk';
import { platformReady } from '@platform/device/ready';

let injector: Injector | undefined;

export function setRunningApp(running: Injector): void {
  injector = running;
}

const services = {
  get zqsdk() {
    return given().get(ZQSDK);
  },
  get signInState() {
    return given().get(SignInState);
  },
  get navigation() {
    return given().get(Navigation);
  },
  get history() {
    return given().get(NavigationHistory);
  },
  get nuvTransition() {
    return given().get(NuvTransition);
  },
  get paymentMarks() {
    return given().get(PaymentMarks);
  },
  get launchAdaptor() {
    return given().get(NuvLaunchAdaptor);
  },
};

function given(): Injector {
  if (!injector) throw new Error('The app does not run yet.');
  return injector;
}

/** The way of the shell's calls into the app. A failure, or a call before the app runs, comes back as an error, which most of them drop. */
export function runningApp(call: (app: typeof services) => unknown): Error | undefined {
  try {
    call(services);
    // Afterwards, so that a sign-in that the shell reports is not taken for one that the bridge tells of.
    services.signInState.shellHasCalled();
    return undefined;
  } catch (error) {
    return error as Error;
  }
}

/**
 * The same for what opens a screen. The shell may ask for one in the app's first moments, and the first screen would
 * then take its place.
 */
export async function appWithScreen(call: (app: typeof services) => unknown): Promise<void> {
  if (!injector) return;
  await Promise.all([services.navigation.firstScreen(), platformReady()]);
  runningApp(call);
}
