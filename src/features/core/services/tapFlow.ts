import { Injectable, InjectionToken } from '@angular/core';
import { isAndroid, isIos } from '@common/platform';
import { withFrench } from '@common/spoken';
import { NUV } from '@nuv';
import { PaymentValue } from '@platform/device/shell';

export const OLDEST_ANDROID_THAT_PAYS = 4.4;

const words = withFrench({ 'Your passcode is required.': 'Votre code est exigé.' });
export const passcodeIsRequired = (): string => words('Your passcode is required.');

/** What paying at a terminal offers to the rest of the app. */
export interface TapFlow {
  /** Fails where the device cannot pay, and where the payment is not wanted any more. */
  enablePayment(isWanted?: () => boolean): Promise<{ requiresPasscode: boolean }>;
  /** Both settle when the view stands. */
  showPasscodeRequired(message?: string): Promise<void>;
  showPaymentCountdown(): Promise<void>;
  /** Tops up the device's payment tokens where they are few: now, and whenever it comes back online. */
  keepTokensInStock(): void;
}

/** Gives the tap flow once it runs; nothing on a device that cannot pay. */
export const TAP_FLOW = new InjectionToken<() => Promise<TapFlow | undefined>>('tap flow');

/** Only inside the shell, and there neither on iOS nor on an old Android. */
export function canPayByTap(): boolean {
  const isTooOld = isAndroid() && parseFloat(NUV.Device.platformVersion ?? '') < OLDEST_ANDROID_THAT_PAYS;
  return window.cordova !== undefined && !isIos() && !isTooOld;
}

/** Begins a payment: with the passcode where the member always wants to be asked for it, else with the countdown. */
export async function payByTap(tap: TapFlow | undefined, isWanted?: () => boolean): Promise<void> {
  // A payment that is not available is reported by the tap flow itself.
  const request = await tap?.enablePayment(isWanted).catch(() => undefined);
  if (!tap || !request) return;
  if (request.requiresPasscode) await tap.showPasscodeRequired(passcodeIsRequired());
  else await tap.showPaymentCountdown();
}

/** Marks that the tap flow, the mobile-debit screens and the native side leave for each other, for launches and the back button. */
@Injectable({ providedIn: 'root' })
export class PaymentMarks {
  /** The view of the payment under way. */
  $paymentModal?: { isShown(): boolean };
  /** The member resets the passcode from within a payment. */
  paymentFlowPasscodeResetIsOn = false;
  /** Only the native side sets them. */
  readonly nativeValues = new Map<PaymentValue, unknown>();

  /** Reads a value of the native side, and deletes it. */
  take(name: PaymentValue): unknown {
    const value = this.nativeValues.get(name);
    this.nativeValues.delete(name);
    return value;
  }
}
