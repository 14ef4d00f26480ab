import { Injectable } from '@angular/core';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, FieldRecord } from './calculatorRequest';
import { convertToMoney } from './moneyText';
import {
  RaisedPayments,
  RrifFund,
  RrifYear,
  levelWithdrawal,
  openEndedSchedule,
  raisedPayments,
  scheduleUntilEmpty,
  totalInterest,
  withRestPaid,
} from './rrifSchedule';

export interface RrifRequest {
  /** "minPayment", "specificPayment" or "specificPeriod" */
  calcType: FieldRecord;
  /** The fund exists, and its schedule starts at the current age. */
  hasRRIF: boolean;
  currentAge: FieldRecord;
  /** Every calculation starts at this age: it must hold the current age where the fund exists. */
  rrifStartAge: FieldRecord;
  currentBalance: FieldRecord;
  /** Percent a year. */
  rateofReturn: FieldRecord;
  annualPayment: FieldRecord;
  yearsToDraw: FieldRecord;
  /** The least part of the balance to withdraw in a year, by age from 50 to 100. */
  rrifMinPayment: readonly number[];
  /** The last age of the schedule. */
  maxAgeWithdraw?: number;
  errAry?: CalculatorMessage[];
  /** Always empty: this calculator warns of nothing. */
  warAry?: CalculatorMessage[];
  result?: RrifResult;
}

export interface RrifResult {
  totalInterest: number;
  /** The answer to the member's question, as HTML. */
  resultDetail?: string;
  ageatLastPayment?: number;
  totalPayment?: number;
  numberOfPayments?: number;
  /** Missing where every payment is the one that the answer names. */
  raised?: RaisedPayments;
}

type Input = 'currentAge' | 'rrifStartAge' | 'currentBalance' | 'rateofReturn' | 'annualPayment' | 'yearsToDraw';

const LAST_AGE = 100;

/** How a registered retirement income fund pays out. */
@Injectable({ providedIn: 'root' })
export class CalculatorRRIFService extends CalculatorEngine {
  validateRrif(params: RrifRequest): void {
    const errors: CalculatorMessage[] = [];
    const check = (field: Input, minKey: string, maxKey?: string) => {
      const input = params[field];
      if (!input.hasError && this.isWithin(input.value, minKey, maxKey)) return;
      input.hasError = true;
      errors.push({ field, message: this.texts.get(`${field}.Error`) });
    };
    const age = params.hasRRIF ? 'currentAge' : 'rrifStartAge';

    check(age, `${age}Min.Number`, `${age}Max.Number`);
    check('currentBalance', 'currentBalanceMin.Number');
    check('rateofReturn', 'rateofReturnMin.Percentage', 'rateofReturnMax.Percentage');
    if (params.calcType.value === 'specificPayment') check('annualPayment', 'annualPaymentMin.Number');
    if (params.calcType.value === 'specificPeriod') {
      check('yearsToDraw', 'yearsToDrawMin.Number');
      if (Number(params.yearsToDraw.value) + Number(params[age].value) - 1 > this.limit('rrifAgeLimitMax.Number')) {
        params.yearsToDraw.hasError = true;
        params[age].hasError = true;
        errors.push({ field: 'rrifStartAge', message: this.texts.get('rrifAgeLimit.Error') });
      }
    }
    params.errAry = errors;
    params.warAry = [];
  }

  /** The minimum to withdraw in the first year. */
  calculateMinPayment(params: RrifRequest): RrifYear[] {
    params.maxAgeWithdraw = LAST_AGE;
    const years = scheduleUntilEmpty(fundOf(params), 0, LAST_AGE);
    params.result = resultOf(params, years, `${convertToMoney(years[0].RIFPayment)} (${years[0].minWithdrawRate})`);
    return years;
  }

  /** How many years the fund lasts with a fixed payment. */
  calculateFixedPayment(params: RrifRequest): void {
    params.maxAgeWithdraw = LAST_AGE;
    const payment = Number(params.annualPayment.value);
    const years = scheduleUntilEmpty(fundOf(params), payment, LAST_AGE);
    params.result = { ...resultOf(params, years, `${years.length} years`), raised: raisedPayments(years, payment) };
  }

  /** The level payment that empties the fund in the years wanted. Where no fund lasts that long, the answer is that of `calculateMinPayment`. */
  calculateFixedYears(params: RrifRequest): void {
    const yearsToDraw = Number(params.yearsToDraw.value);
    if (this.calculateMinPayment(params).length < yearsToDraw) return;

    const fund = fundOf(params);
    params.maxAgeWithdraw = fund.startAge + yearsToDraw - 1;
    const payment = levelWithdrawal(fund, params.maxAgeWithdraw);
    params.annualPayment.value = payment;
    const years = withRestPaid(this.calculateFixedPaymentWithoutLimit(params));
    params.result = { ...resultOf(params, years, convertToMoney(payment)), raised: raisedPayments(years, payment) };
  }

  /** Pays the fixed payment up to the age in `maxAgeWithdraw`, even where that overdraws the fund. */
  calculateFixedPaymentWithoutLimit(params: RrifRequest): RrifYear[] {
    const payment = Number(params.annualPayment.value);
    const years = openEndedSchedule(fundOf(params), payment, params.maxAgeWithdraw ?? LAST_AGE);
    params.result = { totalInterest: totalInterest(years) };
    return years;
  }

  /** This calculator's limits may be followed by their unit: "50%". */
  protected override limit(key: string): number {
    return this.settings.getNumber(key);
  }
}

function fundOf(params: RrifRequest): RrifFund {
  return {
    startAge: Number(params.rrifStartAge.value),
    balance: Number(params.currentBalance.value),
    rateOfReturn: Number(params.rateofReturn.value),
    minimumFactors: params.rrifMinPayment,
  };
}

function resultOf(params: RrifRequest, years: RrifYear[], resultDetail: string): RrifResult {
  const interest = totalInterest(years);
  return {
    resultDetail,
    ageatLastPayment: years[years.length - 1].age,
    numberOfPayments: years.length,
    totalInterest: interest,
    totalPayment: interest + Number(params.currentBalance.value),
  };
}
