/*
 * Runs the mortgage engine as a form would: it fills a request, validates it, calculates, and
 * reads the errors, result and notices that the engine writes back onto that same request. The
 * control and text data of the application supply the limits and messages, and single settings are
 * laid over them where a case needs it. Tables with known figures cover affordability, payment and
 * amortization. A last test feeds generated inputs to all three and checks bounds that must hold
 * whatever the figures are.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import cmhcRates from '../data/cmhc-rates-control.json';
import control from '../data/mortgage-control.json';
import texts from '../data/mortgage-text.json';
import { CalculatorMortgageService } from './CalculatorMortgageService';
import {
  AffordabilityRequest,
  AmortizationRequest,
  InsuranceTier,
  MortgageTerm,
  PaymentRequest,
  RepaymentRequest,
} from './mortgageRequest';
import { Inputs, isQuick } from './testing/inputs';

const OVER_500K_SETTING = 'DefaultMortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Enabled';
/**
 * Laid over the control data by open, this switches on the larger down payment for the part of a
 * price over $500,000.
 */
const OVER_500K = { [OVER_500K_SETTING]: 1 };

const years = (value: number) => ({ label: '', value });
const frequency = years;
/**
 * Months, where an amortization is given in years. The engine multiplies the years by 12 before it
 * compares the two.
 */
const term = (months: number, type: 'fixed' | 'variable' = 'fixed'): MortgageTerm => ({
  label: '',
  term: months,
  type,
  value: `${months},${type}`,
});
const product = (months: number) => ({ value: 4.79, rate: 4.79, rateType: 'fixed', term: months }) as const;
/**
 * The value picks the kind of prepayment: 0 and 1 need an amount, 2 a percentage, and 4, a single
 * lump sum, both an amount and the number of the payment it goes with.
 */
const prepayment = (value: number, more: Partial<RepaymentRequest>) => ({
  hasPrepayment: true,
  prepayment: { label: '', value },
  ...more,
});

/**
 * With customRate true the engine reads the rate and term given here. Rows that set it to false
 * leave both in the request, where the product then takes their place.
 */
const ownRate = { customRate: true, interestRate: 4.79, mortgageTerm: term(60) };
/**
 * Monthly income is 5,000 and housing costs are 1,500 / 12 + 120 + 225 / 2 = 357.50. That leaves
 * 0.32 * 5,000 - 357.50 = 1,242.50 beside the house and 0.4 * 5,000 - 457.50 = 1,542.50 beside all
 * debts, so the first figure is the limit in the rows below that keep these incomes and costs.
 */
const household: AffordabilityRequest = {
  ...ownRate,
  annualIncome: 60000,
  downPayment: 25000,
  amortizationPeriod: years(25),
  debtPayments: 100,
  propertyTax: 1500,
  condominiumFee: 225,
  heatingCost: 120,
  insuranceRates: JSON.parse(cmhcRates.cmhcRates) as InsuranceTier[],
};
const mortgage: PaymentRequest = {
  ...ownRate,
  mortgageAmount: 250000,
  amortizationPeriod: years(25),
  paymentFrequency: frequency(0),
  hasPrepayment: false,
};
/**
 * There is no amortization period here, as that is what the calculation has to find.
 */
const repayment: AmortizationRequest = {
  ...ownRate,
  mortgageAmount: 250000,
  mortgagePayment: 1500,
  paymentFrequency: frequency(0),
  hasPrepayment: false,
};

/**
 * Rounds the numbers to cents so that they can be compared exactly, and leaves texts as they are.
 * Keys with an undefined value are kept, so a strict comparison still sees them.
 */
const cents = (record: object | undefined) =>
  record &&
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [
      key,
      typeof value === 'number' ? Number(value.toFixed(2)) : (value as unknown),
    ]),
  );

