import { nuvEvents } from '@common/nuvEvents';
import { NUV } from '@nuv';
import { runningApp } from './runningApp';

/** The door of the shell's two payment plugins. */
export function loadPaymentCalls(): void {
  NUV.Payments = {
    raiseEvent: nuvEvents.broadcast,
    setValue: (name, value) => void runningApp(({ paymentMarks }) => paymentMarks.nativeValues.set(name, value)),
  };
}
