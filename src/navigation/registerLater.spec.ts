/*
 * Checks that a state which the start has not registered can still be opened by name and by
 * address, and appears in the full list. Cases set up a `Navigation` through `startAt`, and those
 * that move wait with `arrivesAt`.
 */
import { TestBed } from '@angular/core/testing';
import { Navigation } from './navigation';
import { provideNavigation } from './provideNavigation';

const states = [
  { name: 'app', url: '/app' },
  { name: 'app.home', url: '/home' },
  { name: 'app.help', url: '/help' },
];

function startAt(address: string): Navigation {
  // Set before `start`, since the first case expects the address to decide the first state.
  location.hash = address;
  TestBed.configureTestingModule({ providers: [provideNavigation(() => states, 'app.home')] });
  const navigation = TestBed.inject(Navigation);
  navigation.start('/app/home');
  return navigation;
}

const arrivesAt = (navigation: Navigation, name: string) =>
  vi.waitFor(() => expect(navigation.currentState()).toBe(name));

describe('a state that the first screen does not need', () => {
  afterEach(() => (location.hash = ''));

  it('is where the app starts if the address names it', () => arrivesAt(startAt('#/app/help'), 'app.help'));

  it.each([
    { by: 'its name', open: ({ router }: Navigation) => void router.stateService.go('app.help') },
    { by: 'its address', open: () => void (location.hash = '#/app/help') },
  ])('opens by $by, though the start went without it', async ({ open }) => {
    const navigation = startAt('');
    await arrivesAt(navigation, 'app.home');
    // Proves that the start went without `app.help`: no state answers to its address yet, so
    // `open` has to bring about the registration.
    expect(navigation.router.urlService.match({ path: '/app/help' }).rule.type).not.toBe('STATE');
    open(navigation);
    await arrivesAt(navigation, 'app.help');
  });

  it('is in the list of all states', () => {
    expect(startAt('').router.stateRegistry.get()).toContainEqual(expect.objectContaining({ name: 'app.help' }));
  });
});
