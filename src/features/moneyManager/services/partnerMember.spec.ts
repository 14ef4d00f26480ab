/*
 * Checks how the service learns about the member, asks for a widget's address and chooses a
 * picture when there is no page. Each test gets a fresh fake host with a valid address ready and
 * then sets what the host says of the member. The recorded requests show what was kept and what
 * was asked for again.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { pendingSignOut } from '@core/services/pendingSignOut';
import { FakeHost } from '@testing/fakeHost';
import { settled } from '@testing/fakeShell';
import { ServiceMoneyManager } from './serviceMoneyManager';

describe('the money manager', () => {
  let host: FakeHost;
  const service = () => TestBed.inject(ServiceMoneyManager);
  // The partner data does not name the field other, and the check on the query below shows that it
  // is not sent on.
  const member = (responseCode: string) => ({ responseCode, pfmUserId: 'p', clientId: 'c', mdApiKey: 'k', other: 1 });

  beforeEach(() => {
    host = new FakeHost().answers('widgetURL.add', { url: 'https://partner.example/w' });
    TestBed.configureTestingModule({ providers: [host.provider] });
    // The type goes out with each request for an address, and the first test expects it in the
    // query.
    service().setWidgetType('budgets_widget');
  });

  it('asks for a new address each time, but for the member only once', async () => {
    host.answers('memberData.get', member('OPTED_IN'));
    expect(await service().getPage()).toEqual({ address: 'https://partner.example/w?zqskip=required' });
    await service().getPage();
    expect(host.requests()).toEqual(['memberData.get', 'widgetURL.add', 'widgetURL.add']);
    expect(host.asked[1][1]).toEqual({
      query: { pfmUserId: 'p', clientId: 'c', mdApiKey: 'k', widgetType: 'budgets_widget' },
    });
  });

  it.each([
    ['PENDING', 'Pending'],
    ['PENDING_FIRST_TIME', 'PendingFirstTime'],
    ['DOES_NOT_EXIST', 'DoesNotExist'],
    ['OPTED_OUT', 'OptedOut'],
    ['GENERAL_ERROR', 'GeneralError'],
    ['SOMETHING_NEW', undefined],
  ])('shows a member who is %s the picture %s', async (responseCode, picture) => {
    host.answers('memberData.get', member(responseCode));
    // SOMETHING_NEW is not in the table of pictures, so its picture is undefined, which toEqual
    // treats like a missing one.
    expect(await service().getPage()).toEqual({ picture });
  });

  it('asks again for a member who was not enrolled yet', async () => {
    host.answers('memberData.get', member('PENDING'));
    await service().getPage();
    host.answers('memberData.get', member('OPTED_IN'));
    expect(await service().getPage()).toEqual({ address: 'https://partner.example/w?zqskip=required' });
  });

  it('shows a picture too when the host fails, and asks again the next time', async () => {
    host.refuses('memberData.get', 500);
    expect(await service().getPage()).toEqual({ picture: 'ConnectionError' });
    // The failure left nothing in the cache, so the member is asked for again; this time it is the
    // address that fails, with the same picture.
    host.answers('memberData.get', member('OPTED_IN')).refuses('widgetURL.add', 500);
    expect(await service().getPage()).toEqual({ picture: 'ConnectionError' });
  });

  it.each([{}, { url: '' }, { url: 'javascript:run()' }, { url: 'index.html' }])(
    'frames nothing for the address %j',
    async (answer) => {
      host.answers('memberData.get', member('OPTED_IN')).answers('widgetURL.add', answer);
      expect(await service().getPage()).toEqual({ picture: 'ConnectionError' });
    },
  );

  it('takes nothing from a session that the member has left and the host still holds', async () => {
    host.answers('memberData.get', member('OPTED_IN'));
    pendingSignOut.mark();
    expect(await service().getPage()).toEqual({ picture: 'ConnectionError' });
    expect(service().getCache()).toBeUndefined();
  });

  it('forgets the member at sign-out, and keeps no answer that comes after it', async () => {
    host.answers('memberData.get', member('PENDING'));
    await service().getMemberData();
    expect(service().getCache()).toMatchObject({ responseCode: 'PENDING' });

    // This request starts before the sign-out and is answered after it. Neither its answer nor the
    // PENDING kept earlier may be in the cache at the end.
    void service().getMemberData();
    endSignIn();
    await settled();
    expect(service().getCache()).toBeUndefined();
  });
});
