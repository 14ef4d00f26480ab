/*
 * Tests the limits of a money request and the faults of a new profile at their edges. Each table
 * row is an entry with its expected outcome, and the functions get their range, time and form
 * directly, so no Angular setup is needed.
 */
import { isTooFarAhead, requestedAmount } from './moneyRequestRules';
import { profileFaults } from './profileRules';

it.each([
  [0.01, 0.01],
  [3000, 3000],
  [3000.01, undefined],
  [0, undefined],
  [NaN, undefined],
  [null, undefined],
])('of the entry %s requests %s', (entry, amount) => {
  expect(requestedAmount(entry, { min: 0.01, max: 3000 })).toBe(amount);
});

// NaN stands for a bound that the host leaves out. 90000 then passes, while -5 is still refused by
// the test against zero.
it('has no limit where the host sets none, and still requests nothing below a cent', () => {
  const amounts = [90000, -5].map((entry) => requestedAmount(entry, { min: NaN, max: NaN }));
  expect(amounts).toEqual([90000, undefined]);
});

// Months count from 0, so 10 is November and 11 is December. Past dates pass, because this rule
// looks only ahead.
it.each([
  [new Date(2026, 11, 1, 23, 59), false],
  [new Date(2026, 11, 2), true],
  [new Date(2020, 0, 1), false],
  [null, false],
])('on 1 November, the due date %s is too far ahead: %s', (dueDate, isRefused) => {
  expect(isTooFarAhead(dueDate, new Date(2026, 10, 1, 15))).toBe(isRefused);
});

// Each row changes a valid profile whose phone number is empty, which is a fault only when notices
// go by phone. A number that is filled in is checked either way: twelve digits pass, nine do not.
it.each([
  [{}, false, []],
  [{ mobilePhoneNumber: '160455501000' }, true, []],
  [{ contactName: '', emailAddress: '' }, true, ['contactName', 'emailAddress', 'mobilePhoneNumber']],
  [{ contactName: '12-3' }, false, ['contactName-invalid']],
  [{ contactName: 'Ann <b>' }, false, ['contactName-invalid']],
  [{ emailAddress: 'ann@Example.com' }, false, ['emailAddress-invalid']],
  [{ emailAddress: 'ann+1@example.com' }, false, ['emailAddress-invalid']],
  [{ mobilePhoneNumber: '604-555-0100' }, false, ['mobilePhoneNumber-invalid']],
  [{ mobilePhoneNumber: '604555010' }, false, ['mobilePhoneNumber-invalid']],
])('finds in a profile with %o, by phone: %s, the faults %j', (changes, byPhone, faults) => {
  const profile = {
    contactName: "Ann O'Neil-Lee",
    emailAddress: 'Ann.lee_1@mail.example.ca',
    mobilePhoneNumber: '',
    ...changes,
  };
  expect(profileFaults(profile, byPhone).map(({ fault }) => fault)).toEqual(faults);
});
