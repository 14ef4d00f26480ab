/*
 * Checks two things that must not outlast their time: the timer that waits for the side menu, and
 * the member's name in the last visit.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { NUV, Nuv } from '@nuv';
import { HomeVisit, ServiceHome } from './serviceHome';

afterEach(() => vi.useRealTimers());

it('waits for the side menu with one timer, however often home is entered, and no longer than the app lives', () => {
  const service = TestBed.inject(ServiceHome);
  vi.useFakeTimers();
  // The menu does not listen yet, so every try plans another one 100 ms later.
  NUV.$eventService = { fireHomeEvents: () => false } as Nuv['$eventService'];
  service.fireHomeEvents();
  service.fireHomeEvents();
  vi.advanceTimersByTime(1000);
  // After ten further tries one timer is left, because each call clears the one before.
  expect(vi.getTimerCount()).toBe(1);

  TestBed.resetTestingModule();
  expect(vi.getTimerCount()).toBe(0);
});

it('forgets whom home greeted when the sign-in ends on another screen', () => {
  const service = TestBed.inject(ServiceHome);
  service.lastVisit = { title: 'Anna', icons: [], bannerData: {} } as unknown as HomeVisit;
  endSignIn();
  // The title alone is deleted; icons and banners stay for the next visit.
  expect(service.lastVisit).toEqual({ icons: [], bannerData: {} });
});
