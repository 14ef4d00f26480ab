/*
 * Drives the controller of the money request flow directly, without its routes, against a host
 * with set answers. One test sends a request across midnight and reads the receipt; the other
 * enters the screen with a recipient who is no longer among the contacts.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { Dialogs } from '@core/services/dialogs';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { StateService } from '@uirouter/core';
import { RequestDetails } from '../directives/requestSummary';
import { EtransfersController } from './EtransfersController';

/**
 * Dated five minutes before midnight, so that a confirmation at 00:05 falls on the next day.
 */
const details: RequestDetails = {
  request: { amount: 20, accountId: 'a1', contactId: 1, dueDate: null, invoiceNumber: null, message: null },
  from: 'Maya',
  notifications: '',
  to: 'Chequing',
  when: new Date('2026-03-10T23:55'),
};

function flowWith(host: FakeHost): EtransfersController {
  new FakeShell();
  NUV.addOnViewLoadedListener = vi.fn();
  const values = { TextProperties: new Properties(), ControlProperties: new Properties() };
  TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => []), onScreen(values)] });
  // No states are registered here, so a real change of state would be refused.
  vi.spyOn(TestBed.inject(StateService), 'go').mockResolvedValue({} as never);
  return TestBed.createComponent(EtransfersController).componentInstance;
}

it('gives a request that was confirmed after midnight a receipt of that day', async () => {
  // Only the date is faked; timers keep running, so nothing that waits on one gets stuck.
  vi.useFakeTimers({ now: new Date('2026-03-11T00:05'), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const flow = flowWith(new FakeHost().answers('initiateMoneyRequestSend.update', {}));
  await flow.send(details);
  expect(flow.receipt()?.when).toEqual(new Date('2026-03-11T00:05'));
});

// The contact list comes back empty, so contact 1 is gone in both cases. Only a request that has
// not been sent yet makes that worth an alert.
it.each([
  ['is told', 'waits to be confirmed', 1],
  ['is not told', 'is on its way', 0],
])('the member %s that the recipient has gone while the request %s', async (_, state, alerts) => {
  const host = new FakeHost().neverAnswers('initiateMoneyRequestSend.update').answers('interacGetContacts.get', []);
  const flow = flowWith(host);
  const alert = vi.spyOn(TestBed.inject(Dialogs), 'alert').mockResolvedValue();
  flow.details.set(details);
  // Not awaited, because the host never answers and the request has to stay on its way until the
  // test ends.
  if (state === 'is on its way') void flow.send(details);
  flow.onEnter();
  // Without this wait the case that expects no alert would pass before the contacts had been read
  // at all.
  await vi.waitFor(() => expect(flow.isReadingContacts()).toBe(false));
  expect(alert).toHaveBeenCalledTimes(alerts);
});
