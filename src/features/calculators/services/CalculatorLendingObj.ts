import { Properties } from '@common/properties';
import {
  Prepayment,
  ScheduleRow,
  baseSchedule,
  levelPayment,
  plannedPrepayments,
  ratePerPeriod,
  scheduleWithPrepayments,
  total,
} from './amortizationSchedule';

export interface LendingOptions {
  mortgageAmount: number;
  /** Percent a year. */
  interestRate: number;
  /** Of `PAY_PERIODS_PER_YEAR` the index. */
  paymentFrequency: number;
  payPeriodsPerYear: number;
  /** Years, of use only where the payment is sought. */
  amortization: number;
  /** Months. */
  termLength: number;
  /** The words of durations. */
  TextProperties?: Properties;
}

/** By frequency: monthly, semi-monthly, bi-weekly, weekly, accelerated bi-weekly, accelerated weekly, yearly. */
export const PAY_PERIODS_PER_YEAR: readonly number[] = [12, 24, 26, 52, 26, 52, 1];
/** How many accelerated payments make one monthly payment. */
const ACCELERATED: Readonly<Record<number, number | undefined>> = { 4: 2, 5: 4 };

export const LENDING_MODE = { findPayment: 1, findAmortization: 2 } as const;

/** A payment that repays nothing within so many years is too small. */
const YEARS_SEARCHED = 36;
const YEARS_WITHOUT_END = 35;

const MONTHS = 12;

/** One calculation of a loan: create it, set it up, `calculate`, then read. A rate or an amount of 0 or less leaves every answer empty. */
export class CalculatorLendingObj {
  private readonly periodsPerYear: number;
  private readonly texts: Properties;

  private mode: number = LENDING_MODE.findPayment;
  private amortizationPayment = 0;
  private rateFactor = 2;
  private prepayment: Prepayment = { kind: 0, amount: 0, percentage: 0, number: 0 };

  private payment = 0;
  private base: ScheduleRow[] = [];
  private scheduleDataByPeriod: ScheduleRow[] = [];
  private isEndless = false;
  private amortizationText = '';
  private amortizationYears: number | null = null;
  private amortizationMonths: number | null = null;

  constructor(private readonly options: LendingOptions) {
    this.periodsPerYear = options.payPeriodsPerYear;
    this.texts = options.TextProperties ?? new Properties();
  }

  setMode(mode: number): void {
    if (mode === LENDING_MODE.findPayment || mode === LENDING_MODE.findAmortization) this.mode = mode;
  }

  /** The payment whose amortization period is sought. */
  setAmortizationPayment(payment: number): void {
    this.amortizationPayment = payment;
  }

  /** Fixed rates compound twice a year, variable ones monthly. */
  setInterestRateType(type: string | undefined): void {
    this.rateFactor = type === 'fixed' ? 2 : 12;
  }

  /** How often a year the rate compounds. */
  setRateFactor(factor: number): void {
    this.rateFactor = factor;
  }

  /** `number` is that of the payment with which a single lump sum goes, counted from 1. */
  setPrePaymentInfo(kind: number, amount: number, percentage: number, number: number): void {
    this.prepayment = { kind, amount, percentage, number };
  }

  calculate(): void {
    const { mortgageAmount: principal, interestRate } = this.options;
    if (interestRate <= 0 || principal <= 0) return;

    const rate = this.rateFor(this.periodsPerYear);
    const isPaymentSought = this.mode === LENDING_MODE.findPayment;
    const periods = isPaymentSought ? this.findPayment(principal, rate) : this.findAmortization(principal, rate);
    const planned = plannedPrepayments(this.prepayment, this.base, periods, this.periodsPerYear);
    this.scheduleDataByPeriod = scheduleWithPrepayments({ principal, rate, payment: this.payment }, planned);
  }

  /** For each period, not rounded. */
  getPayment(): number {
    return this.payment;
  }

  getAmount(): number {
    return this.options.mortgageAmount;
  }

  /** Of the regular payments, without prepayments. */
  getTotalPayment(): number {
    return total(this.scheduleDataByPeriod, 'payment');
  }

  getTotalInterestCost(): number {
    return total(this.scheduleDataByPeriod, 'interest');
  }

