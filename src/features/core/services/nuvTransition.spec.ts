/*
 * Pins which overlay `NuvTransition` starts and ends, with the shell's bridge and without it. The
 * fake shell records its calls as an operation followed by its arguments, and the tests compare
 * these records.
 */
import { TestBed } from '@angular/core/testing';
import { FakeShell } from '@testing/fakeShell';
import { NuvTransition } from './nuvTransition';

it('the overlay is drawn by the shell, which always hears who asked for it', () => {
  const shell = new FakeShell().offers('webvjump').offers('Loader');
  const nuvTransition = TestBed.inject(NuvTransition);
  nuvTransition.transitionStart();
  nuvTransition.transitionStart({ source: '' });
  nuvTransition.transitionStart({ source: 'webloader', opaque: true });
  const asked = shell.heard.map(([, options]) => options as object);
  // A missing source and an empty one must give the same default, so the second call is compared
  // with the first.
  expect(asked).toEqual([
    { source: expect.stringMatching(/./) as string },
    asked[0],
    { source: 'webloader', opaque: true },
  ]);
  nuvTransition.transitionEnd({ source: 'vote' });
  expect(shell.heard.at(-1)).toEqual(['webvjump.transitionEnd', { source: 'vote' }]);
});

it('the overlay is drawn by the page in a desktop browser, and goes even when the shell has come in between', () => {
  const shell = new FakeShell({ bridgeEnabled: false }).offers('webvjump').offers('Loader');
  TestBed.inject(NuvTransition).transitionStart({ source: 'vote' });
  expect(shell.heard).toEqual([['Loader.showHTML']]);
  new FakeShell({ bridgeEnabled: true });
  TestBed.inject(NuvTransition).transitionEnd();
  // The page's overlay is hidden before the bridge is looked at. Otherwise the one drawn earlier
  // would stay on the screen.
  expect(shell.operations()).toEqual(['Loader.showHTML', 'Loader.hideHTML', 'webvjump.transitionEnd']);
});
