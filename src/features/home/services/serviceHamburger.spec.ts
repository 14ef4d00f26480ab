import { TestBed } from '@angular/core/testing';
import { UtilService } from '@core/services/utilService';
import { Webvjump } from '@core/services/webvjump';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { StateService } from '@uirouter/core';
import { ServiceHamburger } from './serviceHamburger';

it.each([
  { state: 'app.home', topic: 'Home', section: 0 },
  { state: 'app.alerts_add_contact', topic: 'Alerts', section: 0 },
  { state: 'app.fulfillMoneyRequest.step1', topic: 'Interac', section: 1 },
])('help from $state is about $topic', ({ state, topic, section }) => {
  const [go, changeToSection] = [vi.fn(), vi.fn()];
  NUV.Device = { ready: true, bridgeEnabled: true };
  NUV.fireLoadHelpPageEvent = vi.fn();
  const replaced = [
    { provide: UtilService, useValue: { getCurrentState: () => state } },
    { provide: StateService, useValue: { go } },
    { provide: Webvjump, useValue: { changeToSection } },
  ];
  TestBed.configureTestingModule({ providers: [new FakeHost().provider, replaced] });
  TestBed.inject(ServiceHamburger).launchHelp();
  expect(localStorage.getItem('featurePage')).toBe(topic);
  expect(changeToSection).toHaveBeenCalledTimes(section);
  expect(go).toHaveBeenCalledTimes(1 - section);
});
