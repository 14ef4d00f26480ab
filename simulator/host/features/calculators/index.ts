import { HostFeature } from '../../feature';
import { TextSource } from '../../texts';
import { ratesData } from './rates';

export const calculators: HostFeature = {
  methods: {
    '/rest/public/mobileAppHelper/getRatesData': { get: (_, { rateType }) => ratesData(String(rateType)) },
  },
  texts: {
    Calculators: {
      files: ['calculators/data/calculators-text'],
      own: ({ say }) => ({ 'CalculatorPage.title.Text': say('Calculators', 'Calculatrices') }),
    },
    CalculatorsControl: { files: ['calculators/data/calculators-control'] },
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
};

/** Each calculator has texts and settings. */
function calculator(feature: string, file: string): Record<string, TextSource> {
  return {
    [feature]: { files: [`calculators/data/${file}-text`] },
    [`${feature}Control`]: { files: [`calculators/data/${file}-control`] },
  };
}
