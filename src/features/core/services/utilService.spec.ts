/*
 * Checks the version order and the text hash against tables of input and result, then the back
 * button of `UtilService`, with a chain that only notes that it ran.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { BackChain } from './backChain';
import { UtilService } from './utilService';
import { compareVersions, generateHash } from './versions';

// An empty part counts as 0, so "1..3" equals "1.0.3", while "x" is no number and ranks below 0
// like a missing part. The fourth part is not compared.
it.each<[a: string, b: string, order: number]>([
  ['1.10', '1.9', 1],
  ['1.9', '1.10', -1],
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 1],
  ['1..3', '1.0.3', 0],
  ['1.x', '1.0', -1],
  ['1.2.3.9', '1.2.3.1', 0],
])('version %s against %s gives %d', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order);
});

// For "abc": 97, then 97 × 31 + 98 = 3105, then 3105 × 31 + 99 = 96354.
it.each([
  ['', 0],
  ['abc', 96354],
  ['polygenelubricants', -2147483648],
])('the text "%s" has the hash %d', (text, hash) => {
  expect(generateHash(text)).toBe(hash);
});

it("a screen's back action holds until that screen gives it back or another one comes", () => {
  const done: string[] = [];
  TestBed.configureTestingModule({
    providers: [
      new FakeHost().provider,
      { provide: BackChain, useValue: { run: () => Promise.resolve(done.push('chain')) } },
    ],
  });
  const $utilService = TestBed.inject(UtilService);
  const first = () => void done.push('first');
  const second = () => void done.push('second');

  $utilService.overrideBackButton(first);
  $utilService.overrideBackButton(second);
  // `second` has replaced `first` by now, so this changes nothing.
  $utilService.removeBackButtonOverride(first);
  $utilService.clickBackButton();
  $utilService.removeBackButtonOverride(second);
  $utilService.clickBackButton();
  expect(done).toEqual(['second', 'chain']);
});
