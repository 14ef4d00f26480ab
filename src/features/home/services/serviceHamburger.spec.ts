/*
 * Opens help from several screens and checks the topic that is kept and the place where help
 * opens. The shell and the router are both replaced by recorders, so that either way of opening
 * can be seen.
 */
import { TestBed } from '@angular/core/testing';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { StateService } from '@uirouter/core';
import { ServiceHamburger } from './serviceHamburger';

// Interac screens share one topic. With the bridge the shell shows it as a section; without it, as
// in the last case, help opens in the app like that of other screens.
it.each([
  { state: 'app.home', topic: 'Home', opened: 'app.help' },
  { state: 'app.alerts_add_contact', topic: 'Alerts', opened: 'app.help' },
  { state: 'app.fulfillMoneyRequest.step1', topic: 'Interac', opened: 'webvjump.changeToSection' },
  { state: 'app.etransfers.step1', bridgeEnabled: false, topic: 'Interac', opened: 'app.help' },
])('help from $state is about $topic, in $opened', async ({ state, bridgeEnabled = true, topic, opened }) => {
  const shell = new FakeShell({ bridgeEnabled }).offers('webvjump', { changeToSection: () => undefined });
  const go = vi.fn(() => Promise.resolve());
  NUV.fireLoadHelpPageEvent = vi.fn();
  const replaced = [
    { provide: Navigation, useValue: { currentState: () => state } },
    { provide: StateService, useValue: { go } },
  ];
  TestBed.configureTestingModule({ providers: [new FakeHost().provider, replaced] });
  const $serviceHamburger = TestBed.inject(ServiceHamburger);
  await settled();
  $serviceHamburger.launchHelp();
  expect(localStorage.getItem('featurePage')).toBe(topic);
  // Both records are joined, so the test also fails if help opens in two places at once.
  expect([...go.mock.calls.flat(), ...shell.operations()]).toEqual([opened]);
  // The Interac path through the shell fires this event itself, so it must not come twice there.
  expect(NUV.fireLoadHelpPageEvent).toHaveBeenCalledTimes(1);
});
