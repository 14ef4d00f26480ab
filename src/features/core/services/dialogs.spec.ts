/*
 * Puts the same questions to the app's pop-up and to a faked device dialog, and expects one answer
 * from both. The second test ends the sign-in while a question and an alert are still open.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { FakeShell } from '@testing/fakeShell';
import { Dialogs } from './dialogs';

const ask = (yes?: number) => TestBed.inject(Dialogs).confirm('Pay again?', 'Payment', 'Cancel, Pay', yes);

it.each([
  { button: 2, isAgreed: true },
  { button: 1, isAgreed: false },
  { button: 0, isAgreed: false },
  { button: 1, yes: 1, isAgreed: true },
  { button: 0, yes: 1, isAgreed: false },
])('the button $button agrees: $isAgreed, where number $yes is the one', async ({ button, yes, isAgreed }) => {
  // The pop-up has to come first: which dialog asks is decided inside the call, and the fake shell
  // below changes that for the next one.
  const popup = ask(yes);
  document.querySelector('dialog')?.close(button ? String(button) : undefined);
  expect(await popup).toBe(isAgreed);

  new FakeShell().offers('navigator.notification', {
    confirm: (_: string, answer: (chosen: number) => void) => answer(button),
  });
  expect(await ask(yes)).toBe(isAgreed);
});

it.each(['the app', 'the device'])('nobody has agreed to what %s asks when the sign-in ends', async (who) => {
  let press: ((chosen: number) => void) | undefined;
  if (who === 'the device') {
    const confirm = (_: string, answer: (chosen: number) => void) => (press = answer);
    new FakeShell().offers('navigator.notification', { confirm, alert: () => undefined });
  }
  const answers = [ask(), TestBed.inject(Dialogs).alert('Paid', 'Payment', 'OK')];
  endSignIn();
  // This press comes after the end has settled the question with 0, so the 2 changes nothing.
  press?.(2);
  expect(await Promise.all(answers)).toEqual([false, undefined]);
  expect(document.querySelector('dialog')).toBeNull();
});
