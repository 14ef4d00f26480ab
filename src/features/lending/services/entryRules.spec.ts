/*
 * Runs sample values through the checks of the loan form and the texts of an offer. The date cases
 * set their own day or language, so the machine's settings do not decide them.
 */
import { FormControl } from '@angular/forms';
import { useDeviceDates } from '@common/frenchDates';
import { validId } from '../directives/validId';
import { NEW_EMAIL, USABLE_EMAIL, isWithinMonths } from './entryRules';
import { feeTokens } from './loanOffer';

describe('the rules of the loan application', () => {
  it.each([
    ['ann@x.ca', true, true],
    ['ANn@x.ca', true, true],
    ['ann@X.ca', false, true],
    ['ann@x.info', false, true],
    ['a@x.ca', true, false],
    ['a+b@x.ca', true, true],
    ['a+b+c@x.ca', true, false],
    ['ann@xca', false, false],
  ])('the e-mail address %s is usable on file: %s, and as a new one: %s', (address, onFile, asNew) => {
    expect([USABLE_EMAIL.test(address), NEW_EMAIL.test(address)]).toEqual([onFile, asNew]);
  });

  it.each([
    ['SSN', '123456789', true],
    ['SSN', '123-45-6789', false],
    ['SSN', '', false],
    ['EIN', '123456789', true],
    ['ITIN', '123456789', false],
    ['ITIN', '1234567890', true],
    ['GIIN', '12345678901aB123', true],
    ['GIIN', 'A2345678901AB123', false],
    ['TIN', '123456789', false],
    [null, '', true],
    [null, null, false],
  ])('under the kind %s the tax number "%s" fits: %s', (kind, number, fits) => {
    expect(
      new FormControl(
        number,
        validId(() => kind),
      ).valid,
    ).toBe(fits);
  });

  it('counts months back to the last day of a shorter month', () => {
    // Months count from 0: this is 29 February 2028. February 2026 has 28 days, so the limit falls
    // on the 28th, and only a later day passes.
    const leapDay = new Date(2028, 1, 29, 9);
    expect(isWithinMonths(new Date(2026, 1, 28), 24, leapDay)).toBe(false);
    expect(isWithinMonths(new Date(2026, 2, 1), 24, leapDay)).toBe(true);
  });

  it.each([
    [0.07, '7%'],
    [0.0599, '5.99%'],
    [0.06125, '6.125%'],
  ])('writes the rate %d as %s', (interestRate, text) => {
    expect(feeTokens({ interestRate, fees: 0 })['interestRate']).toBe(text);
  });

  it('writes the last day of an offer as French does on a French device', () => {
    const language = vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA');
    useDeviceDates();
    const { offerExpiryDate } = feeTokens({ interestRate: 0.07, expiryDate: '2027-01-10', fees: 0 });
    // The language is restored before useDeviceDates runs again and before the expectation, so a
    // failed comparison leaves no French behind for other tests.
    language.mockRestore();
    useDeviceDates();
    expect(offerExpiryDate).toBe('10 janvier 2027');
  });
});
