/*
 * Checks how a retirement income fund is validated and paid out, with the limits, texts and
 * minimum rates of the JSON data. `request` fills in what a case leaves out, and `calculated`
 * picks the calculation for the case and returns the request, where the result is left. Tables
 * hold worked answers for the three kinds of question and the refusals of validation. The last
 * test draws many funds to check speed and the age at the last payment.
 */
import { Properties } from '@common/properties';
import control from '../data/rrif-control.json';
import text from '../data/rrif-text.json';
import { CalculatorRRIFService, RrifRequest } from './CalculatorRRIFService';
import { InputValue } from './calculatorRequest';
import { Inputs, isQuick } from './testing/inputs';

interface Given {
  calcType?: 'minPayment' | 'specificPayment' | 'specificPeriod';
  hasRRIF?: boolean;
  currentAge?: InputValue;
  rrifStartAge?: InputValue;
  currentBalance?: InputValue;
  rateofReturn?: InputValue;
  annualPayment?: InputValue;
  yearsToDraw?: InputValue;
}

/**
 * The setting holds the rates as JSON text, while the request wants the list itself.
 */
const rrifMinPayment = JSON.parse(control['rrifMinPayment.Setting']) as number[];

/**
 * `hasRRIF` is taken out first because it is a plain flag; the other entries each go into a record
 * with a `value`.
 */
function request({ hasRRIF = true, ...given }: Given): RrifRequest {
  const value = {
    calcType: 'minPayment',
    currentAge: 65,
    rrifStartAge: 65,
    currentBalance: 500000,
    rateofReturn: 5,
    annualPayment: 40000,
    yearsToDraw: 25,
    ...given,
  };
  return {
    hasRRIF,
    rrifMinPayment,
    calcType: { value: value.calcType },
    currentAge: { value: value.currentAge },
    rrifStartAge: { value: value.rrifStartAge },
    currentBalance: { value: value.currentBalance },
    rateofReturn: { value: value.rateofReturn },
    annualPayment: { value: value.annualPayment },
    yearsToDraw: { value: value.yearsToDraw },
  };
}

/**
 * A new service for each call keeps a limit that one test changes out of the others.
 */
function service(): CalculatorRRIFService {
  const engine = new CalculatorRRIFService();
  engine.setTextProperties(new Properties(text));
  engine.setControlProperties(new Properties(control));
  return engine;
}

const atSeventyTwo: Given = { rrifStartAge: 72, currentBalance: 300000, rateofReturn: 2 };

/**
 * The calculation methods do not look at `calcType`, so the choice is made here. Validation is not
 * run, and the schedule starts at `rrifStartAge` whatever the current age says.
 */
function calculated(given: Given): RrifRequest {
  const params = request(given);
  if (given.calcType === 'specificPayment') service().calculateFixedPayment(params);
  else if (given.calcType === 'specificPeriod') service().calculateFixedYears(params);
  else service().calculateMinPayment(params);
  return params;
}

