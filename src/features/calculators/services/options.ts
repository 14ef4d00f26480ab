import { Properties } from '@common/properties';
import { PREPAYMENT } from './amortizationSchedule';
import { CalculatorOption } from './calculatorRequest';
import { GrantTable } from './educationSavings';
import { MortgageTerm } from './mortgageRequest';

const MONTHS = 12;
const PER_YEAR = { Monthly: 12, SemiMonthly: 24, Weekly: 52, BiWeekly: 26, Annually: 1 };
const MORTGAGE_FREQUENCIES = ['Monthly', 'SemiMonthly', 'BiWeekly', 'Weekly', 'AccBiWeekly', 'AccWeekly'];
const TERM_TYPES: Record<string, string | undefined> = { fixed: 'Fixed.Text', variable: 'Variable.Text' };

/** Has no value where nothing is prepaid. */
export type PrepaymentOption = CalculatorOption<number | undefined>;

/** One option for each text key, in that order. */
export function optionsOf<V>(texts: Properties, values: Record<string, V>): CalculatorOption<V>[] {
  return Object.entries(values).map(([key, value]) => ({ label: texts.get(key), value }));
}

/** Their values are contributions a year. */
export function contributionFrequencies(texts: Properties): CalculatorOption[] {
  return Object.entries(PER_YEAR).map(([name, value]) => frequency(texts, name, value));
}

/** Their values are payments a year. */
export function loanFrequencies(texts: Properties): CalculatorOption[] {
  const names = ['Monthly', 'SemiMonthly', 'BiWeekly', 'Weekly'] as const;
  return names.map((name) => frequency(texts, name, PER_YEAR[name]));
}

/** Their values are their positions, by which the engine knows them. */
export function mortgageFrequencies(texts: Properties): CalculatorOption[] {
  return MORTGAGE_FREQUENCIES.map((name, position) => frequency(texts, name, position));
}

/** The engine finds a tier of the grant table by its income. One for which there is no text cannot be offered. */
export function incomeRanges(texts: Properties, { contributionRange }: GrantTable): CalculatorOption[] {
  const label = (position: number) => texts.getText(`yourIncomeRangeOption${position}.Text`);
  return contributionRange
    .map(({ income }, i) => ({ label: label(i + 1), value: income }))
    .filter((range) => range.label);
}

export function prepaymentOptions(texts: Properties): PrepaymentOption[] {
  return optionsOf(texts, {
    'prepaymentNoPrepayment.Text': undefined,
    'prepaymentDollarIncrease.Text': PREPAYMENT.everyPeriod,
    'prepaymentLumpSumAnniversary.Text': PREPAYMENT.everyYear,
    'prepaymentPercentage.Text': PREPAYMENT.percentage,
    'prepaymentLumpSum.Text': PREPAYMENT.once,
  });
}

export function loanTerm(texts: Properties, years: number): CalculatorOption {
  if (years < 1) return { label: counted(texts, Math.round(years * MONTHS), 'monthsOption.Text'), value: years };
  return { label: counted(texts, years, years === 1 ? 'yearOption.Text' : 'yearsOption.Text'), value: years };
}

export function amortizationPeriod(texts: Properties, years: number): CalculatorOption {
  const [count, unit] = years < 1 ? [Math.round(years * MONTHS), 'Month'] : [years, 'Year'];
  return { label: counted(texts, count, `MortgageCalc.${unit}${count === 1 ? '' : 's'}.Text`), value: years };
}

export function mortgageTerm(texts: Properties, { term, type }: Pick<MortgageTerm, 'term' | 'type'>): MortgageTerm {
  const [count, unit] = term < MONTHS ? [term, 'Months'] : [term / MONTHS, term === MONTHS ? 'Year' : 'Years'];
  const label = texts.get(`MortgageTerm${unit}${TERM_TYPES[type] ?? ''}`, [count]);
  return { label, term, type, value: `${term},${type}` };
}

/** The period nearest to the years that the engine has found. Its "0" stands for 7 to 11 months, which count as a year. */
export function periodOfYears(periods: readonly CalculatorOption[], found: string): CalculatorOption | undefined {
  const years = Number(found) || 1;
  const distance = ({ value }: CalculatorOption) => Math.abs(value - years);
  return periods.toSorted((a, b) => distance(a) - distance(b)).at(0);
}

function frequency(texts: Properties, name: string, value: number): CalculatorOption {
  return { label: texts.get(`paymentFrequencyOptions${name}.Text`), value };
}

function counted(texts: Properties, count: number, unitKey: string): string {
  return `${count} ${texts.getText(unitKey)}`;
}
