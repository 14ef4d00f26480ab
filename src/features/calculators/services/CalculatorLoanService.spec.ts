/*
 * Checks the loan service through its public entry point: known answers, the refusals and their
 * wording, limits that the host changes or omits, and a sweep of generated loans. Every case goes
 * through `calculated`, which merges a few changed fields into one valid request and returns it
 * with the errors or the result that the service wrote on it.
 */
import { Properties } from '@common/properties';
import control from '../data/loan-control.json';
import text from '../data/loan-text.json';
import { CalculatorLoanService, LoanRequest } from './CalculatorLoanService';
import { Inputs, isQuick } from './testing/inputs';

/**
 * Valid for both kinds of calculation, as it carries an amount and a payment; `calcType` decides
 * which of the two is read.
 */
const fine: LoanRequest = {
  calcType: 'payment',
  loanAmount: 5000,
  loanPayment: 250,
  paymentFrequency: 52,
  interestRate: 5,
  loanTerm: 5,
};

/**
 * Creates a service for each call, so texts and settings of one case cannot reach the next.
 */
function calculated(given: Partial<LoanRequest>, settings: object = control, texts: object = text): LoanRequest {
  const service = new CalculatorLoanService();
  service.setTextProperties(new Properties(texts));
  service.setControlProperties(new Properties(settings));
  // The copy keeps `fine` unchanged when the service writes to the request. A field given as
  // undefined still replaces the valid one, which is how a missing rate is tested.
  const request = { ...fine, ...given };
  service.calculateLoan(request);
  return request;
}

describe('CalculatorLoanService', () => {
  // The total is the sum of the schedule, not the payment times the count: 21.743867 × 260 is
  // about 5653.41, while the schedule adds up to 5653.55.
  it.each<[string, Partial<LoanRequest>, [loanResult: number, totalAmount: number, totalInterest: number]]>([
    ['the weekly payment', {}, [21.743867, 5653.55199, 653.55]],
    ['the amount for a weekly payment', { calcType: 'amount' }, [57487.473005, 64999.99, 7512.52]],
    [
      'the monthly payment over half a year',
      { loanAmount: 10000, paymentFrequency: 12, interestRate: 6, loanTerm: 0.5 },
      [1695.954556, 10175.7277, 175.73],
    ],
  ])('finds %s', (_, given, [loanResult, totalAmount, totalInterest]) => {
    const { errAry, result } = calculated(given);
    expect(errAry).toEqual([]);
    expect(result?.loanResult).toBeCloseTo(loanResult, 5);
    expect(result?.totalAmount).toBeCloseTo(totalAmount, 4);
    expect(result?.totalInterest).toBeCloseTo(totalInterest, 2);
  });

  const amount = { field: 'loanAmount', message: 'The loan must be between $300 and $999,999,999.' };
  const payment = { field: 'loanPayment', message: 'The payment must be between $10 and $999,999.' };
  // This message and the two after it are the host's texts word for word; only those for amount
  // and payment have limits inserted.
  const frequency = { field: 'paymentFrequency', message: 'Payment frequency must be selected.' };
  const rate = { field: 'interestRate', message: 'Interest rate must be a number between 0.001% and 25%.' };
  const term = { field: 'loanTerm', message: 'Loan term must be selected.' };

  // Both ends of a range are allowed. A payment of 9 passes while the payment is sought, because
  // only the field that `calcType` reads is checked. Errors come in the order amount, frequency,
  // rate, term.
  it.each<[Partial<LoanRequest>, object[]]>([
    [{ loanAmount: 299 }, [amount]],
    [{ loanAmount: 300, loanPayment: 9 }, []],
    [{ loanAmount: 999999999 }, []],
    [{ loanAmount: 1000000000 }, [amount]],
    [{ calcType: 'amount', loanAmount: 299, loanPayment: 9 }, [payment]],
    [{ calcType: 'amount', loanPayment: 10 }, []],
    [{ interestRate: 0 }, [rate]],
    [{ interestRate: 0.001 }, []],
    [{ interestRate: 25 }, []],
    [{ interestRate: 25.001 }, [rate]],
    [
      { loanAmount: NaN, paymentFrequency: '', interestRate: undefined, loanTerm: null },
      [amount, frequency, rate, term],
    ],
  ])('refuses of %o: %o', (given, errors) => {
    const request = calculated(given);
    expect(request.errAry).toEqual(errors);
    // A refused request must carry no result at all, and an accepted one must have it.
    expect(request.result === undefined).toBe(errors.length > 0);
  });

  it('takes limits as the host sends them', () => {
    const { 'loanAmountMax.Number': _, ...withoutHighest } = control;
    expect(calculated({ loanAmount: 1e12 }, withoutHighest).errAry).toEqual([]);
    expect(calculated({ loanAmount: 1000 }, { ...control, 'loanAmountMin.Number': '2000' }).errAry).toHaveLength(1);
    // Even with a lowest rate of 0 a rate of 0 is refused, since the schedule would stay empty.
    expect(calculated({ interestRate: 0 }, { ...control, 'totalInterestMin.Percentage': 0 }).errAry).toEqual([rate]);
  });

  it('names the usual limit in place of one that the host leaves out', () => {
    // The highest amount is absent here, so the sentence takes it from the shipped settings,
    // though it restricts nothing.
    const { errAry } = calculated({ loanAmount: 100 }, { 'loanAmountMin.Number': '500' });
    expect(errAry).toEqual([{ field: 'loanAmount', message: 'The loan must be between $500 and $999,999,999.' }]);
  });

  it('names both limits without the host’s word between them', () => {
    const { errAry } = calculated({ loanAmount: 100 }, control, { 'loanAmount.Error': 'Between' });
    expect(errAry).toEqual([{ field: 'loanAmount', message: 'Between $300 – $999,999,999.' }]);
  });

  it('repays every loan with its interest, and at once', () => {
    const inputs = new Inputs();
    const terms = JSON.parse(control['loanTermArray.Setting']) as number[];
    for (let i = 0; i < 3000; i++) {
      // The bounds match the shipped limits, with rates from 1 / 1000 = 0.001 to 25000 / 1000 =
      // 25. A refused request would have no `result` to read below.
      const given = {
        calcType: inputs.oneOf(['payment', 'amount']),
        loanAmount: inputs.ofAnySize(300, 999999999),
        loanPayment: inputs.ofAnySize(10, 999999),
        paymentFrequency: inputs.oneOf([12, 24, 26, 52]),
        interestRate: inputs.ofAnySize(1, 25000) / 1000,
        loanTerm: inputs.oneOf(terms),
      };
      expect(
        isQuick(() => calculated(given)),
        JSON.stringify(given),
      ).toBe(true);
      const { loanResult, totalAmount, totalInterest } = calculated(given).result!;
      // What was borrowed is the given amount, or the answer itself when the amount was sought.
      const borrowed = given.calcType === 'payment' ? given.loanAmount : loanResult;
      // Two cents leave room for rounding; the request is printed on failure so that the case can
      // be repeated.
      expect(Math.abs(totalAmount - borrowed - totalInterest), JSON.stringify(given)).toBeLessThan(0.02);
    }
  });
});
