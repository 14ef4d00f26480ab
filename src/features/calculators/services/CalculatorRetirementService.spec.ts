/*
 * Checks the retirement planner in two parts: the validation of single fields, and the plan that
 * is worked out from the numbers. Validation gets the form, the limits and the texts with each
 * call, and its errors and warnings may name other fields than the one asked about. The plan is a
 * list of twelve numbers in fixed order, which the tests vary by position. Worked figures come
 * first, then many drawn plans that must come out even with the contribution the service names.
 */
import { Properties } from '@common/properties';
import control from '../data/retirement-control.json';
import texts from '../data/retirement-text.json';
import { CalculatorRetirementService, RetirementForm } from './CalculatorRetirementService';
import { RetirementPlan } from './retirementPlan';
import { Inputs, isQuick } from './testing/inputs';

const service = new CalculatorRetirementService();

describe('the fields of the retirement planner', () => {
  // Validates the named fields one after the other and joins their answers, so the expected
  // messages must stand in that same order.
  const validate = (data: RetirementForm, ...fields: string[]) => {
    const answers = fields.map((field) =>
      service.newValidateField(field, data, new Properties(control), new Properties(texts)),
    );
    return { errors: answers.flatMap(({ errors }) => errors), warnings: answers.flatMap(({ warnings }) => warnings) };
  };
  // An empty key stands for a field that is marked without a message of its own, as the second of
  // two fields in one conflict.
  const messages = (expected: Record<string, string>) =>
    Object.entries(expected).map(([field, key]) =>
      key ? { field, message: texts[key as keyof typeof texts] } : { field },
    );

  // Ages count in whole years: 40.9 and 40.1 are both 40, so retirement is refused as not later
  // than today. 35 years from 65 end at 100 and pass, while 36 years do not.
  it.each<[RetirementForm, Record<string, string>]>([
    [{ currentAge: 18, retirementAge: 65, retirementYears: 35 }, {}],
    [{ currentAge: 71 }, {}],
    [{ currentAge: 17 }, { currentAge: 'currentAge.Error' }],
    [{ currentAge: 72 }, { currentAge: 'currentAge.Error' }],
    [{ retirementAge: '' }, { retirementAge: 'retirementAge.Error' }],
    [
      { retirementAge: 40, currentAge: 40 },
      { retirementAge: 'currentAgeLessThanRetirement.Error', currentAge: '' },
    ],
    [
      { retirementAge: 40.9, currentAge: 40.1 },
      { retirementAge: 'currentAgeLessThanRetirement.Error', currentAge: '' },
    ],
    [{ retirementYears: 0 }, { retirementYears: 'retirementYears.Error' }],
    [{ retirementYears: 36, retirementAge: 65 }, { retirementYears: 'retirementAgeOverLimit.Error' }],
    [{ requiredIncome: 2000000, currentRetirementSavings: 0, annualContribution: 0 }, {}],
    [
      { requiredIncome: -1, currentRetirementSavings: undefined, annualContribution: NaN },
      {
        requiredIncome: 'requiredIncome.Error',
        currentRetirementSavings: 'currentRetirementSavings.Error',
        annualContribution: 'annualContribution.Error',
      },
    ],
    [{ rateBeforeRetirement: 0.001, rateAfterRetirement: 20, rateOfInflation: 0 }, {}],
    [
      { rateBeforeRetirement: 0, rateAfterRetirement: 20.001, rateOfInflation: 10.001 },
      {
        rateBeforeRetirement: 'rateBeforeRetirement.Error',
        rateAfterRetirement: 'rateAfterRetirement.Error',
        rateOfInflation: 'rateOfInflation.Error',
      },
    ],
    [
      { annualGovernmentPension: -1, annualCompanyPension: null, annualOtherIncome: '' },
      {
        annualGovernmentPension: 'annualGovernmentPension.Error',
        annualCompanyPension: 'annualCompanyPension.Error',
        annualOtherIncome: 'annualOtherIncome.Error',
      },
    ],
    [{ unknown: 1 } as RetirementForm, {}],
  ])('of %j refuse %j', (data, expected) => {
    // Fields that are expected without a message are not validated themselves; their mark has to
    // come from the validation of the other field.
    const fields = Object.keys(data).filter((field) => expected[field] !== '');
    expect(validate(data, ...fields)).toEqual({ errors: messages(expected), warnings: [] });
  });

  it('have limits of whole years, whatever the host sends', () => {
    // A minimum of 18.5 still lets 18 pass, because the fraction of the limit is dropped.
    const settings = new Properties({ ...control, 'currentAgeMin.Number': '18.5' });
    expect(service.newValidateField('currentAge', { currentAge: 18 }, settings, new Properties(texts)).errors).toEqual(
      [],
    );
  });

  // 60 years lie between age 20 and the end of retirement at 80, so 1,000 grows at 2% to about
  // 3,281.03. The pensions bring 2,000, so another 1,281 stays just below and 1,282 goes over.
  it('warn of an income above what is required at the end of retirement', () => {
    const pensions = { annualGovernmentPension: 1000, annualCompanyPension: 1000 };
    const data = {
      currentAge: 20,
      retirementAge: 60,
      retirementYears: 20,
      requiredIncome: 1000,
      rateOfInflation: 2,
      ...pensions,
    };
    const warnings = messages({
      requiredIncome: 'contributionAmountOverLimit.Warning',
      annualCompanyPension: '',
      annualGovernmentPension: '',
    });
    expect(validate({ ...data, annualOtherIncome: 1281 }, 'annualOtherIncome').warnings).toEqual([]);
    expect(validate({ ...data, annualOtherIncome: 1282 }, 'annualOtherIncome').warnings).toEqual(warnings);
    // Without a rate of inflation the future need cannot be worked out, so there is no warning,
    // even though 3,282 is well above 1,000.
    expect(
      validate({ ...data, annualOtherIncome: 1282, rateOfInflation: undefined }, 'annualOtherIncome').warnings,
    ).toEqual([]);
  });
});

