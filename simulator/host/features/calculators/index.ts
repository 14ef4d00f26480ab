/*
 * Serves the calculators with their texts, their settings and the published rates. The rates come
 * from ratesData by the rate type asked for, and the helper calculator adds a pair of text sources
 * for each calculator. Whether the savings calculator is enabled depends on a scenario that can be
 * switched for each bank.
 */
import { HostFeature } from '../../feature';
import { scenario } from '../../scenario';
import { TextSource } from '../../texts';
import { ratesData } from './rates';

const savings = scenario({ label: 'Savings calculator', choices: { hidden: 'hidden', listed: 'listed' } });

export const calculators: HostFeature = {
  methods: {
    '/rest/public/mobileAppHelper/getRatesData': { get: (_, { rateType }) => ratesData(String(rateType)) },
  },
  texts: {
    Calculators: {
      files: ['calculators/data/calculators-text'],
      own: ({ say }) => ({ 'CalculatorPage.title.Text': say('Calculators', 'Calculatrices') }),
    },
    CalculatorsControl: {
      files: ['calculators/data/calculators-control'],
      // Settings are texts, so the flag is sent as 'true' or 'false'.
      own: ({ bank }) => ({ 'Savings.enabled': String(savings.of(bank) === 'listed') }),
    },
    CMHCRates: { files: ['calculators/data/cmhc-rates-control'] },
    ...calculator('MortgageCalculator', 'mortgage'),
    ...calculator('RespCalculator', 'resp'),
    ...calculator('TfsaCalculator', 'tfsa'),
    ...calculator('ForeignExchangeCalculator', 'fx'),
    ...calculator('RetirementCalculator', 'retirement'),
    ...calculator('RrifCalculator', 'rrif'),
    ...calculator('LoanCalculator', 'loan'),
    ...calculator('SavingsCalculator', 'savings'),
  },
  scenarios: { savingsCalculator: savings },
};

/** Each calculator has texts and settings. */
function calculator(feature: string, file: string): Record<string, TextSource> {
  // For 'MortgageCalculator' and 'mortgage' this gives the keys MortgageCalculator and
  // MortgageCalculatorControl, read from mortgage-text and mortgage-control.
  return {
    [feature]: { files: [`calculators/data/${file}-text`] },
    [`${feature}Control`]: { files: [`calculators/data/${file}-control`] },
  };
}