  getInterestCostAtTerm(): number {
    return total(this.scheduleDataByPeriod, 'interest', this.termPeriods());
  }

  getBalanceAtTerm(): number {
    return this.scheduleDataByPeriod[this.termPeriods()]?.loan ?? 0;
  }

  getInterestSaved(): number {
    return total(this.base, 'interest') - this.getTotalInterestCost();
  }

  getTermInterestSaved(): number {
    return total(this.base, 'interest', this.termPeriods()) - this.getInterestCostAtTerm();
  }

  getSavedTime(): string {
    if (!this.scheduleDataByPeriod.length) return '';
    const { years, months } = this.duration(this.base.length - this.scheduleDataByPeriod.length);
    return this.formatYearMonthStr(years, months);
  }

  /** The amortization period found for a payment; it counts no prepayments. */
  getAmortizationPeriod(): string {
    return this.amortizationText;
  }

  /** Up to six months count as half a year. */
  getAmortizationPeriodYears(): number | null {
    return this.amortizationYears;
  }

  getAmortizationPeriodMonths(): number | null {
    return this.amortizationMonths;
  }

  /** The amortization period as the lists of amortization choices have it: 0.5 or whole years. */
  getAmortizationinYear(): number {
    const years = this.amortizationYears ?? 0;
    return years >= 1 && (this.amortizationMonths ?? 0) > 6 ? years + 1 : years;
  }

  getScheduleTotalPaymentCount(): number {
    return Math.max(0, this.scheduleDataByPeriod.length - 1);
  }

  getSchedulePaymentYear(): number {
    return this.getScheduleTotalPaymentCount() / this.periodsPerYear;
  }

  amortizationPeriodTooGreat(): boolean {
    return this.isEndless;
  }

  /** "1 year, 9 months" */
  formatYearMonthStr(year: number, month: number): string {
    const yearWord = this.texts.getText(Math.trunc(year) === 1 ? 'yearOption.Text' : 'yearsOption.Text');
    const monthWord = this.texts.getText(Math.trunc(month) === 1 ? 'monthOption.Text' : 'monthsOption.Text');
    return `${year} ${yearWord}, ${month} ${monthWord}`;
  }

  /** Builds the schedule without prepayments from the amortization period, and tells how many periods it takes. */
  private findPayment(principal: number, rate: number): number {
    const { amortization, paymentFrequency } = this.options;
    const accelerated = ACCELERATED[paymentFrequency];
    this.payment = accelerated
      ? levelPayment(principal, this.rateFor(MONTHS), amortization * MONTHS) / accelerated
      : levelPayment(principal, rate, amortization * this.periodsPerYear);
    this.base = baseSchedule({ principal, rate, payment: this.payment }, Math.ceil(amortization * this.periodsPerYear));
    this.amortizationYears = 0;
    this.amortizationMonths = 0;
    return this.base.length - 1;
  }

  /** Builds the schedule without prepayments from the payment, and tells how many periods it takes. */
  private findAmortization(principal: number, rate: number): number {
    this.payment = this.amortizationPayment;
    this.base = baseSchedule({ principal, rate, payment: this.payment }, YEARS_SEARCHED * this.periodsPerYear, true);
    this.isEndless = this.base[this.base.length - 1].loan !== 0;
    const periods = this.isEndless ? YEARS_WITHOUT_END * this.periodsPerYear : this.base.length - 1;

    const { years, months } = this.duration(periods);
    this.amortizationText = this.formatYearMonthStr(years, months);
    this.amortizationYears = years === 0 && months <= 6 ? 0.5 : years;
    this.amortizationMonths = months;
    return periods;
  }

  private rateFor(periodsPerYear: number): number {
    return ratePerPeriod(this.options.interestRate / 100, this.rateFactor, periodsPerYear);
  }

  private termPeriods(): number {
    return Math.round((this.periodsPerYear * this.options.termLength) / MONTHS);
  }

  /** Whole years, and the months begun beyond them. */
  private duration(periods: number): { years: number; months: number } {
    const months = Math.ceil(((periods % this.periodsPerYear) * MONTHS) / this.periodsPerYear);
    return { years: Math.trunc(periods / this.periodsPerYear) + (months === MONTHS ? 1 : 0), months: months % MONTHS };
  }
}
