/*
 * Checks the education savings calculator against the settings and texts in the JSON data. One
 * complete set of entries serves as the base, and a case overrides just the entries it is about.
 * Helpers wrap the entries into a new request, run the calculation and hand back its result,
 * because the calculation writes into the request it is given. Tables cover worked projections and
 * refused input, and a closing loop feeds the suggested contribution back in to see whether it
 * pays for the studies.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import control from '../data/resp-control.json';
import texts from '../data/resp-text.json';
import { CalculatorRESPService } from './CalculatorRESPService';
import { InputValue } from './calculatorRequest';
import { RespPlan, RespRequest, RespResult } from './educationSavings';
import { Inputs, isQuick } from './testing/inputs';

const educationFields = [
  'childCurrentAge',
  'ageStartSchool',
  'yearsAtSchool',
  'respAnnualTuition',
  'roomAndBoard',
  'inflation',
] as const;
const savingsFields = [
  'netFamilyIncome',
  'currentEduSavings',
  'annualRateOfReturn',
  'contributionAmount',
  'contributionFrequency',
] as const;
const fields = [...educationFields, ...savingsFields];
type Entries = Record<(typeof fields)[number], InputValue>;

/**
 * The income is matched as a choice, not placed on a scale: the case with an income of 1 gets no
 * grant at all.
 */
const [lowestIncome, middleIncome, highestIncome] = [43561, 87123, 999999999];
/**
 * The base case pays 100 twelve times a year from age 0 to 18: 1,200 a year and 21,600 in all. Its
 * grants of 6,120 come to 340 a year.
 */
const student: Entries = {
  ...{
    childCurrentAge: 0,
    ageStartSchool: 18,
    yearsAtSchool: 4,
    respAnnualTuition: 8000,
    roomAndBoard: 10000,
    inflation: 2,
  },
  ...{
    netFamilyIncome: lowestIncome,
    currentEduSavings: 0,
    annualRateOfReturn: 4,
    contributionAmount: 100,
    contributionFrequency: 12,
  },
};

