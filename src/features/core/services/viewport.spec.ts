/*
 * Takes one `Viewport` through a row of window sizes, each depending on the last.
 */
import { TestBed } from '@angular/core/testing';
import { Viewport } from './viewport';

afterEach(() => vi.unstubAllGlobals());

it('turns with the device, and not when the keyboard takes of its height', () => {
  const viewport = TestBed.inject(Viewport);
  const isPortraitAt = (width: number, height: number): boolean => {
    vi.stubGlobal('innerWidth', width);
    vi.stubGlobal('innerHeight', height);
    window.dispatchEvent(new Event('resize'));
    return viewport.isPortrait();
  };
  expect(isPortraitAt(800, 1200)).toBe(true);
  // The width is still 800, so the height of 1200 is kept and 700 is ignored. A new width takes
  // the height as measured.
  expect(isPortraitAt(800, 700)).toBe(true);
  expect(isPortraitAt(1200, 800)).toBe(false);
  expect(isPortraitAt(800, 1200)).toBe(true);
});
