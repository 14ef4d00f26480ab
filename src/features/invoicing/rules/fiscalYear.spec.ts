/*
 * Checks that a day past the end of its month moves back, with 29 days for February and 31 for a
 * missing month.
 */
import { texts } from '../testing/fixtures';
import { withDayInMonth } from './fiscalYear';

describe('the end of a fiscal year', () => {
  it.each([
    [2, 30, 29],
    [11, 31, 30],
    [12, 31, 31],
    [undefined, 31, 31],
  ])('in month %s, day %d is day %d', (fiscalYearEndMonth, fiscalYearEndDay, day) => {
    expect(withDayInMonth({ fiscalYearEndMonth, fiscalYearEndDay }, texts).fiscalYearEndDay).toBe(day);
  });
});