describe('CalculatorRESPService', () => {
  let engine: CalculatorRESPService;
  // Limits and messages are set anew for each test, since one test below replaces the limits.
  beforeEach(() => {
    engine = TestBed.inject(CalculatorRESPService);
    engine.setTextProperties(new Properties(texts));
    engine.setControlProperties(new Properties(control));
  });

  // Builds new field records on each call, so what a calculation writes never reaches `student` or
  // a later case.
  const request = (entries: Partial<Entries>, calcStep: RespRequest['calcStep'] = 'savingsInfo'): RespRequest => {
    const all = { ...student, ...entries };
    return {
      calcStep,
      errAry: [],
      ...Object.fromEntries(fields.map((field) => [field, { value: all[field], hasError: false }])),
    };
  };
  const result = (entries: Partial<Entries>) => {
    const params = request(entries);
    engine.setupResp(params);
    // A case with an entry out of range stops here with its messages, instead of failing later on
    // a missing result.
    expect(params.errAry).toEqual([]);
    return params.result!;
  };

  // One payment a year and one year of studies for 1,000 without inflation keep the sums small
  // enough to check by hand.
  const yearly = { contributionFrequency: 1, yearsAtSchool: 1, inflation: 0, respAnnualTuition: 1000, roomAndBoard: 0 };

  // In "earns on what is left", 1,000 grows by 5% to 1,050, the studies take 1,000, and the
  // remaining 50 earns 2.50. That leaves 52.50, with 50 + 2.50 = 52.50 of interest. In "grants
  // nothing after 17", payments are made at 17 and 18, but only the first earns its 300.
  it.each<[string, Partial<Entries>, Partial<RespResult>]>([
    [
      'falls short and finds a contribution',
      {},
      { totalSelfContribution: 21600, totalGovContribution: 6120, leftOver: -64271.78, suggestContributionAmount: 276 },
    ],
    [
      'ends the grants at their limit',
      { contributionAmount: 2500, contributionFrequency: 1 },
      { totalGovContribution: 7200 },
    ],
    [
      'grants nothing after 17',
      { childCurrentAge: 17, ageStartSchool: 19, contributionAmount: 1000, contributionFrequency: 1 },
      { totalGovContribution: 300 },
    ],
    [
      'grants less to a middle income',
      { childCurrentAge: 17, contributionAmount: 1000, contributionFrequency: 1, netFamilyIncome: middleIncome },
      { totalGovContribution: 250 },
    ],
    [
      'grants least to a high income',
      { childCurrentAge: 17, contributionAmount: 5000, contributionFrequency: 1, netFamilyIncome: highestIncome },
      { totalGovContribution: 500 },
    ],
    ['grants nothing to an unknown income', { netFamilyIncome: 1 }, { totalGovContribution: 0 }],
    [
      'earns on what is left',
      { ...yearly, childCurrentAge: 20, ageStartSchool: 21, contributionAmount: 1000, annualRateOfReturn: 5 },
      { leftOver: 52.5, totalInterest: 52.5, totalRespBalance: 1052.5, suggestContributionAmount: undefined },
    ],
    [
      'needs nothing for studies that cost nothing',
      { ...yearly, respAnnualTuition: 0, contributionAmount: 0 },
      { leftOver: 0, suggestContributionAmount: 0 },
    ],
    [
      'ends a search whose bounds cannot meet',
      { ...yearly, childCurrentAge: 18, ageStartSchool: 19, contributionAmount: 0, annualRateOfReturn: 0.001 },
      { leftOver: -1000, suggestContributionAmount: 1000 },
    ],
  ])('%s', (_, entries, expected) => {
    const answer = Object.entries(result(entries)).map(([key, amount]) => [key, Number((amount as number).toFixed(2))]);
    // `toMatchObject` wants an expected key to exist even where its value is undefined, so the key
    // is put in first and overwritten where there is a suggestion.
    expect({ suggestContributionAmount: undefined, ...Object.fromEntries(answer) }).toMatchObject(expected);
  });

  it('turns the request into a plan by the year, whose grants start anew with each projection', () => {
    const plan = request({}) as RespPlan;
    engine.setupResp(plan);
    // The entry of 100 a month has become 100 × 12 = 1,200 a year, and later projections of the
    // same plan take yearly amounts.
    expect(plan.contributionAmount.value).toBe(1200);
    plan.contributionAmount.value = 2500;
    // Calls the projection directly: `setupResp` would multiply the contribution by 12 once more.
    // 18 years of 2,500 make 45,000.
    engine.calculateResp(plan);
    expect(plan.result).toMatchObject({ totalSelfContribution: 45000, totalGovContribution: 7200 });
  });

  const bothAges = ['childCurrentAge', 'ageStartSchool'] as const;
  // Each row gives the entries, the messages in the order of validation, and the marked fields in
  // the order of `fields`. Ages 25 and 10 get their own two errors but not the one about starting
  // too soon, which is reported only where both ages are within their limits.
  it.each<[Partial<Entries>, (keyof typeof texts)[], readonly (keyof Entries)[]]>([
    [{ childCurrentAge: 21, ageStartSchool: 35, respAnnualTuition: 99999, inflation: 10 }, [], []],
    [{ childCurrentAge: 16, ageStartSchool: 16 }, ['ageLessThanSchoolStart.Error'], bothAges],
    [{ childCurrentAge: 25, ageStartSchool: 10 }, ['childCurrentAge.Error', 'ageStartSchool.Error'], bothAges],
    [
      { yearsAtSchool: '', respAnnualTuition: 100000, roomAndBoard: -1, inflation: 10.001 },
      ['yearsAtSchool.Error', 'respAnnualTuition.Error', 'roomAndBoard.Error', 'inflation.Error'],
      ['yearsAtSchool', 'respAnnualTuition', 'roomAndBoard', 'inflation'],
    ],
    [{ annualRateOfReturn: 0.001, currentEduSavings: 99999, contributionAmount: 0 }, [], []],
    [
      { annualRateOfReturn: 0, netFamilyIncome: undefined },
      ['netFamilyIncome.Error', 'annualRateOfReturn.Error'],
      ['netFamilyIncome', 'annualRateOfReturn'],
    ],
    [
      { annualRateOfReturn: 50.001, currentEduSavings: NaN, contributionAmount: 100000, contributionFrequency: '' },
      [
        'currentEduSavings.Error',
        'annualRateOfReturn.Error',
        'contributionAmount.Error',
        'contributionFrequency.Error',
      ],
      savingsFields.slice(1),
    ],
  ])('of %j refuses %j', (entries, keys, marked) => {
    const params = request(entries);
    // Both steps are validated directly, because `validateResp` checks a single step and empties
    // the errors first.
    engine.validateEducationInfo(params);
    engine.validateSavingInfo(params);
    expect(params.errAry).toEqual(keys.map((key) => ({ message: texts[key] })));
    expect(fields.filter((field) => params[field]?.hasError)).toEqual(marked);
  });

  it('computes nothing from an input that its form has marked, nor in the first step', () => {
    const marked = request({});
    marked.contributionAmount!.hasError = true;
    const early = request({}, 'educationInfo');
    for (const params of [marked, early]) engine.setupResp(params);
    expect([marked.errAry, marked.result, early.errAry, early.result]).toEqual([
      [{ message: texts['contributionAmount.Error'] }],
      undefined,
      [],
      undefined,
    ]);
  });

  it('finds at once a contribution that pays for the studies, and not more than it takes', () => {
    // What is suggested may be more than a member may enter.
    engine.setControlProperties(new Properties({ ...control, 'contributionAmountMax.Number': undefined }));
    const inputs = new Inputs();
    for (let i = 0; i < 1000; i++) {
      // The school age is drawn at least one year above the current age, so there is a year to
      // contribute in and the entries pass validation.
      const childCurrentAge = inputs.between(0, 21);
      const entries = {
        childCurrentAge,
        ageStartSchool: inputs.between(Math.max(15, childCurrentAge + 1), 35),
        yearsAtSchool: inputs.between(1, 10),
        respAnnualTuition: inputs.ofAnySize(1, 99999),
        roomAndBoard: inputs.between(0, 99999),
        inflation: inputs.between(0, 10, 3),
        netFamilyIncome: inputs.oneOf([lowestIncome, middleIncome, highestIncome]),
        currentEduSavings: inputs.oneOf([0, inputs.between(0, 99999)]),
        annualRateOfReturn: inputs.ofAnySize(1, 50000) / 1000,
        contributionAmount: inputs.oneOf([0, inputs.ofAnySize(1, 1000)]),
        contributionFrequency: inputs.oneOf([12, 24, 52, 26, 1]),
      };
      const given = JSON.stringify(entries);
      expect(
        isQuick(() => result(entries)),
        given,
      ).toBe(true);

      const suggested = result(entries).suggestContributionAmount;
      // Nothing is suggested where the entered contribution already leaves something over.
      if (suggested === undefined) continue;
      // The suggestion is a payment, not a yearly sum, so it can go back in as an entry. A
      // shortage of less than a cent is put down to rounding.
      expect(result({ ...entries, contributionAmount: suggested }).leftOver, given).toBeGreaterThan(-0.01);
      // With one dollar less per payment, at most 10 may be left over, so a suggestion far above
      // the need fails.
      if (suggested > 1)
        expect(result({ ...entries, contributionAmount: suggested - 1 }).leftOver, given).toBeLessThanOrEqual(10);
    }
  });
});
