/*
 * Tests the passcode field through two linked instances on one page, pressing keys as a member
 * would. The helpers read the whole document, because an open keypad lies outside the field it
 * belongs to.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { rendered } from '@testing/rendered';
import { MyPasscode } from './myPasscode';

/**
 * The first field's next-id is the class of the second, and the second has none, so it counts as
 * the last.
 */
@Component({
  template: `<div class="content">
    <my-passcode class="first" numpad-id="one" next-id="second" passcodeLabel="First" [(passcode)]="first" />
    <my-passcode class="second" numpad-id="two" passcodeLabel="Second" [(passcode)]="second" />
  </div>`,
  imports: [MyPasscode],
})
class Fields {
  readonly first = signal('');
  readonly second = signal('');
}

const keypads = (): string[] => [...document.querySelectorAll('.numpad-container')].map(({ id }) => id);

/**
 * Keys are found by their exact label, and a label that no key bears is passed over in silence.
 */
function press(...labels: string[]): void {
  const keys = [...document.querySelectorAll<HTMLElement>('.numpad-col')];
  for (const label of labels) keys.find(({ textContent }) => textContent.trim() === label)?.click();
  TestBed.tick();
}

// Runs after a failed test too, so fake time does not leak into the next one.
afterEach(() => vi.useRealTimers());

it('takes twelve digits at the most, and shows none of them', async () => {
  const page = await rendered(Fields);
  await page.tap('.first');
  press('DEL', ...'01234567890123', 'DEL');
  // DEL on an empty field does nothing, the fourteen digits are cut to twelve, and the last DEL
  // leaves eleven, hence eleven asterisks.
  expect([page.fixture.componentInstance.first(), page.texts('.masked')]).toEqual(['01234567890', ['***********', '']]);
});

it('has one keypad at a time, which follows the taps and goes with its screen', async () => {
  const page = await rendered(Fields);
  const afterTapOn = (selector: string) => page.tap(selector).then(keypads);
  expect(keypads()).toEqual([]);
  expect(await afterTapOn('.first button')).toEqual(['one']);
  expect(await afterTapOn('.numpad')).toEqual(['one']);
  expect(await afterTapOn('.second')).toEqual(['two']);
  // The container around the keys does not count as part of the keypad, so a tap on it closes the
  // field.
  expect(await afterTapOn('.numpad-container')).toEqual([]);
  await page.tap('.first');
  page.fixture.destroy();
  expect(keypads()).toEqual([]);
});

it('moves on with NEXT, and closes after the last field', async () => {
  await (await rendered(Fields)).tap('.first');
  // Time is faked before NEXT is pressed, since only timers started after this can be advanced by
  // hand.
  vi.useFakeTimers();
  const after = (ms: number): string[] => {
    vi.advanceTimersByTime(ms);
    TestBed.tick();
    return keypads();
  };
  press('NEXT');
  // The first keypad goes at 50 ms; at 199 ms there is still none, and at 200 ms the second one is
  // there.
  expect([after(49), after(1), after(149), after(1)]).toEqual([['one'], [], [], ['two']]);
  press('NEXT');
  expect([after(349), after(1)]).toEqual([['two'], []]);
});
