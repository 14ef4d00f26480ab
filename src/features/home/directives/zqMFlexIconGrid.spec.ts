import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { FakeHost } from '@testing/fakeHost';
import { rendered } from '@testing/rendered';
import { ZqMFlexIconGrid } from './zqMFlexIconGrid';

it('the messages icons count unread messages and transactions to approve, also when a later count fails', async () => {
  const host = new FakeHost()
    .answers('unreadMessagesCount.get', { unreadMessagesCount: '2' })
    .answers('mobileMessages.get', { myTxApprovalCount: 3 });
  TestBed.configureTestingModule({ providers: [host.provider] });
  const icons = [
    { feature: 'MessageSummary2', iconLabel: 'Host<br>label' },
    { feature: 'Alerts', iconLabel: 'Not this' },
  ];
  const grid = await rendered(ZqMFlexIconGrid, {
    textProperties: new Properties({ MessageSummary2: '', Alerts: 'Alerts' }),
    icons,
    rows: 3,
    columns: 3,
  });
  nuvEvents.broadcast('NUV:login');
  await vi.waitFor(() => expect(grid.texts('.tile')).toEqual(['5Hostlabel', 'Alerts']));

  host.refuses('mobileMessages.get', 401);
  nuvEvents.broadcast('NUV:login');
  await vi.waitFor(() => expect(host.requests()).toHaveLength(4));
  await grid.fixture.whenStable();
  expect(grid.texts('.badge')).toEqual(['5']);
});
