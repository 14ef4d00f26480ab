import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { StateService } from '@uirouter/core';
import { EtransfersController } from './EtransfersController';

it('gives a request that was confirmed after midnight a receipt of that day', async () => {
  vi.useFakeTimers({ now: new Date('2026-03-11T00:05'), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  new FakeShell();
  NUV.addOnViewLoadedListener = vi.fn();
  const host = new FakeHost().answers('initiateMoneyRequestSend.update', {});
  const values = { TextProperties: new Properties(), ControlProperties: new Properties() };
  TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => []), onScreen(values)] });
  vi.spyOn(TestBed.inject(StateService), 'go').mockResolvedValue({} as never);
  const flow = TestBed.createComponent(EtransfersController).componentInstance;

  const request = { amount: 20, accountId: 'a1', contactId: 1, dueDate: null, invoiceNumber: null, message: null };
  await flow.send({ request, from: 'Maya', notifications: '', to: 'Chequing', when: new Date('2026-03-10T23:55') });
  expect(flow.receipt()?.when).toEqual(new Date('2026-03-11T00:05'));
});
