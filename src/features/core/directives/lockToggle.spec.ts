/*
 * Puts the lock switch into small host components and checks that the box, its `aria-checked` and
 * the host's record agree. One host decides about each change itself, the other is bound both ways
 * and starts without a record.
 */
import { Component, signal } from '@angular/core';
import { rendered } from '@testing/rendered';
import { LockToggle } from './lockToggle';

it('turns the lock over once for a tap anywhere, and back when the change is refused', async () => {
  @Component({
    template:
      '<lock-toggle label="Card lock" lockId="globalLock" [lockModel]="lock()" (lockModelChange)="decide($event)" />',
    imports: [LockToggle],
  })
  class Card {
    readonly lock = signal({ code: 'CRD', locked: false });
    refuses = false;
    decide(changed: { code: string; locked: boolean }): void {
      // A refusal sets a copy with the old content. A signal compares objects by identity, so
      // setting the same one again would notify nobody, and the box could stay as the tap left it.
      this.lock.set(this.refuses ? { ...this.lock() } : changed);
    }
  }
  const card = await rendered(Card);
  const box = card.find<HTMLInputElement>('#globalLock');
  const state = (): unknown[] => [box.checked, box.getAttribute('aria-checked'), card.fixture.componentInstance.lock()];
  // Taps the span and not the box. Were the tap counted twice, the lock would be back at false.
  await card.tap('#globalLockSpan');
  expect(state()).toEqual([true, 'true', { code: 'CRD', locked: true }]);
  card.fixture.componentInstance.refuses = true;
  await card.tap('#globalLock');
  expect(state()).toEqual([true, 'true', { code: 'CRD', locked: true }]);
});

it('is off and takes no tap until its record has come', async () => {
  @Component({ template: '<lock-toggle label="Block" lockId="atmLock" [(lockModel)]="lock" />', imports: [LockToggle] })
  class Card {
    /**
     * Undefined stands for a record that has not come yet; the tap must not make one up.
     */
    readonly lock = signal<{ locked: boolean } | undefined>(undefined);
  }
  const card = await rendered(Card);
  const box = card.find<HTMLInputElement>('#atmLock');
  await card.tap('#atmLockSpan');
  expect([box.checked, card.fixture.componentInstance.lock()]).toEqual([false, undefined]);
  card.fixture.componentInstance.lock.set({ locked: true });
  await card.fixture.whenStable();
  expect([box.checked, box.disabled]).toEqual([true, false]);
});
