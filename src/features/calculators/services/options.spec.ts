import { Properties } from '@common/properties';
import loanText from '../data/loan-text.json';
import mortgageText from '../data/mortgage-text.json';
import { amortizationPeriod, loanTerm, mortgageTerm, periodOfYears } from './options';
import { rrifDefaults } from './rrifForm';
import { loanYearsOf, mortgageTermsOf } from './settingsTables';

const texts = new Properties(mortgageText);

describe('the choices of the calculators', () => {
  it.each([
    [1 / 12, '1 month', '1 months'],
    [0.25, '3 months', '3 months'],
    [1, '1 year', '1 year'],
    [1.5, '1.5 years', '1.5 years'],
  ])('name %d years', (years, ofMortgage, ofLoan) => {
    expect(amortizationPeriod(texts, years)).toEqual({ label: ofMortgage, value: years });
    expect(loanTerm(new Properties(loanText), years)).toEqual({ label: ofLoan, value: years });
  });

  it.each([
    [6, 'fixed', '6 months fixed'],
    [12, 'variable', '1 year variable'],
    [18, 'fixed', '1.5 years fixed'],
  ])('name a term of %d months, %s', (term, type, label) => {
    expect(mortgageTerm(texts, { term, type })).toEqual({ label, term, type, value: `${term},${type}` });
  });

  it.each([
    ['0.5', 0.5],
    ['0', 1],
    ['25', 25],
    ['23', 25],
  ])('hold a period for the amortization "%s"', (found, years) => {
    const periods = [0.5, 1, 20, 25].map((value) => amortizationPeriod(texts, value));
    expect(periodOfYears(periods, found)?.value).toBe(years);
  });
});

describe('the host’s settings', () => {
  it('may hold a list with escaped quotes', () => {
    const settings = new Properties({ 'mortgageTerm.Setting': '[{\\"term\\": \\"18\\", \\"type\\": \\"fixed\\"}]' });
    expect(mortgageTermsOf(settings)).toEqual([{ term: 18, type: 'fixed' }]);
  });

  it.each([undefined, '[1, 2', '{}', '["long"]'])('yield to the shipped list where theirs is %s', (setting) => {
    expect(loanYearsOf(new Properties({ 'loanTermArray.Setting': setting }))).toHaveLength(26);
  });

  it('suggest the entries of a RRIF as texts, or none', () => {
    const settings = new Properties({
      'RrifCurrentAgeDefault.Number': '65.7',
      'RrifCurrentBalanceDefault.Dollar': '0',
      'RrifRateofReturnDefault.Percentage': '4.25',
      'RrifAnnualPaymentDefault.Dollar': '0',
    });
    const suggested = { currentAge: 65, rateofReturn: 4.25, annualPayment: 0 };
    expect(rrifDefaults(settings)).toEqual({ calcType: 'minPayment', hasRRIF: true, ...suggested });
  });
});
