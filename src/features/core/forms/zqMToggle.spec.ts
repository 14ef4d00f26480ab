/*
 * Swipes and taps a switch, and collects the changes it tells.
 */
import { rendered } from '@testing/rendered';
import { ZqMToggle } from './zqMToggle';

it('turns on with a swipe to the right and off with any other, and tells of changes only', async () => {
  const view = await rendered(ZqMToggle);
  const told: boolean[] = [];
  view.fixture.componentInstance.valueChange.subscribe((on) => told.push(on));
  // From off: left changes nothing, right turns it on, right again changes nothing, left turns it
  // off. The tap after each swipe must not count.
  for (const clientX of [-40, 40, 40, -40]) {
    view.find('input').dispatchEvent(new MouseEvent('pointerdown'));
    view.find('input').dispatchEvent(new MouseEvent('pointerup', { clientX }));
    await view.tap('input');
  }
  expect(told).toEqual([true, false]);
});
