/*
 * Checks the two kinds of tab on small host components: those that set a value shared through the
 * bar, and those that go to a navigation state. The open tab is recognised by its aria-current
 * mark.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Navigation } from '@navigation/navigation';
import { rendered } from '@testing/rendered';
import { TABS } from './nuvTabs';

const OPEN = '[aria-current=true]';

it('opens the tapped value, counts above 0 only, and leaves a tab without a value unmarked', async () => {
  @Component({
    template: `<nuv-tabs [(value)]="tab">
      <button nuvTab value="personal" [badge]="0">Personal</button>
      <button nuvTab value="business" [badge]="2">Business</button>
      <button nuvTab>Payees</button>
    </nuv-tabs>`,
    imports: [TABS],
  })
  class Inbox {
    readonly tab = signal('personal');
  }
  const { fixture, tap, texts } = await rendered(Inbox);
  expect([texts(OPEN), texts('.badge')]).toEqual([['Personal'], ['2']]);
  await tap('button:nth-child(2)');
  await tap('button:nth-child(3)');
  // The third tab has no value, so tapping it leaves 'business' in place. Business2 is the label
  // followed by its badge.
  expect([fixture.componentInstance.tab(), texts(OPEN)]).toEqual(['business', ['Business2']]);
});

// The names a and ab share their first letter on purpose. With a dot added to both sides,
// 'a.detail.' starts with 'a.' but 'ab.' does not, so tab A stays unmarked while ab is on view.
it('goes to the tapped state, and marks the tab of the state on view or of one above it', async () => {
  @Component({
    template: '<nuv-tabs><button nuvTab state="a">A</button><button nuvTab state="ab">AB</button></nuv-tabs>',
    imports: [TABS],
  })
  class Frame {}
  const navigation = TestBed.inject(Navigation);
  navigation.register([{ name: 'a' }, { name: 'a.detail' }, { name: 'ab' }]);
  const { tap, texts } = await rendered(Frame);
  await tap('button:last-child');
  await vi.waitFor(() => expect(texts(OPEN)).toEqual(['AB']));
  // Goes there without a tap, so the mark must follow the navigation itself.
  await navigation.router.stateService.go('a.detail');
  await vi.waitFor(() => expect(texts(OPEN)).toEqual(['A']));
});
