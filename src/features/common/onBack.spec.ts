/*
 * Checks which of several registered back actions answers as screens open, hide and end.
 */
import { EnvironmentInjector, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Screen } from '@navigation/screen';
import { onScreen } from '../../testing/onScreen';
import { onBack, screenBackAction } from './onBack';

/**
 * The child injector stands for a screen: destroying it runs the `DestroyRef` callback that
 * removes the action.
 */
function screenWith(answer: string, when?: () => boolean): EnvironmentInjector {
  const screen = createEnvironmentInjector([onScreen({})], TestBed.inject(EnvironmentInjector));
  runInInjectionContext(screen, () => onBack(() => answer, when));
  return screen;
}

it('lets the newest back action answer that is in force, and none whose screen is away', () => {
  const answer = (): unknown => screenBackAction()?.();
  let isOpen = false;
  const form = screenWith('form');
  const picker = screenWith('picker', () => isOpen);
  expect(answer()).toBe('form');
  // `when` is asked anew at each lookup, so changing the variable is enough; the picker,
  // registered later, now wins over the form.
  isOpen = true;
  expect(answer()).toBe('picker');
  picker.destroy();
  expect(answer()).toBe('form');
  form.get(Screen).isShown.set(false);
  expect(answer()).toBeUndefined();
  form.destroy();
});
