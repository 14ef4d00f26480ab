import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { AccountsService } from '../nuv-Accounts';

describe('the accounts', () => {
  const host = new FakeHost();
  const accountsOf = async (answer: object) => {
    host.answers('memberAccounts.get', answer);
    return TestBed.inject(AccountsService).getAccounts();
  };

  beforeEach(() => TestBed.configureTestingModule({ providers: [host.provider] }));

  it('come from all memberships in order, without those of partners', async () => {
    const accounts = await accountsOf({
      memberships: [
        { name: '1', accounts: [{ accountId: 'a' }, { accountId: 'b' }] },
        { name: '2' },
        { name: '3', accounts: null },
        { name: '4', accounts: [{ accountId: 'c' }] },
      ],
      partnerAccounts: [{ accounts: [{ accountId: 'd' }] }],
    });
    expect(accounts.map(({ accountId }) => accountId)).toEqual(['a', 'b', 'c']);
    expect(await accountsOf({})).toEqual([]);
  });

  it.each([
    [{ productIdString: 'p', bankId: 'b' }, 'p'],
    [{ productIdString: '', bankId: 'b' }, 'b'],
    [{ bankId: 'b' }, 'b'],
    [{}, undefined],
  ])('%j has the product id %s', async (account, id) => {
    const [{ productIdString }] = await accountsOf({ memberships: [{ accounts: [account] }] });
    expect(productIdString).toBe(id);
  });

  it('share nothing with those of another call', async () => {
    const answer = { memberships: [{ accounts: [{ balance: 5, permissions: { payBill: true } }] }] };
    const [changed] = await accountsOf(answer);
    Object.assign(changed.permissions!, { payBill: false });
    expect(await accountsOf(answer)).toMatchObject([{ balance: 5, permissions: { payBill: true } }]);
  });

  it('fail as the host refuses them', async () => {
    host.refuses('memberAccounts.get', 503);
    await expect(TestBed.inject(AccountsService).getAccounts()).rejects.toMatchObject({ __status: 503 });
  });
});
