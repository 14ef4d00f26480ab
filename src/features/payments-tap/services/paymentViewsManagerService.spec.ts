/*
 * Checks PaymentViewsManagerService against the dialogs in the document, the mark in PaymentMarks
 * and the number of calls to a fake `disablePayment`.
 */
import { TestBed } from '@angular/core/testing';
import { PaymentMarks } from '@core/services/tapFlow';
import { settled } from '@testing/fakeShell';
import { InteracService } from './interacService';
import { PaymentViewsManagerService } from './paymentViewsManagerService';

it('shows one view of a payment at a time, and ends the payment only when the member cancels it', async () => {
  const disablePayment = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: InteracService, useValue: { disablePayment } }] });
  const views = TestBed.inject(PaymentViewsManagerService);
  const isShown = () => TestBed.inject(PaymentMarks).$paymentModal?.isShown();
  // Reads every dialog in the document, so a view left open under another would appear as a second
  // entry.
  const shown = () => [...document.querySelectorAll('dialog p')].map(({ textContent }) => textContent);

  void views.showPaymentCountdown();
  // No await stands between the three requests, so they overlap, and only the last is still
  // current afterwards.
  views.showPasscodeRequired('Your passcode is required.');
  void views.showPaymentCountdown();
  await settled();
  expect([shown(), isShown(), disablePayment.mock.calls.length]).toEqual([
    ['Hold phone to Point of Sale terminal'],
    true,
    0,
  ]);

  document.querySelector('dialog')?.close('1');
  await settled();
  expect([shown(), isShown(), disablePayment.mock.calls.length]).toEqual([[], false, 1]);
});
