import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { controlPropBoolean } from './billPaymentSettings';
import { EMPTY_FORM, PayBillForm, PayBillRequest, isPayableAmount, payBillRequest, withPossibleEnd } from './payment';
import { paymentFailure } from './paymentFailure';
import { ServicePayBillsFormData } from './servicePayBillsFormData';
import { billAmount, frequencyCount } from './typedNumbers';

const fromAccount = { number: '1', description: 'Chequing', balance: 90 };
const payee = { id: 7, description: 'Hydro', vendorAccountNumber: '44' };
const form: PayBillForm = {
  fromAccount,
  payee,
  amount: '10.999',
  entryDate: '2027-03-05',
  frequency: null,
  frequencyType: 'w',
  expiryDate: '2027-06-01',
};
const lateEvening = new Date(2027, 2, 1, 23, 30);
const once = { fromAccount, payee, amount: { value: 10.999 }, entryDate: '2027-03-05', browserDate: '2027-03-01' };

it.each([
  [true, ['0.01', '.5', '+5', '100.', '00.10', '10.999']],
  [false, [null, '', '0', '0.00', '-5', '1e5', '010.0', '1,50', '9'.repeat(400)]],
])('takes amounts as payable: %s', (isPayable, amounts) => {
  expect(amounts.filter((amount) => isPayableAmount(amount) !== isPayable)).toEqual([]);
});

it.each([
  ['fr-CA', '12,34', '12.34'],
  ['fr-CA', '12.34', '12.34'],
  ['fr-CA', '1,000', '1,000'],
  ['en-CA', '12,34', '12,34'],
])('on a device in %s, holds the amount %s as %s', (language, typed, held) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValueOnce(language);
  expect(billAmount.read(typed)).toBe(held);
});

it('leaves off what is less than a cent, and nothing else', () => {
  const typed = ['0.001', '12.345', '12.3', '1,000', '1.234,56', '12345'];
  expect(typed.map(billAmount.clean)).toEqual(['0.00', '12.34', '12.3', '1,000', '1.234,56', '12345']);
});

it('takes no count from a text that only begins with a number', () => {
  expect(['2', '1.5', '1,5', '2 weeks', ' '].map(frequencyCount.read)).toEqual([2, 1.5, null, null, null]);
});

it('sends the fields of a schedule with a recurring payment only, and a currency only where the account has one', () => {
  expect(payBillRequest(form, 'later', lateEvening)).toStrictEqual(once);
  expect(payBillRequest(form, 'recurring', lateEvening)).toStrictEqual({
    ...once,
    frequency: '',
    frequencyType: 'w',
    expiryDate: '2027-06-01',
  });
  const inDollars = { ...form, fromAccount: { ...fromAccount, currency: 'USD' } };
  expect(payBillRequest(inDollars, 'now', lateEvening)?.amount).toEqual({ value: 10.999, currency: 'USD' });
});

it.each([{ fromAccount: null }, { payee: null }, { amount: '0' }, { entryDate: '' }, { expiryDate: '' }])(
  'makes no request of a form with %o',
  (lack) => expect(payBillRequest({ ...form, ...lack }, 'recurring', lateEvening)).toBeUndefined(),
);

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
  service.setFrequencyTypeOptions('later');
  endSignIn();
  expect([service.getFormData(), service.getFrequencyTypeOptions()]).toEqual([EMPTY_FORM, 'now']);
});
