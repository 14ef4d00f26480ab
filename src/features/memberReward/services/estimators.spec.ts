/*
 * Pins down the rules of the estimators with tables of cases: the arithmetic, what each field
 * accepts, how a record is repaired on opening, and how the share is derived from the host's
 * formatted amounts. The functions are pure, so the tests need no component.
 */
import { EstimatorName, EstimatorRecord, FIELDS, estimate, opened, validEntry, withBalances } from './estimators';
import { amountNamed } from './rewardPage';

describe('the reward estimators', () => {
  it.each<[EstimatorName, EstimatorRecord, string]>([
    ['invest', { amount: '10000', interestRate: '4.4', allocationRate: '4.4' }, '19.36'],
    ['borrow', { amount: '1000', interestRate: '1.25', allocationRate: '1' }, '0.13'],
    ['dividends', { share: '5000', dividendRate: '3.25' }, '162.50'],
  ])('%s of %j gives %s', (name, record, result) => {
    // The loan case comes to exactly 0.125, which toFixed rounds up to 0.13.
    expect(estimate(name, record)).toBe(result);
  });

  it.each([
    [FIELDS.invest[0], ['1', '999999999'], ['', '0', '012', '10.5', '1000000000']],
    [FIELDS.invest[1], ['1', '999.99'], ['0.5', '1000', '1.234', '4,4']],
    [FIELDS.dividends[0], ['999999999.99'], ['0.99', '-5']],
  ])('take only what the field %# allows', (field, valid, invalid) => {
    // A wrong entry that got through, such as '012', would show up as an extra item.
    expect([...valid, ...invalid].filter((typed) => validEntry({ [field.entry]: typed }, field))).toEqual(valid);
  });

  it.each<[EstimatorRecord, number, EstimatorRecord]>([
    [{}, 4.4, { allocationRate: '4.4' }],
    [{}, NaN, { allocationRate: '1' }],
    [{ amount: '0', allocationRate: '0.5', result: '2.00' }, 4.4, { allocationRate: '4.4', result: '2.00' }],
    [{ amount: '5', allocationRate: '2' }, 4.4, { amount: '5', allocationRate: '2' }],
  ])('open %j, with the default %d, as %j', (record, rate, shown) => {
    // NaN stands for a default that is not a number, and 1 takes its place. An amount of '0'
    // becomes undefined, which toEqual treats like a missing key.
    expect(opened('invest', record, () => rate)).toEqual(shown);
  });

  it.each<[string, string, string | undefined, string | undefined]>([
    ['$1,500.10', '$1,200.05', undefined, '300.05'],
    ['$1,500,100.00', ' $0.00', undefined, '1500100'],
    ['$5.25', '$.50', undefined, '4.75'],
    ['1&nbsp;500,10&nbsp;$', '1\u202f200,05 $', undefined, '300.05'],
    ['$1,500.10', '$1,200.05', '42', '42'],
    ['$1,500.10', 'n/a', undefined, undefined],
  ])('start the share from %s less %s, over %s, at %s', (whole, available, typed, share) => {
    const fields = [
      { text: 'Available balance', value: available, order: 1 },
      { text: 'BALANCE', value: whole, order: 2 },
    ];
    const balance = amountNamed('Balance', fields);
    const availableBalance = amountNamed('available balance', fields);
    // A share typed earlier wins over the balances, and an unreadable balance leaves the record
    // untouched.
    expect(withBalances({ share: typed }, { balance, availableBalance }).share).toBe(share);
  });
});
