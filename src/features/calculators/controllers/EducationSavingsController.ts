/*
 * Takes the entries for education savings through two checked steps to a results screen. One form
 * record is shared by the steps; each step turns it into a fresh request, lets the engine check
 * it, and moves on only when passes finds no refusals. The second step also runs the calculation
 * and stores its figures with the entries they came from.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { CalculatorDataService } from '../services/CalculatorDataService';
import { CalculatorRESPService } from '../services/CalculatorRESPService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { CalculatorOption } from '../services/calculatorRequest';
import { RespRequest, RespResult } from '../services/educationSavings';
import { contributionFrequencies, incomeRanges } from '../services/options';
import { grantTableOf } from '../services/settingsTables';
import { Calculator } from './Calculator';

interface EducationFormData {
  childCurrentAge?: number;
  ageStartSchool?: number;
  yearsAtSchool?: CalculatorOption;
  respAnnualTuition?: number;
  roomAndBoard?: number;
  inflation?: number;

  netFamilyIncome?: CalculatorOption;
  currentEduSavings?: number;
  annualRateOfReturn?: number;
  contributionAmount?: number;
  contributionFrequency?: CalculatorOption;
}

const MOST_YEARS_AT_SCHOOL = 10;

/** Whether the savings for a child's studies, with the government's grants, will cover their cost. */
@Component({ selector: 'nuv-education-savings', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class EducationSavingsController extends Calculator {
  /**
   * The base class has set its text and control properties by the time this initializer runs, so
   * prepared can hand them to the engine.
   */
  private readonly CalculatorRESPService = this.prepared(inject(CalculatorRESPService));

  readonly years = inject(CalculatorDataService).getYearRange(1, MOST_YEARS_AT_SCHOOL);
  readonly incomeRanges = incomeRanges(this.TextProperties, grantTableOf(this.ControlProperties));
  readonly frequencies = contributionFrequencies(this.TextProperties);

  readonly formData = signal<EducationFormData>({});
  /**
   * Undefined until a calculation has given figures; given holds the form record they were worked
   * out from.
   */
  readonly result = signal<(RespResult & { given: EducationFormData }) | undefined>(undefined);

  validateStep1(form: CalculatorForm): void {
    const request = educationInfo(this.formData());
    // The return value is not used: the findings are read from errAry on the request itself.
    this.CalculatorRESPService.validateEducationInfo(request);
    if (this.passes(form, request)) this.goOnTo('app.educationSavings.step2');
  }

  validateStep2(form: CalculatorForm): void {
    const request = savingsInfo(this.formData());
    this.CalculatorRESPService.validateSavingInfo(request);
    if (!this.passes(form, request)) return;

    // Runs only after the check has passed, since a refused request returns above and leaves the
    // earlier result in place.
    this.CalculatorRESPService.setupResp(request);
    this.result.set(request.result && { ...request.result, given: this.formData() });
    this.goOnTo('app.educationSavings.results');
  }

  edit(): void {
    this.moves.goBackTo('app.educationSavings.step1');
  }
}

/**
 * An entry not yet made travels as a wrapper with an undefined value, so the check still finds
 * every field. The list of errors starts empty on each call, which keeps old refusals out of a new
 * check.
 */
function educationInfo(data: EducationFormData): RespRequest {
  return {
    childCurrentAge: { value: data.childCurrentAge },
    ageStartSchool: { value: data.ageStartSchool },
    yearsAtSchool: { value: data.yearsAtSchool?.value },
    respAnnualTuition: { value: data.respAnnualTuition },
    roomAndBoard: { value: data.roomAndBoard },
    inflation: { value: data.inflation },
    calcStep: 'educationInfo',
    errAry: [],
  };
}

/**
 * Carries the first step's entries along with the second's. The calcStep below must come after the
 * spread, because the later key wins: 'savingsInfo' replaces 'educationInfo'.
 */
function savingsInfo(data: EducationFormData): RespRequest {
  return {
    ...educationInfo(data),
    netFamilyIncome: { value: data.netFamilyIncome?.value },
    currentEduSavings: { value: data.currentEduSavings },
    annualRateOfReturn: { value: data.annualRateOfReturn },
    contributionAmount: { value: data.contributionAmount },
    contributionFrequency: { value: data.contributionFrequency?.value },
    calcStep: 'savingsInfo',
  };
}
