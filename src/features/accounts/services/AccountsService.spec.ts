/*
 * Runs the accounts service against a fake host and checks how the raw answer becomes a flat list
 * of accounts. The helper accountsOf sets the answer and then asks for the accounts, so a test may
 * call it repeatedly with different data.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { AccountsService } from '../nuv-Accounts';

const account = (accountId: string) => ({ accountId, balance: 5 });

describe('the accounts', () => {
  const host = new FakeHost();
  const accountsOf = async (answer: object) => {
    host.answers('memberAccounts.get', answer);
    return TestBed.inject(AccountsService).getAccounts();
  };

  beforeEach(() => TestBed.configureTestingModule({ providers: [host.provider] }));

  // A membership with missing or null accounts adds nothing and does not stop the ones after it.
  it('come from all memberships in order, without those of partners', async () => {
    const accounts = await accountsOf({
      memberships: [
        { name: '1', accounts: [account('a'), account('b')] },
        { name: '2' },
        { name: '3', accounts: null },
        { name: '4', accounts: [account('c')] },
      ],
      partnerAccounts: [{ accounts: [{ accountId: 'd' }] }],
    });
    expect(accounts.map(({ accountId }) => accountId)).toEqual(['a', 'b', 'c']);
    expect(await accountsOf({})).toEqual([]);
  });

  // An empty product id counts as missing, so the bank id takes its place.
  it.each([
    [{ productIdString: 'p', bankId: 'b' }, 'p'],
    [{ productIdString: '', bankId: 'b' }, 'b'],
    [{ bankId: 'b' }, 'b'],
    [{}, undefined],
  ])('%j has the product id %s', async (ids, id) => {
    const [{ productIdString }] = await accountsOf({ memberships: [{ accounts: [{ ...account('a'), ...ids }] }] });
    expect(productIdString).toBe(id);
  });

  it('share nothing with those of another call', async () => {
    const answer = { memberships: [{ accounts: [{ ...account('a'), permissions: { payBill: true } }] }] };
    const [changed] = await accountsOf(answer);
    // The same answer object is used again below. Had the first result shared its permissions,
    // payBill would be false there.
    Object.assign(changed.permissions!, { payBill: false });
    expect(await accountsOf(answer)).toMatchObject([{ balance: 5, permissions: { payBill: true } }]);
  });

  it('do without whatever the host leaves out, and make no balance up', async () => {
    // The null name becomes an empty text and the null flag false, while the null amounts vanish
    // instead of turning into 0.
    const odd = { accountId: 'a', name: null, balance: null, amountOnHold: null, pfmAvailable: null };
    expect(await accountsOf({ memberships: [{ name: null, accounts: [odd] }] })).toEqual([
      { accountId: 'a', name: '', pfmAvailable: false },
    ]);
  });

  it('fail as the host refuses them', async () => {
    host.refuses('memberAccounts.get', 503);
    await expect(TestBed.inject(AccountsService).getAccounts()).rejects.toMatchObject({ __status: 503 });
  });
});
