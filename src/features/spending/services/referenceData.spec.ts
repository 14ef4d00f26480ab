import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { CategoryService } from './CategoryService';
import { UserPreferencesService } from './UserPreferencesService';

const host = new FakeHost();

beforeEach(() => TestBed.configureTestingModule({ providers: [host.provider] }));

it('names a category as the member calls it', async () => {
  host.answers('pfmCategories.get', [{ categoryId: 5, name: 'Our food', nameDefault: 'Groceries' }]);
  const categories = TestBed.inject(CategoryService);
  expect(categories.getCateNameById(5)).toBeNull();
  await categories.get();
  expect(categories.getCateNameById(5)).toBe('Our food');
  expect(categories.getCateNameById(6)).toBeNull();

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