describe('CalculatorMortgageService', () => {
  let engine: CalculatorMortgageService;
  // Within one test, inject returns the same engine each time, so a second call only replaces its
  // settings. The settings in more come last and win over the control data.
  const open = (more = {}) => {
    engine = TestBed.inject(CalculatorMortgageService);
    engine.setTextProperties(new Properties(texts));
    engine.setControlProperties(new Properties({ ...control, ...more }));
  };
  // Gives each test the plain control data first. Cases that need another setting call open again
  // before they use the engine.
  beforeEach(() => open());

  describe('affordability', () => {
    const reduced = 'MortgageAffordabilityAmortizationWarning.Label';
    const insured = 'MortgageAffordabilityInsuranceNotice.Label';
    const fivePercent = 'MortgageAffordabilityMaxMortgageRecalculated.Label';
    const someOver500k = 'MortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Label';
    // The down payment is the limit here, not the income: 19 * 10,000 = 190,000 may be lent, a
    // premium of 4 % adds 7,600, and the house costs 200,000.
    const small = {
      annualIncome: 120000,
      downPayment: 10000,
      debtPayments: 0,
      propertyTax: 3000,
      condominiumFee: 0,
      heatingCost: 100,
    };
    // Without the rule for the part over $500,000, 19 * 50,000 = 950,000 may be lent. With it,
    // 475,000 + 9 * 25,000 = 700,000 may be, to which a premium of 4 % adds 28,000, which makes
    // 728,000.
    const large = {
      annualIncome: 250000,
      downPayment: 50000,
      debtPayments: 0,
      propertyTax: 6000,
      condominiumFee: 0,
      heatingCost: 150,
    };

    // The five figures are, in order, the monthly payment, the mortgage with its premium, the
    // premium, the mortgage without it, and the house price. In the first row 218,094.04 / 1.031 =
    // 211,536.41 is lent, and the down payment of 25,000 brings the price to 236,536.41. Where
    // costs exceed the income, the price falls to the down payment alone.
    it.each<[string, object, Partial<AffordabilityRequest>, number[], (keyof typeof texts)[]]>([
      ['an insured mortgage', {}, {}, [1242.5, 218094.04, 6557.63, 211536.41, 236536.41], [insured]],
      [
        'an insured one for which 30 years were chosen and 25 are allowed',
        {},
        { amortizationPeriod: years(30) },
        [1242.5, 218094.04, 6557.63, 211536.41, 236536.41],
        [reduced, insured],
      ],
      ['a small down payment', {}, small, [1125.74, 197600, 7600, 190000, 200000], [reduced, insured, fivePercent]],
      ['a down payment of over 20 %', {}, { downPayment: 100000 }, [1242.5, 218094.04, 0, 218094.04, 318094.04], []],
      [
        'a price over $500,000',
        OVER_500K,
        large,
        [4147.48, 728000, 28000, 700000, 750000],
        [reduced, insured, someOver500k],
      ],
      [
        'the same without the rule for it',
        {},
        large,
        [5628.72, 988000, 38000, 950000, 1000000],
        [reduced, insured, fivePercent],
      ],
      [
        'a small down payment over 20 years',
        {},
        { ...small, amortizationPeriod: years(20) },
        [1276.17, 197600, 7600, 190000, 200000],
        [insured, fivePercent],
      ],
      ['costs above the income', {}, { heatingCost: 5000 }, [0, 0, 0, 0, 25000], []],
      [
        // 1,000 a month repay 175,528.40 in the 25 years allowed, of which 1/1.04 is lent. There was no figure.
        'an income that carries less than the down payment allows, over 35 years',
        OVER_500K,
        { ...small, annualIncome: 50625, amortizationPeriod: years(35) },
        [1000, 175528.4, 6751.09, 168777.31, 178777.31],
        [reduced, insured],
      ],
      [
        // 1,156 a month repay 202,910.83. Insured, 197,384.08 of it would be lent, for a house of 247,384.08;
        // without insurance 4 times the down payment is lent, for one of 250,000.
        'a down payment of 20 %, for which an insurance buys less',
        {},
        { annualIncome: 43350, downPayment: 50000, debtPayments: 0, propertyTax: 0, condominiumFee: 0, heatingCost: 0 },
        [1139.42, 200000, 0, 200000, 250000],
        [],
      ],
    ])(
      'of %s',
      (
        _,
        settings,
        given,
        [monthlyPayment, maxMortgageAmount, insurancePremium, netMortgageAmount, maxHousePrice],
        notices,
      ) => {
        // Replaces the settings made before the test, and must come before the calculation, which
        // reads the rule for prices over $500,000 from them.
        open(settings);
        // The engine writes errors, result and notices onto the request it is given. A copy keeps
        // them out of the shared household and so out of the next row.
        const request = { ...household, ...given };
        engine.validateAffordability(request);
        expect(request.errAry).toEqual([]);
        engine.calculateAffordability(request);
        expect(cents(request.result)).toEqual({
          actualMonthlyMortgageAmountOutput: monthlyPayment,
          maxMortgageAmount,
          insurancePremium,
          netMortgageAmount,
          maxHousePrice,
        });
        // The order counts as well: the notice of a reduced amortization comes before that of the
        // insurance, and the one about the down payment comes last.
        expect(request.warAry).toEqual(notices.map((key) => ({ message: texts[key] })));
      },
    );

    // Only 1 and true, as text or as the number 1, switch the rule on. Any other value, or none,
    // leaves it off, so the price ends at 950,000 + 50,000 rather than 700,000 + 50,000.
    it.each<[unknown, number]>([
      [1, 750000],
      ['1', 750000],
      ['true', 750000],
      [0, 1000000],
      ['false', 1000000],
      ['disabled', 1000000],
      [undefined, 1000000],
    ])('of a price over half a million, where the setting for it is %j, ends at %d', (setting, price) => {
      open({ [OVER_500K_SETTING]: setting });
      const request = { ...household, ...large };
      engine.calculateAffordability(request);
      expect(request.result?.maxHousePrice).toBeCloseTo(price, 5);
    });

    // Income and down payment must lie above their minimum, so 0 is refused and 1 is not. Costs
    // and the interest rate may equal their limits: 999,999,999 passes and 1e9 does not, 0.001 and
    // 20 pass while 0.0009 and 20.001 do not. A missing amortization gives one error only, because
    // the comparison with the term is false when the years are no number.
    it.each<[Partial<AffordabilityRequest>, string[]]>([
      [{ annualIncome: 0, downPayment: 0 }, ['annualIncome', 'downPayment']],
      [{ annualIncome: 1, downPayment: 1 }, []],
      [{ annualIncome: NaN, downPayment: undefined, debtPayments: '' }, ['annualIncome', 'downPayment']],
      [{ debtPayments: 999999999, propertyTax: 999999999, condominiumFee: 0, heatingCost: 0 }, []],
      [
        { debtPayments: 1e9, propertyTax: 1e9, condominiumFee: -1, heatingCost: null },
        ['debtPayments', 'propertyTax', 'condominiumFee', 'heatingCost'],
      ],
      [{ interestRate: 0.001 }, []],
      [{ interestRate: 20 }, []],
      [{ interestRate: 0.0009 }, ['interestRate']],
      [{ interestRate: 20.001, mortgageTerm: undefined }, ['interestRate', 'mortgageTerm']],
      [{ customRate: false }, ['product']],
      [{ customRate: false, product: { ...product(60), value: undefined } }, ['product']],
      [{ amortizationPeriod: undefined }, ['amortizationPeriod']],
    ])('of %j refuses %j', (given, fields) => {
      const request = { ...household, ...given };
      engine.validateAffordability(request);
      // Fields are listed in the order in which the engine checks them, since the comparison
      // covers the order of the errors too.
      expect(request.errAry).toEqual(
        fields.map((field) => ({ field, message: texts[`${field}.Error` as keyof typeof texts] })),
      );
    });

    // A term may end together with the amortization: 120 months fit 10 years but not 5. In the
    // rows with a product the household's own term of 60 months is still in the request, yet it is
    // not compared, or half a year would be refused. A product without a term has nothing to
    // compare and passes.
    it.each([
      [{ mortgageTerm: term(120), amortizationPeriod: years(5) }, 1],
      [{ mortgageTerm: term(120), amortizationPeriod: years(10) }, 0],
      [{ customRate: false, product: product(60), amortizationPeriod: years(4) }, 1],
      [{ customRate: false, product: product(60), amortizationPeriod: years(5) }, 0],
      [{ customRate: false, product: product(6), amortizationPeriod: years(0.5) }, 0],
      [{ customRate: false, product: { ...product(6), term: undefined }, amortizationPeriod: years(0.5) }, 0],
    ])('asks that the term ends within the amortization: %j', (given, errors) => {
      const request = { ...household, ...given };
      engine.validateAffordability(request);
      expect(request.errAry).toEqual(
        Array(errors).fill({ field: 'amortizationPeriod', message: texts['TermLargerThanAmortization.Error'] }),
      );
    });
  });

  describe('payment', () => {
    // Only the fields named in a row are compared. At 5 %, 60 payments of 581.60 make 34,896.00,
    // of which 100,000 - 88,507.86 = 11,492.14 repay the loan and 23,403.86 are interest. An
    // accelerated payment is half the monthly one, 1,424.27 / 2 = 712.14, and lowers the total
    // interest from 177,281.54 to 149,312. The same 4.79 % costs more a month as a variable rate
    // than as a fixed one.
    it.each<[string, Partial<PaymentRequest>, object]>([
      [
        '100,000 at 5 %',
        { mortgageAmount: 100000, interestRate: 5 },
        {
          mortgagePaymentResult: 581.6,
          interestCostonTerm: 23403.86,
          balanceOwingatTerm: 88507.86,
          totalInterest: 74482.96,
          prepaymentSavings: 0,
          savingForTerm: 0,
          paidOffEarlier: '0 years, 0 months',
        },
      ],
      [
        'a product',
        { customRate: false, product: product(60) },
        {
          mortgagePaymentResult: 1424.27,
          interestCostonTerm: 55987.9,
          balanceOwingatTerm: 220531.7,
          totalInterest: 177281.54,
        },
      ],
      [
        'a variable rate',
        { mortgageTerm: term(60, 'variable') },
        { mortgagePaymentResult: 1431.05, totalInterest: 179315.66 },
      ],
      [
        'accelerated payments',
        { paymentFrequency: frequency(4) },
        { mortgagePaymentResult: 712.14, totalInterest: 149312 },
      ],
      [
        'a lump sum',
        prepayment(4, { prepaymentAmount: 10000, prepaymentPeriod: 1 }),
        { prepaymentSavings: 21201.81, savingForTerm: 2620.5, paidOffEarlier: '1 year, 9 months' },
      ],
      ['a lump sum every year', prepayment(1, { prepaymentAmount: 5000 }), { paidOffEarlier: '8 years, 6 months' }],
    ])('for %s', (_, given, expected) => {
      const request = { ...mortgage, ...given };
      engine.validatePayment(request);
      expect(request.errAry).toEqual([]);
      engine.calculatePayment(request);
      expect(cents(request.result)).toMatchObject(expected);
    });

    it('has no figures for the term of a product without one', () => {
      const request: PaymentRequest = { ...mortgage, customRate: false, product: { ...product(0), term: undefined } };
      engine.calculatePayment(request);
      // A strict comparison also fails on keys that hold undefined, so the two figures for the
      // term must be absent from the result, not merely empty.
      expect(cents(request.result)).toStrictEqual({
        mortgagePaymentResult: 1424.27,
        totalInterest: 177281.54,
        prepaymentSavings: 0,
        paidOffEarlier: '0 years, 0 months',
      });
    });

    const tooLate = 'prepaymentPeriodLargerThanAmortization.Error';
    // Each field is paired with the key of its message, because a lump sum can be refused for two
    // reasons: payment number 0 is too early and number 301 comes after the 25 * 12 = 300 payments
    // of the mortgage. With more payments a year the last number rises, so 1,300 = 25 * 52 passes
    // at frequency 3. Where hasPrepayment is false, an incomplete prepayment is not checked.
    it.each<[Partial<PaymentRequest>, Record<string, keyof typeof texts>]>([
      [{ mortgageAmount: 100 }, {}],
      [{ mortgageAmount: 99 }, { mortgageAmount: 'mortgageAmount.Error' }],
      [
        { mortgageAmount: undefined, paymentFrequency: undefined },
        { mortgageAmount: 'mortgageAmount.Error', paymentFrequency: 'paymentFrequency.Error' },
      ],
      [prepayment(0, { prepaymentAmount: 0 }), {}],
      [prepayment(0, { prepaymentAmount: undefined }), { prepaymentAmount: 'prepaymentAmount.Error' }],
      [prepayment(1, { prepaymentAmount: -1 }), { prepaymentAmount: 'prepaymentAmount.Error' }],
      [prepayment(2, { prepaymentPercentage: -0.1 }), { prepaymentPercentage: 'prepaymentPercentage.Error' }],
      [prepayment(4, { prepaymentAmount: 100, prepaymentPeriod: 0 }), { prepaymentPeriod: 'prepaymentPeriod.Error' }],
      [prepayment(4, { prepaymentAmount: 100, prepaymentPeriod: 300 }), {}],
      [prepayment(4, { prepaymentAmount: 100, prepaymentPeriod: 301 }), { prepaymentPeriod: tooLate }],
      [prepayment(4, { prepaymentAmount: 100, prepaymentPeriod: 1300, paymentFrequency: frequency(3) }), {}],
      [{ ...prepayment(4, {}), hasPrepayment: false }, {}],
    ])('of %j refuses %j', (given, refused) => {
      const request = { ...mortgage, ...given };
      engine.validatePayment(request);
      // The errors are expected in the order in which the fields stand in the row.
      expect(request.errAry).toEqual(Object.entries(refused).map(([field, key]) => ({ field, message: texts[key] })));
    });
  });

  describe('amortization', () => {
    // The period is given as text in years: 22 years and 9 months become 23, and 34 years and 5
    // months become 34, but 35 years and 11 months stay at 35, and three months count as 0.5. The
    // third row pays 5,000 extra a year, yet its duration is the one without those prepayments.
    it.each<[string, Partial<AmortizationRequest>, object]>([
      ['1,500 a month', {}, { mortgageAmortizationResult: '22 years, 9 months', amortizationPeriod: '23' }],
      [
        '1,230 a month',
        { mortgagePayment: 1230 },
        { mortgageAmortizationResult: '34 years, 5 months', amortizationPeriod: '34' },
      ],
      [
        'almost 36 years before its prepayments',
        { mortgagePayment: 1209, ...prepayment(1, { prepaymentAmount: 5000 }) },
        { mortgageAmortizationResult: '35 years, 11 months', amortizationPeriod: '35' },
      ],
      [
        'three payments',
        { mortgageAmount: 1000, mortgagePayment: 400, mortgageTerm: term(6) },
        { mortgageAmortizationResult: '0 years, 3 months', amortizationPeriod: '0.5' },
      ],
    ])('for %s', (_, given, expected) => {
      const request = { ...repayment, ...given };
      engine.validateAmortization(request);
      engine.calculateAmortization(request);
      // Checked after both calls, as the calculation may add an error of its own to those of the
      // validation.
      expect(request.errAry).toEqual([]);
      expect(request.result).toMatchObject(expected);
    });

    // The first month's interest on this loan is 412.39 at a fixed rate, compounded twice a year,
    // and 416.67 at a variable one, compounded monthly. Payments of 412 and 415 therefore fall
    // just short in the rows that use it.
    const fivePercent = { mortgageAmount: 100000, interestRate: 5 };
    // These requests pass validation, and only the calculation refuses them. Paying 1,500 a month
    // ends after 22 years and 9 months, or 273 payments, so a lump sum with payment 280 comes too
    // late. A payment of 10,000 repays the loan before the term of 60 months is over.
    it.each<[string, Partial<AmortizationRequest>, keyof typeof texts]>([
      ['35.5 years', { mortgagePayment: 1215 }, 'paymentIsSmallerThanInterest.Error'],
      ['no end', { mortgagePayment: 1000 }, 'paymentIsSmallerThanInterest.Error'],
      [
        'over 36 years before its prepayments',
        { mortgagePayment: 1207, ...prepayment(1, { prepaymentAmount: 5000 }) },
        'paymentIsSmallerThanInterest.Error',
      ],
      ['less than the first interest', { ...fivePercent, mortgagePayment: 412 }, 'paymentIsSmallerThanInterest.Error'],
      [
        'less than the interest of a variable rate',
        { ...fivePercent, mortgagePayment: 415, mortgageTerm: term(60, 'variable') },
        'paymentIsSmallerThanInterest.Error',
      ],
      ['an end before the term', { mortgagePayment: 10000 }, 'TermLargerThanAmortization.Error'],
      [
        'a lump sum after the end',
        prepayment(4, { prepaymentAmount: 1000, prepaymentPeriod: 280 }),
        'prepaymentPeriodLargerThanAmortization.Error',
      ],
    ])('is refused for %s', (_, given, key) => {
      const request = { ...repayment, ...given };
      engine.validateAmortization(request);
      // Shows that the single error expected below comes from the calculation. That error names no
      // field.
      expect(request.errAry).toEqual([]);
      engine.calculateAmortization(request);
      expect(request.errAry).toEqual([{ message: texts[key] }]);
      expect(request.result).toBeUndefined();
    });

    // A payment may not exceed the mortgage, so 250,001 is refused for 250,000. A missing amount
    // gives one error, for the amount alone, and not a second one for a payment that is too large.
    it.each<[Partial<AmortizationRequest>, Record<string, keyof typeof texts>]>([
      [{ mortgagePayment: 250001 }, { mortgagePayment: 'paymentLargeThanAmount.Error' }],
      [{ mortgageAmount: null }, { mortgageAmount: 'mortgageAmount.Error' }],
      [
        { mortgagePayment: NaN, mortgageAmount: 99 },
        { mortgageAmount: 'mortgageAmount.Error', mortgagePayment: 'mortgagePayment.Error' },
      ],
      [
        { interestRate: 20.5, paymentFrequency: undefined },
        { paymentFrequency: 'paymentFrequency.Error', interestRate: 'interestRate.Error' },
      ],
      [{ customRate: false, product: { ...product(60), value: undefined } }, { product: 'product.Error' }],
    ])('of %j refuses %j', (given, refused) => {
      const request = { ...repayment, ...given };
      engine.validateAmortization(request);
      expect(request.errAry).toEqual(Object.entries(refused).map(([field, key]) => ({ field, message: texts[key] })));
    });
  });

  // The figures of this many requests are not known beforehand, so the test checks what must hold
  // for each of them. The request is printed with a failure, so that the case can be repeated.
  it('answers at once, within what the household can pay and the payment can repay', () => {
    const inputs = new Inputs();
    for (let i = 0; i < 3000; i++) {
      open(inputs.oneOf([{}, OVER_500K]));
      const amortization = inputs.between(1, 35);
      // Stays within what validation accepts: the rate runs from 0.001 to 20, and the term is no
      // longer than the amortization, nor than 10 years.
      const rate = {
        customRate: true,
        interestRate: inputs.ofAnySize(1, 20000) / 1000,
        mortgageTerm: term(12 * inputs.between(1, Math.min(10, amortization)), inputs.oneOf(['fixed', 'variable'])),
      };

      const annualIncome = inputs.ofAnySize(1, 999999999);
      const costs = {
        debtPayments: inputs.between(0, annualIncome / 50),
        propertyTax: inputs.between(0, annualIncome / 10),
        condominiumFee: 0,
        heatingCost: inputs.between(0, 500),
      };
      const wish = {
        ...household,
        ...rate,
        ...costs,
        annualIncome,
        downPayment: inputs.ofAnySize(1, 999999999),
        amortizationPeriod: years(amortization),
      };
      expect(
        isQuick(() => engine.calculateAffordability(wish)),
        JSON.stringify(wish),
      ).toBe(true);
      const { actualMonthlyMortgageAmountOutput: monthly, maxHousePrice, insurancePremium } = wish.result!;
      // Housing costs can only lower the 32 % of income, so that share is an upper bound. The cent
      // leaves room for rounding here and in the two checks that follow.
      expect(monthly, JSON.stringify(wish)).toBeLessThanOrEqual((0.32 * annualIncome) / 12 + 0.01);
      // The down payment must be at least 5 % of the price, whether or not the rule for prices
      // over $500,000 is on.
      expect(0.05 * maxHousePrice!, JSON.stringify(wish)).toBeLessThanOrEqual(wish.downPayment + 0.01);
      // A premium is due exactly when the down payment is below 20 % of the price. With 50,000
      // down on a house of 250,000 there is none.
      expect(insurancePremium! > 0, JSON.stringify(wish)).toBe(0.2 * maxHousePrice! > wish.downPayment + 0.01);

      const mortgageAmount = inputs.ofAnySize(100, 999999999);
      // Amount, percentage and payment number are all filled in, so whichever kind is drawn finds
      // the field it needs.
      const extra = prepayment(inputs.oneOf([0, 1, 2, 4]), {
        prepaymentAmount: inputs.between(0, mortgageAmount),
        prepaymentPercentage: inputs.between(0, 100, 3),
        prepaymentPeriod: inputs.between(1, 12 * amortization),
      });
      const loan = {
        ...mortgage,
        ...rate,
        ...extra,
        mortgageAmount,
        amortizationPeriod: years(amortization),
        paymentFrequency: frequency(inputs.between(0, 5)),
      };
      expect(
        isQuick(() => engine.calculatePayment(loan)),
        JSON.stringify(loan),
      ).toBe(true);
      // A prepayment must not cost anything. Payments in whole cents can shift the sums slightly,
      // hence a bound of -1 instead of 0.
      expect(loan.result!.prepaymentSavings, JSON.stringify(loan)).toBeGreaterThan(-1);

      // The payment is drawn without regard to the interest, so many of these loans may be
      // refused. Only the speed of the answer is checked, for refusals and results alike.
      const paid = {
        ...repayment,
        ...rate,
        ...extra,
        mortgageAmount,
        mortgagePayment: inputs.ofAnySize(1, mortgageAmount),
        paymentFrequency: loan.paymentFrequency,
      };
      // The answer goes onto a copy, so the request printed with a failure holds the inputs alone.
      expect(
        isQuick(() => engine.calculateAmortization({ ...paid })),
        JSON.stringify(paid),
      ).toBe(true);
    }
  });
});