describe('the retirement plan', () => {
  // The rates are fractions here, 0.07 for 7%, while the form takes percentages. Position 5 is the
  // yearly contribution and position 11 is inflation; the tests below replace them by these
  // numbers.
  const plan: RetirementPlan = [25, 60, 20, 50000, 25000, 1250, 15000, 10000, 5000, 0.07, 0.04, 0.01];

  it('tells what is saved and what is missing', () => {
    // The exact contribution is compared apart from the rest because it is not rounded;
    // `minContributionRounded` is the next whole dollar, 1,765. The plan pays in only 1,250 and so
    // does not succeed.
    const { minContribution, ...rest } = service.calculate(...plan);
    expect(minContribution).toBeCloseTo(1764.1651835597, 8);
    expect(rest).toEqual({
      ...{ saved: 439710.64, netTotal: 71076.59, isSuccessful: false, minContributionRounded: 1765, retirementAge: 60 },
      ...{
        actualIncomeInRetirement: 68603.72,
        incomeNeededInRetirement: 34581.1,
        netIncome: 2226.42,
        surplus: -66298.46,
      },
    });
  });

  // 1,764.17 would do, and the field takes whole dollars: 1,764 was the nearest that could be entered.
  it.each([
    [1764, false],
    [1765, true],
  ])('of %d a year succeeds: %s', (contribution, isSuccessful) => {
    // `with` returns a copy, so the shared plan stays as it is for the other tests.
    expect(service.calculate(...(plan.with(5, contribution) as RetirementPlan)).isSuccessful).toBe(isSuccessful);
  });

  it('keeps the required income where there is no inflation', () => {
    // 50,000 required less 15,000, 10,000 and 5,000 of other income leaves 20,000.
    expect(service.calculate(...(plan.with(11, 0) as RetirementPlan)).incomeNeededInRetirement).toBe(20000);
  });

  it('lists the balance at every age', () => {
    // Interest is earned on the balance at the start of the year: 10% of 1,000 at 58, without that
    // year's contribution. From 60 the rate is 5%, and the first withdrawal is 1,000 raised by 2%
    // for two years, 1,040.40. The balance may fall below zero, as at 61: 450.60 + 22.53 -
    // 1,061.21 = -588.08.
    const rows = service.generateDataTable(58, 60, 2, 1000, 1000, 100, 0, 0, 0, 0.1, 0.05, 0.02);
    expect(rows).toEqual([
      {
        age: 58,
        contribution: 100,
        interest: 100,
        withdrawal: 0,
        balance: 1200,
        contributionText: '$100.00',
        interestText: '$100.00',
        withdrawalText: '',
        balanceText: '$1,200.00',
      },
      {
        age: 59,
        contribution: 100,
        interest: 120,
        withdrawal: 0,
        balance: 1420,
        contributionText: '$100.00',
        interestText: '$120.00',
        withdrawalText: '',
        balanceText: '$1,420.00',
      },
      {
        age: 60,
        contribution: 0,
        interest: 71,
        withdrawal: 1040.4,
        balance: 450.6,
        contributionText: '$0.00',
        interestText: '$71.00',
        withdrawalText: '$1,040.40',
        balanceText: '$450.60',
      },
      {
        age: 61,
        contribution: 0,
        interest: 22.53,
        withdrawal: 1061.21,
        balance: -588.08,
        contributionText: '$0.00',
        interestText: '$22.53',
        withdrawalText: '$1,061.21',
        balanceText: '-$588.08',
      },
    ]);
  });

  it('succeeds at once with the contribution that it names', () => {
    const inputs = new Inputs();
    for (let i = 0; i < 3000; i++) {
      const currentAge = inputs.between(18, 71);
      // Retirement starts at 99 at the latest, which leaves at least one year up to the limit of
      // 100.
      const retirementAge = inputs.between(currentAge + 1, 99);
      // A function, so that the rates before and after retirement are drawn separately.
      const rate = () => inputs.ofAnySize(1, 20000) / 100000;
      const amounts = [500000, 999999999, 999999, 30000, 30000, 30000].map((most) => inputs.between(0, most));
      const given = [
        currentAge,
        retirementAge,
        inputs.between(1, 100 - retirementAge),
        ...amounts,
        rate(),
        rate(),
        inputs.between(0, 0.1, 5),
      ] as RetirementPlan;
      const about = JSON.stringify(given);
      expect(
        isQuick(() => service.generateDataTable(...given)),
        about,
      ).toBe(true);

      const { saved, minContribution } = service.calculate(...given);
      // Puts the exact contribution back in, not the rounded one, which would leave a surplus.
      const { netTotal } = service.calculate(...(given.with(5, minContribution) as RetirementPlan));
      // A surplus counts against the plan as much as a shortage. The tolerance grows with the
      // savings because floating-point errors do: with 1,000,000,000 saved, 1.01 is allowed.
      expect(Math.abs(netTotal), about).toBeLessThanOrEqual(0.01 + saved * 1e-9);
    }
  });
});
