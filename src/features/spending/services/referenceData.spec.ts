/*
 * Checks the services that hold names and preferences for other screens to look up: categories,
 * preferences, groups and accounts. Each test loads an answer through get() and then reads it back
 * through a lookup that does not wait. They also cover what a lookup gives before loading, for an
 * unknown id and after sign-out.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { FakeHost } from '@testing/fakeHost';
import { AccountService } from './AccountService';
import { CategoryService } from './CategoryService';
import { GroupService } from './GroupService';
import { UserPreferencesService } from './UserPreferencesService';

/**
 * All tests share this host, so each one sets the answers it needs.
 */
const host = new FakeHost();

beforeEach(() => TestBed.configureTestingModule({ providers: [host.provider] }));

it('names a category as the member calls it by now', async () => {
  host.answers('pfmCategories.get', [{ categoryId: 5, name: 'Our food', nameDefault: 'Groceries' }]);
  const categories = TestBed.inject(CategoryService);
  expect(categories.getCateNameById(5)).toBeNull();
  await categories.get();
  expect(categories.getCateNameById(5)).toBe('Our food');
  expect(categories.getCateNameById(6)).toBeNull();

  // This read starts before the renaming but is answered after it. Its outdated "Our food" must
  // not replace "Meals".
  const giveFormer = host.answersLater('pfmCategories.get');
  const former = categories.get();
  host.answers('pfmCategories.update', {});
  await categories.update({ categoryId: 5, categoryName: 'Meals' });
  giveFormer([{ categoryId: 5, name: 'Our food' }]);
  await former;
  expect(categories.getCateNameById(5)).toBe('Meals');

  host.refuses('pfmCategories.get', 503);
  await expect(categories.get()).rejects.toMatchObject({ __status: 503 });
});

it('gives the value of a preference, or an empty text', async () => {
  host.answers('userPreferences.get', [{ pref: 'spending-analysis-config-list', value: '3,5' }]);
  const preferences = TestBed.inject(UserPreferencesService);
  await preferences.get();
  expect(preferences.getValueByPrefName('spending-analysis-config-list')).toBe('3,5');
  expect(preferences.getValueByPrefName('other')).toBe('');
});

it('asks for the groups by the name that the SDK knows, and finds one by its remembered id', async () => {
  // While the SDK offers the first name, a refusal is passed on to the caller and the other name
  // is not tried.
  host.refuses('groups.get', 500).answers('pfmGroups.get', [{ groupId: 7, groupName: 'Cottage' }]);
  const groups = TestBed.inject(GroupService);
  await expect(groups.get()).rejects.toMatchObject({ __status: 500 });

  // Denies the offer for one question only, which makes the next get() ask for pfmGroups.
  vi.spyOn(SdkAdapter.prototype, 'offers').mockReturnValueOnce(false);
  await groups.get();
  // The id is a number at the host but a text in storage, so the lookup has to match 7 with '7'.
  expect(groups.getGroupNameById('7')).toBe('Cottage');
});

it('names accounts that it does not offer for choice, until the member signs out', async () => {
  const at = (name: string, accountId: string) => [{ name, accounts: [{ accountId, name: `${name} account` }] }];
  host.answers('memberAccounts.get', {
    externalAccounts: at('Bank', 'b'),
    memberships: at('1001', 'a'),
    manualAccounts: at('Cash', 'c'),
  });
  const accounts = TestBed.inject(AccountService);
  await accounts.get();
  // Memberships come before external accounts, whatever their order in the answer, and manual
  // accounts are left out.
  expect(accounts.getFinancialAccounts().map(({ name }) => name)).toEqual(['1001', 'Bank']);
  expect(['c', 'z'].map((id) => accounts.getAccountNameById(id))).toEqual(['Cash account', '']);
  endSignIn();
  expect(accounts.getAccountNameById('c')).toBe('');
});
