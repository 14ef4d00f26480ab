/*
 * Checks the way of a payment from the form to the request, and from a failed request to the kind
 * of failure. One complete recurring form is the base: the tests change single fields of it and
 * compare the result with `once`, the request for a single payment. The remaining tests cover the
 * flags of the settings and the shared form, which must be empty after sign-out.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { controlPropBoolean } from './billPaymentSettings';
import { EMPTY_FORM, PayBillForm, PayBillRequest, payBillRequest, withPossibleEnd } from './payment';
import { paymentFailure } from './paymentFailure';
import { ServicePayBillsFormData } from './servicePayBillsFormData';

const fromAccount = { number: '1', description: 'Chequing', balance: 90 };
const payee = { id: 7, description: 'Hydro', vendorAccountNumber: '44' };
const form: PayBillForm = {
  timing: 'recurring',
  fromAccount,
  payee,
  amount: 10.99,
  entryDate: '2027-03-05',
  frequency: null,
  frequencyType: 'w',
  expiryDate: '2027-06-01',
};
/**
 * Local time, and month 2 is March. West of Greenwich it is already 2 March by UTC, so a day taken
 * from UTC would fail there.
 */
const lateEvening = new Date(2027, 2, 1, 23, 30);
const once = { fromAccount, payee, amount: { value: 10.99 }, entryDate: '2027-03-05', browserDate: '2027-03-01' };

it('sends the fields of a schedule with a recurring payment only, and a currency only where the account has one', () => {
  // `toStrictEqual` also fails on a key that is present but undefined, which `toEqual` would let
  // pass.
  expect(payBillRequest({ ...form, timing: 'later' }, lateEvening)).toStrictEqual(once);
  expect(payBillRequest(form, lateEvening)).toStrictEqual({
    ...once,
    frequency: '',
    frequencyType: 'w',
    expiryDate: '2027-06-01',
  });
  const inDollars = { ...form, fromAccount: { ...fromAccount, currency: 'USD' } };
  expect(payBillRequest(inDollars, lateEvening)?.amount).toEqual({ value: 10.99, currency: 'USD' });
});

it('makes a payment now on the day of the request, however long ago the form was filled in', () => {
  expect(payBillRequest({ ...form, timing: 'now' }, lateEvening)).toStrictEqual({ ...once, entryDate: '2027-03-01' });
});

// Each row breaks one condition of a form that is otherwise complete. NaN fails because NaN > 0 is
// false, and the empty `expiryDate` matters only because the form is recurring.
it.each([
  { fromAccount: null },
  { payee: null },
  { amount: 0 },
  { amount: NaN },
  { entryDate: '' },
  { expiryDate: '' },
])('makes no request of a form with %o', (lack) =>
  expect(payBillRequest({ ...form, ...lack }, lateEvening)).toBeUndefined(),
);

// The base form ends on 2027-06-01. A start on that day or later empties the end, while without a
// start there is nothing to compare and the end stays.
it.each([
  ['2027-05-31', '2027-06-01'],
  ['2027-06-01', ''],
  ['2027-06-02', ''],
  ['', '2027-06-01'],
])('with the start "%s", the end is "%s"', (entryDate, expiryDate) => {
  expect(withPossibleEnd({ ...form, entryDate }).expiryDate).toBe(expiryDate);
});

it.each<[number, Partial<PayBillRequest>, string]>([
  [400, {}, 'held'],
  [400, { frequency: '', frequencyType: 'm' }, 'held'],
  [400, { frequency: 2, frequencyType: '0' }, 'held'],
  [400, { frequency: '', frequencyType: '' }, 'refused'],
  [400, { frequency: 0, frequencyType: '1' }, 'refused'],
  [400, { frequency: 1.5, frequencyType: '1' }, 'refused'],
  [500, {}, 'refused'],
  [0, {}, 'unknown'],
  [502, {}, 'unknown'],
  [504, {}, 'unknown'],
])('reads status %i for a payment with %o as %s', (status, schedule, failure) => {
  expect(paymentFailure({ __status: status }, { ...once, ...schedule })).toBe(failure);
});

it('takes only the texts "1" and "true" for a setting that is on', () => {
  expect(['1', 'true', '0', 'TRUE', 'yes', '', undefined, 1].filter(controlPropBoolean)).toEqual(['1', 'true']);
});

it('forgets the form at sign-out', () => {
  const service = TestBed.inject(ServicePayBillsFormData);
  service.setFormData(form);
  // The service instance remains the same; only the value that `memberValue` keeps for the sign-in
  // goes back to its start.
  endSignIn();
  expect(service.getFormData()).toEqual(EMPTY_FORM);
});
