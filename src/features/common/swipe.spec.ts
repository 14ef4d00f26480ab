/*
 * Takes one checkbox, which carries both the checked binding and the swipe directive, through five
 * gestures and compares its state after each. The click that follows each pointer pair stands for
 * the tap that a browser sends at the end of a touch.
 */
import { Component, signal } from '@angular/core';
import { rendered } from '@testing/rendered';
import { NuvChecked } from './checked';
import { NuvSwipe } from './swipe';

it('turns a switch by the way of the swipe, and by a tap', async () => {
  @Component({
    template: `<input
      #box
      type="checkbox"
      [nuvChecked]="on()"
      (change)="on.set(box.checked)"
      (nuvSwipe)="swiped.push($event); on.set($event === 'right')"
    />`,
    imports: [NuvChecked, NuvSwipe],
  })
  class Setting {
    readonly on = signal(false);
    readonly swiped: string[] = [];
  }
  const { fixture, find } = await rendered(Setting);
  const box = find<HTMLInputElement>('input');
  const swipe = async (across: number, down = 0): Promise<boolean> => {
    box.dispatchEvent(new MouseEvent('pointerdown', { clientX: 50, clientY: 50 }));
    box.dispatchEvent(new MouseEvent('pointerup', { clientX: 50 + across, clientY: 50 + down }));
    box.click();
    await fixture.whenStable();
    return box.checked;
  };
  // The fourth gesture does not move, so its click turns the box on as a plain tap. The fifth goes
  // 5 across and 30 down: it counts as 'down', and the template sets true for 'right' alone.
  expect([await swipe(40), await swipe(30, 10), await swipe(-40), await swipe(0), await swipe(5, 30)]).toEqual([
    true,
    true,
    false,
    true,
    false,
  ]);
  expect(fixture.componentInstance.swiped).toEqual(['right', 'right', 'left', 'down']);
});
