/*
 * Checks which click is dropped after the screen has changed: at 12 it lies 2 px from the first at
 * 10, within the 30 allowed; at 80 it does not.
 */
import { dropSecondTaps } from './secondTap';

it.each([
  { what: 'drops the second half of a double tap on the screen that came', second: { clientX: 12 }, pressed: ['home'] },
  { what: 'lets a tap elsewhere on that screen pass', second: { clientX: 80 }, pressed: ['home', 'help'] },
  { what: 'lets a key press a button there', second: { clientX: 12, detail: 0 }, pressed: ['home', 'help'] },
])('$what', ({ second, pressed }) => {
  let screen = 'home';
  const heard: string[] = [];
  const stop = dropSecondTaps(() => screen);
  document.body.onclick = () => heard.push(screen);
  // A `MouseEvent` has no `pointerType`, so a quick second click counts as a double tap even with
  // a detail of 1.
  const tap = (at: MouseEventInit) =>
    document.body.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, ...at }));
  tap({ clientX: 10 });
  screen = 'help';
  tap(second);
  expect(heard).toEqual(pressed);
  stop();
  document.body.onclick = null;
});
