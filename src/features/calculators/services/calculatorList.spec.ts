/*
 * Runs the shipped list of calculators against various host settings and checks which entries
 * remain, in which order and with which link.
 */
import { Properties } from '@common/properties';
import shipped from '../data/calculators-list.json';
import { calculatorList } from './calculatorList';

const listed = (settings: object) => calculatorList(new Properties(shipped), new Properties(settings));

describe('the list of calculators', () => {
  // Only true or the text "true" in any case enables an entry, so 1 and null switch it off. Key
  // parts after the second are ignored, and a key without a field or with an unknown id changes
  // nothing.
  it.each([
    [{}, ['RRIF', 'TFSA', 'FX']],
    [{ 'Savings.enabled': 'TRUE' }, ['TFSA', 'FX', 'Savings']],
    [{ 'Savings.enabled.more': true, 'FX.enabled': 'false' }, ['RRIF', 'TFSA', 'Savings']],
    [{ 'TFSA.enabled': 1, 'FX.enabled': null }, ['RESP', 'RRSP', 'RRIF']],
    [{ Savings: true, 'Lottery.enabled': true }, ['RRIF', 'TFSA', 'FX']],
  ])('with the settings %j ends in %j', (settings, last) => {
    const ids = listed(settings).map(({ id }) => id);
    expect(ids.slice(-3)).toEqual(last);
  });

  it('leads where the host says', () => {
    const loan = listed({ 'Loan.link': '#/app/lending' }).find(({ id }) => id === 'Loan');
    expect(loan?.link).toBe('#/app/lending');
  });

  it('is empty without its file’s list', () => {
    expect(calculatorList(new Properties(), new Properties({ 'Loan.enabled': true }))).toEqual([]);
  });
});
