/*
 * Checks how long home goes on opening with the texts of an earlier visit. The fake host numbers
 * its answers, so the title tells which answer a visit was given. Each case makes three visits,
 * with its change between the first and the second.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { Preparing } from '@navigation/state';
import { FakeHost } from '@testing/fakeHost';
import { settled } from '@testing/fakeShell';
import { homeStates } from './nuv-Home';

it.each([
  { when: 'as long as nothing has changed', change: () => undefined, seen: ['1', '1', '2'] },
  { when: 'until somebody signs in or out', change: startNewSignInPeriod, seen: ['1', '2', '2'] },
  {
    when: 'until the device speaks another language',
    change: () => vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA'),
    seen: ['1', '2', '2'],
  },
])('home opens with the texts of the visit before $when', async ({ change, seen }) => {
  let visits = 0;
  const host = new FakeHost().answers('appProperties.get', () => ({ keyValue: { Title: String(++visits) } }));
  TestBed.configureTestingModule({ providers: [host.provider] });
  const [{ resolve }] = homeStates();
  const visit = async () => {
    const texts = (await TestBed.runInInjectionContext(() =>
      resolve?.['_HomeTextProperties']({} as Preparing),
    )) as Properties;
    // Lets work still under way finish before the next visit; otherwise the title seen there would
    // depend on timing.
    await settled();
    return texts.get('Title');
  };
  const first = await visit();
  change();
  expect([first, await visit(), await visit()]).toEqual(seen);
  // Gives navigator.language back after the case that replaces it.
  vi.restoreAllMocks();
});
