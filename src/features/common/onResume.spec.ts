/*
 * Checks that a return to the foreground is heard through the right event, with or without a
 * shell.
 */
import { TestBed } from '@angular/core/testing';
import { FakeShell } from '@testing/fakeShell';
import { onResume } from './onResume';

it.each([
  { where: 'in the shell', inShell: true, told: 'resume', ignored: 'visibilitychange' },
  { where: 'in a browser', inShell: false, told: 'visibilitychange', ignored: 'resume' },
])('hears once of a return $where, until its owner ends', ({ inShell, told, ignored }) => {
  // `onResume` picks its event when called, so the shell must exist first.
  if (inShell) new FakeShell();
  const listener = vi.fn();
  TestBed.runInInjectionContext(() => onResume(listener));

  document.dispatchEvent(new Event(ignored));
  expect(listener).not.toHaveBeenCalled();
  document.dispatchEvent(new Event(told));
  // Destroys the owner, so the event after it must go unheard.
  TestBed.resetTestingModule();
  document.dispatchEvent(new Event(told));
  expect(listener).toHaveBeenCalledOnce();
});
