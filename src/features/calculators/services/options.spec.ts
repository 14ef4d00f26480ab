/*
 * Checks the labels and values of the calculators' choices, and how settings from the host turn
 * into them. The choices are built from the shipped texts, so a changed wording in those JSON
 * files fails here as well. Settings are passed as raw strings, the form in which the parsers
 * receive them.
 */
import { Properties } from '@common/properties';
import loanText from '../data/loan-text.json';
import mortgageText from '../data/mortgage-text.json';
import respControl from '../data/resp-control.json';
import respText from '../data/resp-text.json';
import { amortizationPeriod, incomeRanges, loanTerm, mortgageTerm, periodOfYears } from './options';
import { rrifDefaults } from './rrifForm';
import { grantTableOf, loanYearsOf, mortgageTermsOf } from './settingsTables';

const texts = new Properties(mortgageText);
/**
 * Builds the setting as JSON text with one tier for each income. The rates are the same
 * throughout, since only the incomes matter to the choices.
 */
const grantTable = (...incomes: number[]) => {
  const contributionRange = incomes.map((income) => ({ income, rate: [{ maxGrant: 600, rate: 0.2 }] }));
  return { 'incomeContributionRange.Setting': JSON.stringify({ CesgGrantLimit: 7200, contributionRange }) };
};

describe('the choices of the calculators', () => {
  it.each([
    [1 / 12, '1 month', '1 months'],
    [0.25, '3 months', '3 months'],
    [1, '1 year', '1 year'],
    [1.5, '1.5 years', '1.5 years'],
  ])('name %d years', (years, ofMortgage, ofLoan) => {
    // The value stays the exact fraction of a year, while the label counts rounded months: 0.25
    // gives 3.
    expect(amortizationPeriod(texts, years)).toEqual({ label: ofMortgage, value: years });
    expect(loanTerm(new Properties(loanText), years)).toEqual({ label: ofLoan, value: years });
  });

  it.each([
    [6, 'fixed', '6 months fixed'],
    [12, 'variable', '1 year variable'],
    [18, 'fixed', '1.5 years fixed'],
  ])('name a term of %d months, %s', (term, type, label) => {
    // The value joins months and type, as in "18,fixed", so two terms of equal length but
    // different type stay apart.
    expect(mortgageTerm(texts, { term, type })).toEqual({ label, term, type, value: `${term},${type}` });
  });

  // "0" is read as one year. "23" lies 2 from 25 but 3 from 20, so 25 wins.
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

it.each([
  ['the shipped limits', respControl, [43561, 87123, 999999999]],
  // With 53,359 in the table and 43,561 in the choice, a year’s grant was $0.00 in place of $600.
  ['those that the host has brought up to date', grantTable(53359, 106717, 999999999), [53359, 106717, 999999999]],
  ['fewer', grantTable(60000), [60000]],
  ['one more than there are texts', grantTable(1, 2, 3, 4), [1, 2, 3]],
])('the choices of an income stand for %s of the grant table', (_, settings, incomes) => {
  // Labels go by position and values by income: 53,359 still stands under "< $44,701". A fourth
  // tier has no text and drops out.
  const ranges = incomeRanges(new Properties(respText), grantTableOf(new Properties(settings)));
  const labels = ['< $44,701', '$44,701 - $89,401', '> $89,401'];
  expect(ranges).toEqual(incomes.map((value, i) => ({ label: labels[i], value })));
});

describe('the host’s settings', () => {
  it('may hold a list with escaped quotes', () => {
    // The doubled backslashes leave one before each quote in the string, which plain JSON parsing
    // would reject. The term arrives as text and must come out as the number 18.
    const settings = new Properties({ 'mortgageTerm.Setting': '[{\\"term\\": \\"18\\", \\"type\\": \\"fixed\\"}]' });
    expect(mortgageTermsOf(settings)).toEqual([{ term: 18, type: 'fixed' }]);
  });

  // In turn: no setting, broken JSON, JSON that is no list, and a list whose entry is no number.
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
    // The age loses its fraction. A balance of 0 suggests nothing, while an annual payment of 0 is
    // kept; `toEqual` also accepts a balance key that is present but undefined.
    const suggested = { currentAge: 65, rateofReturn: 4.25, annualPayment: 0 };
    expect(rrifDefaults(settings)).toEqual({ calcType: 'minPayment', hasRRIF: true, ...suggested });
  });
});
