/*
 * Opens the icon grid twice against a fake host, first signed out and then signed in, and compares
 * the text of the tiles and the requests made.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { provideNavigation } from '@navigation/provideNavigation';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { rendered } from '@testing/rendered';
import { ZqMFlexIconGrid } from './zqMFlexIconGrid';

it('the messages icons count a member’s unread messages and transactions to approve', async () => {
  const host = new FakeHost()
    .answers('profileType.get', {})
    .answers('unreadMessagesCount.get', { unreadMessagesCount: '2' })
    .answers('mobileMessages.get', { myTxApprovalCount: 3 });
  new FakeShell();
  TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => [])] });
  const icons = [
    { feature: 'MessageSummary2', iconLabel: 'Host<br>label' },
    { feature: 'Alerts', iconLabel: 'Not this' },
  ];
  // The empty text for `MessageSummary2` makes the grid fall back on the icon's own label, while
  // `Alerts` has a text that wins over it.
  const open = () =>
    rendered(ZqMFlexIconGrid, {
      textProperties: new Properties({ MessageSummary2: '', Alerts: 'Alerts' }),
      icons,
      rows: 3,
      columns: 3,
    });
  expect((await open()).texts('.tile')).toEqual(['Hostlabel', 'Alerts']);
  // Signed out, the grid must not ask for counts.
  expect(host.requests()).toEqual([]);

  host.signedIn.next(true);
  // A new grid, because the login status is looked at once, when a grid is made.
  const grid = await open();
  // The 5 is the text "2" read as a number, plus 3.
  await vi.waitFor(() => expect(grid.texts('.tile')).toEqual(['5Hostlabel', 'Alerts']));
});