describe('CalculatorRRIFService', () => {
  // At 65 the minimum is 4% of 500,000, or 20,000. A payment of 600,000 exceeds the 525,000 there
  // is after a year's interest, so one payment empties the fund. A payment of 1,000 stays below
  // the minimum and thus gives the same 36 years and interest as the minimum itself. Drawing for
  // 25 years from 65 ends at 65 + 25 - 1 = 89.
  it.each<[Given, resultDetail: string, ageatLastPayment: number, totalInterest?: number]>([
    [{}, '$20,000.00 (4.000%)', 100, 703069.94],
    [{ rrifStartAge: 99 }, '$100,000.00 (20.000%)', 100],
    [{ rrifStartAge: 51 }, '$12,820.00 (2.564%)', 100],
    [{ rrifStartAge: 51, currentBalance: 1164 }, '$29.85 (2.564%)', 100],
    [{ calcType: 'specificPayment' }, '21 years', 85, 304211.26],
    [{ calcType: 'specificPayment', annualPayment: 1000 }, '36 years', 100, 703069.94],
    [{ calcType: 'specificPayment', annualPayment: 600000 }, '1 years', 65, 25000],
    [{ calcType: 'specificPayment', currentBalance: 1300, rateofReturn: 2.675 }, '1 years', 65, 34.78],
    [{ calcType: 'specificPeriod' }, '$35,476.23', 89, 386905.7],
    [{ calcType: 'specificPeriod', yearsToDraw: 1 }, '$525,000.00', 65],
    [{ calcType: 'specificPeriod', yearsToDraw: 36 }, '$30,054.81', 100],
  ])('answers %o with %s, the last payment at %d', (given, resultDetail, ageatLastPayment, totalInterest) => {
    const { result } = calculated(given);
    expect(result).toMatchObject({ resultDetail, ageatLastPayment });
    if (totalInterest === undefined) return;
    expect(result?.totalInterest).toBeCloseTo(totalInterest, 5);
    // What is paid out is the opening balance and the interest, nothing else: 500,000 + 703,069.94
    // in the first case.
    expect(result?.totalPayment).toBeCloseTo(totalInterest + Number(given.currentBalance ?? 500000), 5);
  });

  // A smaller last payment does not count as raised. The 40,000 a year pay out 804,211.26 in 21
  // years: 20 full payments and a rest of 4,211.26, with no range given.
  it.each<[string, Given, [lowest: number, highest: number, last: number] | undefined]>([
    // 5.4 % of 300,000 are due in the first year: 16,200, where $9,613.61 was all that was said.
    ['over 29 years', { ...atSeventyTwo, calcType: 'specificPeriod', yearsToDraw: 29 }, [9613.61, 16200, 9613.59]],
    // 4 % of 500,000 are due at 65: 20,000, and at 100 there are 91,782.44 left, where 10,000 was all that was said.
    ['of 10,000 a year', { calcType: 'specificPayment', annualPayment: 10000 }, [20000, 42938.3, 91782.44]],
    ['of 40,000 a year', { calcType: 'specificPayment' }, undefined],
    ['over 25 years', { calcType: 'specificPeriod' }, undefined],
    ['in one payment', { calcType: 'specificPeriod', yearsToDraw: 1 }, undefined],
  ])('tells between what the payments %s lie where the minimum raises them', (_, given, range) => {
    const { raised } = calculated(given).result!;
    // The amounts are compared in whole cents, and a missing range passes through as undefined.
    const cents = raised && [raised.lowest, raised.highest, raised.last].map((amount) => Number(amount.toFixed(2)));
    expect(cents).toEqual(range);
  });

  it('schedules the minimum of every year, the last of which takes the rest', () => {
    const years = service().calculateMinPayment(request({}));
    // Ages 65 to 100, both included, make 36 payments.
    expect(years).toHaveLength(36);
    // The minimum is taken from the balance at the start of the year, before interest: 4% of
    // 500,000. What stays is 500,000 + 25,000 - 20,000 = 505,000.
    expect(years[0]).toMatchObject({
      age: 65,
      startBalance: 500000,
      interestEarned: 25000,
      RIFPayment: 20000,
      minWithdraw: 20000,
      afterPaymentBalance: 505000,
    });
    // At 100 the payment is 87,411.85 + 4,370.59 = 91,782.44, far above that year's minimum of
    // 17,482.37, so that nothing remains.
    expect(years[35]).toMatchObject({
      age: 100,
      startBalance: 87411.85,
      interestEarned: 4370.59,
      minWithdraw: 17482.37,
      afterPaymentBalance: 0,
    });
    expect(years[35].RIFPayment).toBeCloseTo(91782.44, 5);
  });

  it('writes rates and amounts in the language of the page', () => {
    const before = location.href;
    // Changes the path without loading a page; the path alone switches the language here. It is
    // put back afterwards because the tests share one location.
    history.replaceState(null, '', '/lang/fr/');
    expect(calculated({}).result?.resultDetail).toBe('20&nbsp;000,00&nbsp;$ (4,000%)');
    history.replaceState(null, '', before);
  });

  // An existing fund is checked by its current age and a future one by its start age; the other
  // age may be out of range. The payment and the years count only for the question that uses them,
  // so 999 a year passes where the minimum is asked for.
  it.each<[Given, fields: string[]]>([
    [{ currentAge: 49, rrifStartAge: 49 }, ['currentAge']],
    [{ currentAge: 50, rrifStartAge: 72 }, []],
    [{ currentAge: 99 }, []],
    [{ currentAge: 100 }, ['currentAge']],
    [{ hasRRIF: false, currentAge: 49, rrifStartAge: 71 }, []],
    [{ hasRRIF: false, rrifStartAge: 72 }, ['rrifStartAge']],
    [{ currentBalance: 1000, rateofReturn: 0.001, annualPayment: 999, yearsToDraw: 0 }, []],
    [{ currentBalance: 999, rateofReturn: 0 }, ['currentBalance', 'rateofReturn']],
    [{ currentBalance: NaN, rateofReturn: 50.5 }, ['currentBalance', 'rateofReturn']],
    [{ rateofReturn: 50 }, []],
    [{ calcType: 'specificPayment', annualPayment: 1000, yearsToDraw: 0 }, []],
    [{ calcType: 'specificPayment', annualPayment: 999 }, ['annualPayment']],
    [{ calcType: 'specificPeriod', annualPayment: '', yearsToDraw: 1 }, []],
    [{ calcType: 'specificPeriod', yearsToDraw: 0 }, ['yearsToDraw']],
    [{ calcType: 'specificPeriod', yearsToDraw: 36 }, []],
  ])('refuses of %o: %o', (given, fields) => {
    const params = request(given);
    service().validateRrif(params);
    expect(params.errAry).toEqual(
      fields.map((field) => ({ field, message: new Properties(text).get(`${field}.Error`) })),
    );
    expect(params.warAry).toEqual([]);
  });

  it.each([
    [true, 'currentAge'],
    [false, 'rrifStartAge'],
  ] as const)('draws nothing beyond the age of 100 (fund exists: %s)', (hasRRIF, age) => {
    // 65 + 37 - 1 = 101, one year too many, while the 36 years in the table above end exactly at
    // 100.
    const params = request({ hasRRIF, calcType: 'specificPeriod', yearsToDraw: 37 });
    service().validateRrif(params);
    // The message is filed under `rrifStartAge` in both cases, but the age that gets marked is the
    // one that applies to the fund.
    expect(params.errAry).toEqual([
      { field: 'rrifStartAge', message: 'Results cannot be calculated for scenarios beyond 100 years of age.' },
    ]);
    expect([params.yearsToDraw.hasError, params[age].hasError]).toEqual([true, true]);
  });

  it('reads a limit that is followed by its unit', () => {
    const engine = service();
    engine.setControlProperties(new Properties({ ...control, 'rateofReturnMax.Percentage': '50%' }));
    // 50.5 lies just above the limit, so the refusal shows that 50 was read from the text "50%".
    const params = request({ rateofReturn: 50.5 });
    engine.validateRrif(params);
    expect(params.errAry?.map(({ field }) => field)).toEqual(['rateofReturn']);
  });

  it('answers at once for every fund, and pays for the years wanted', () => {
    const inputs = new Inputs();
    for (let i = 0; i < 3000; i++) {
      const rrifStartAge = inputs.between(50, 99);
      // Keeps the last payment at 100 or earlier: a start at 99 allows at most two years. A longer
      // period would get the answer of the minimum payment instead.
      const yearsToDraw = inputs.between(1, 101 - rrifStartAge);
      const given: Given = {
        calcType: inputs.oneOf(['minPayment', 'specificPayment', 'specificPeriod']),
        rrifStartAge,
        currentBalance: inputs.ofAnySize(1000, 1e18),
        rateofReturn: inputs.ofAnySize(1, 50000) / 1000,
        annualPayment: inputs.ofAnySize(1000, 1e9),
        yearsToDraw,
      };
      expect(
        isQuick(() => calculated(given)),
        JSON.stringify(given),
      ).toBe(true);
      // Each call of `calculated` builds its own request, so the timed run above leaves nothing
      // behind for this one.
      if (given.calcType === 'specificPeriod')
        expect(calculated(given).result?.ageatLastPayment).toBe(rrifStartAge + yearsToDraw - 1);
    }
  });
});
