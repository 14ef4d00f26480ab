/*
 * Declares the navigation states of all the calculators. Most consist of an abstract parent, which
 * resolves the texts and settings and names the controller, and of steps below it that each have
 * an address and a screen. The controllers move between these steps by their full names, so a name
 * changed here has to change there too. The screens are loaded through one dynamic import.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * Only the type is imported, so the screens are still loaded on demand, yet a screen name that
 * they do not export fails to compile.
 */
type Screen = keyof typeof import('./screens');

/**
 * The folder of the data files: `propertiesOf('resp', 'RespCalculator')` asks for `resp-text` and
 * `resp-control` in it.
 */
const DATA = 'features/calculators/data';

/** Each calculator has texts and settings of its own. */
const propertiesOf = (file: string, feature: string) => ({
  TextProperties: texts(`${DATA}/${file}-text`, feature),
  ControlProperties: texts(`${DATA}/${file}-control`, `${feature}Control`),
});

/** Its controller holds what the member enters on all its screens, until the member leaves the calculator. */
const calculator = (name: string, screen: Screen, resolve: ReturnType<typeof propertiesOf>) => ({
  name: `app.${name}`,
  abstract: true,
  cache: false,
  screen,
  resolve,
});

/**
 * Adds the common prefixes: `step('rrif.step2', 'rrif-step2', 'RrifStep2')` becomes
 * `app.rrif.step2` at `/calculators/rrif-step2`. The dotted name places the step below its
 * calculator, so its first part must match the name given to `calculator`. Whatever else a step
 * needs, such as `cache`, is spread around the call.
 */
const step = (name: string, path: string, screen: Screen) => ({
  name: `app.${name}`,
  url: `/calculators/${path}`,
  screen,
});

/**
 * The list of calculators needs a third file, which holds its entries, besides its own texts and
 * settings.
 */
const ofList = {
  ...propertiesOf('calculators', 'Calculators'),
  ListProperties: texts(`${DATA}/calculators-list`),
};
/**
 * Resolved at the top of the mortgage branch, so affordability, payment, amortization and the
 * comparison all draw on the same texts, settings and rates.
 */
const ofMortgage = {
  ...propertiesOf('mortgage', 'MortgageCalculator'),
  CmhcRatesProperties: texts(`${DATA}/cmhc-rates-control`, 'CMHCRates'),
};

/**
 * Each parent stands before its steps. The three mortgage branches have abstract states without a
 * screen of their own, as they share the one controller above them. Foreign exchange has a single
 * screen, so it does without a parent and carries its own `resolve`.
 */
export const calculatorsStates = featureStates({ screens: () => import('./screens'), isOpenToAll: true }, [
  { name: 'app.calculators', url: '/calculators', screen: 'CalculatorsController', cache: false, resolve: ofList },

  calculator('mortgage', 'MortgageController', ofMortgage),
  { name: 'app.mortgage.affordability', abstract: true },
  step('mortgage.affordability.step1', 'mortgage-affordability', 'MortgageAffordabilityStep1'),
  step('mortgage.affordability.results', 'mortgage-affordability-results', 'MortgageAffordabilityResults'),
  { name: 'app.mortgage.payment', abstract: true },
  step('mortgage.payment.step1', 'mortgage-payment', 'MortgagePaymentStep1'),
  step('mortgage.payment.results', 'mortgage-payment-results', 'MortgagePaymentResults'),
  { name: 'app.mortgage.amortization', abstract: true },
  step('mortgage.amortization.step1', 'mortgage-amortization', 'MortgageAmortizationStep1'),
  step('mortgage.amortization.results', 'mortgage-amortization-results', 'MortgageAmortizationResults'),
  step('mortgage.comparison', 'mortgage-comparison', 'MortgageComparison'),

  calculator('educationSavings', 'EducationSavingsController', propertiesOf('resp', 'RespCalculator')),
  step('educationSavings.step1', 'education-savings', 'EducationSavingsStep1'),
  step('educationSavings.step2', 'education-savings-step2', 'EducationSavingsStep2'),
  step('educationSavings.results', 'education-savings-results', 'EducationSavingsResults'),

  calculator('taxFreeSavingsAccount', 'TFSAController', propertiesOf('tfsa', 'TfsaCalculator')),
  { ...step('taxFreeSavingsAccount.step1', 'tfsa', 'TfsaStep1'), cache: false },
  { ...step('taxFreeSavingsAccount.results', 'tfsa-results', 'TfsaResults'), cache: false },

  {
    ...step('foreignExchange', 'foreign-exchange', 'ForeignExchangeController'),
    cache: false,
    resolve: propertiesOf('fx', 'ForeignExchangeCalculator'),
  },

  calculator('retirementPlanner', 'RetirementPlannerController', propertiesOf('retirement', 'RetirementCalculator')),
  step('retirementPlanner.step1', 'retirement-planner', 'RetirementPlannerStep1'),
  step('retirementPlanner.step2', 'retirement-planner-step2', 'RetirementPlannerStep2'),
  step('retirementPlanner.step3', 'retirement-planner-step3', 'RetirementPlannerStep3'),
  step('retirementPlanner.results', 'retirement-planner-results', 'RetirementPlannerResults'),

  calculator('rrif', 'RrifController', propertiesOf('rrif', 'RrifCalculator')),
  step('rrif.step1', 'rrif', 'RrifStep1'),
  step('rrif.step2', 'rrif-step2', 'RrifStep2'),
  step('rrif.results', 'rrif-results', 'RrifResults'),

  calculator('loan', 'LoanController', propertiesOf('loan', 'LoanCalculator')),
  step('loan.step1', 'loan', 'LoanStep1'),
  step('loan.results', 'loan-results', 'LoanResults'),

  calculator('savings', 'SavingsController', propertiesOf('savings', 'SavingsCalculator')),
  step('savings.step1', 'savings', 'SavingsStep1'),
  step('savings.results', 'savings-results', 'SavingsResults'),
]);
