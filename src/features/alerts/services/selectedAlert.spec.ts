/*
 * Follows an alert through SelectedAlert, from setData over the member's changes to the outcome
 * that valid gives. The helper withdrawal prepares the alert for most tests, with nothing saved
 * unless a test passes SAVED. The expected results thus also cover the choices, the attributes and
 * the rules for amounts, and the last test checks summary by itself.
 */
import { TestBed } from '@angular/core/testing';
import { asItCame } from '@common/asItCame';
import { Properties } from '@common/properties';
import { FakeShell } from '@testing/fakeShell';
import shipped from '../data/alerts-text.json';
import { CHEQUING, EMAIL, LOAN, PHONE, configuration } from '../testing/configuration';
import { summary } from './alertChoices';
import { alertEntries } from './alertEntries';
import { contactsOf } from './contacts';
import { SelectedAlert } from './selectedAlert';

/**
 * The added key is the one that labelKey builds for the brand with its own wording.
 */
const texts = new Properties({ ...shipped, 'Zendry.TransactionType.ELECTRONIC_DRAFTS.Label': 'Own drafts' });
const OFF = { ...EMAIL, enabled: false };
/**
 * Holds things that must not come back: LOAN, which is not offered, and IS_URGENT, which is no
 * known attribute. The types are saved in another order than the one offered.
 */
const SAVED = {
  alertConfigId: 7,
  type: 'WITHDRAWL_EXCEEDING',
  emails: [OFF],
  accountAliases: [LOAN, CHEQUING],
  attributes: { AMOUNT_LIMIT: '100.50', TRANSACTION_TYPE: 'POS,CHEQUES', ALERT_FREQUENCY: 'DAILY', IS_URGENT: true },
};

function withdrawal(alertsConfig: object = {}, Brand = 'brindle'): SelectedAlert {
  new FakeShell({}, { Brand });
  const given = configuration(alertsConfig);
  const alert = TestBed.inject(SelectedAlert);
  // The second entry is the withdrawal alert, whose type name SAVED carries.
  alert.setData(alertEntries(given)[1], contactsOf(given.alertsConfig), texts);
  return alert;
}

it('gives a saved alert back as the host takes it: no marks, no account that is not offered, types in their order', () => {
  expect(asItCame(withdrawal({ emails: [OFF], alertConfigs: [SAVED] }).valid())).toEqual({
    valid: true,
    errors: [],
    data: {
      selectedEmails: [OFF],
      selectedPhones: [],
      selectedAccounts: [CHEQUING],
      attributes: { AMOUNT_LIMIT: '100.50', TRANSACTION_TYPE: 'CHEQUES,POS', ALERT_FREQUENCY: 'DAILY' },
    },
  });
});

// 500 and WEEKLY are the default values of their attributes. The transaction types have no value
// to send while none is ticked, so they appear among the errors only.
it("starts a new alert with the host's proposals, and without accounts or types", () => {
  const { errors, data } = withdrawal().valid();
  expect(errors.map(({ reason }) => reason)).toEqual(['no_account', 'TRANSACTION_TYPE']);
  expect(data.attributes).toEqual({ AMOUNT_LIMIT: 500, ALERT_FREQUENCY: 'WEEKLY' });
});

// With both the address and the phone on, neither is preselected; with the address off, the phone
// is the only one left.
it.each([
  [[EMAIL], []],
  [[OFF], [PHONE]],
])('a new alert gets a contact only when just one is on: beside the phone %j', (emails, selectedPhones) => {
  expect(withdrawal({ emails }).valid().data).toMatchObject({ selectedEmails: [], selectedPhones });
});

// Blank and null read as 0, which breaks no rule here, while "-5" breaks two: the sign and the
// minimum. Text that is no decimal number gets a single error, as the other rules are then not
// tried.
it.each([
  ['12.5', 0],
  [' ', 0],
  [null, 0],
  ['-5', 2],
  ['12abc', 1],
  ['1,000', 1],
  ['0x10', 1],
])('the amount %j has %i errors, and goes as it was entered', (AMOUNT_LIMIT, count) => {
  const alert = withdrawal({ alertConfigs: [SAVED] });
  alert.values.update((values) => ({ ...values, AMOUNT_LIMIT }));
  const { errors, data } = alert.valid();
  expect(errors).toEqual(Array(count).fill({ type: 'attributes', reason: 'AMOUNT_LIMIT' }));
  expect(data.attributes['AMOUNT_LIMIT']).toBe(AMOUNT_LIMIT ?? '');
});

it('is not valid without a frequency, nor after a reset', () => {
  const alert = withdrawal({ alertConfigs: [SAVED] });
  // This replaces all values, so the saved frequency is gone. The ticked types are kept apart from
  // the values and cause no error.
  alert.values.set({ AMOUNT_LIMIT: 1 });
  expect(alert.valid().errors).toEqual([{ type: 'attributes', reason: 'ALERT_FREQUENCY' }]);
  alert.reset();
  expect(alert.valid().errors).toEqual([{ type: 'general' }]);
});

it.each([
  ['brindle', 'Electronic drafts'],
  ['zendry_mb_ca', 'Own drafts'],
])('names the transaction types for the alert and the brand %s', (brand, drafts) => {
  const types = withdrawal({}, brand).transactionTypes();
  // Only the drafts depend on the brand. The ATM text depends on the alert type, under
  // TransactionType.ATM.WITHDRAWL_EXCEEDING.Label.
  expect(types.map(({ label }) => label)).toEqual(['Cheques', 'ATM withdrawals', 'Point of Sale', drafts]);
});

// A single choice that is ticked shows its name rather than "All", because summary tests for one
// before it compares with the total.
it.each([
  [[false, false], 'Select'],
  [[true], 'its name'],
  [[true, true], 'All'],
  [[true, false, true], '2 Accounts'],
])('sums %j up as "%s"', (marks, text) => {
  const choices = marks.map((selected) => ({ selected }));
  expect(summary(choices, () => 'its name', { none: 'Select', all: 'All', some: 'Accounts' })).toBe(text);
});
