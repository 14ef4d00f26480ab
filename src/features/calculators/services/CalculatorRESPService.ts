import { Injectable, inject } from '@angular/core';
import { CalculatorDataService } from './CalculatorDataService';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, FieldRecord } from './calculatorRequest';
import { EducationPlan, EducationProjection, GrantTable, calculateResp, getBalancedContribution } from './educationSavings';
import { isChosen, isNumerical } from './numericTests';

type EducationField = 'childCurrentAge' | 'ageStartSchool' | 'yearsAtSchool' | 'respAnnualTuition' | 'roomAndBoard' | 'inflation';
type SavingsField = 'netFamilyIncome' | 'currentEduSavings' | 'annualRateOfReturn' | 'contributionAmount' | 'contributionFrequency';
type Field = EducationField | SavingsField;

/** The first step sends the fields of the education, the second one all. Amounts are dollars, rates percent. */
export interface RespRequest extends Partial<Record<Field, FieldRecord>> {
  calcStep: 'educationInfo' | 'savingsInfo';
  /** The errors mark their inputs through `hasError` and name no field. */
  errAry: CalculatorMessage[];
  /** Always empty: this calculator warns of nothing. */
  warAry?: CalculatorMessage[];
  result?: RespResult;
}

export interface RespResult extends EducationProjection {
  /** Whole dollars a contribution, where the savings leave nothing over. */
  suggestContributionAmount?: number;
}

/** Projects a registered education savings plan with its government grants. */
@Injectable({ providedIn: 'root' })
export class CalculatorRESPService extends CalculatorEngine {
  private readonly CalculatorDataService = inject(CalculatorDataService);

  validateEducationInfo(params: RespRequest): void {
    const { childCurrentAge, ageStartSchool, yearsAtSchool } = params;
    const areAgesFine = [this.validateRange(params, 'childCurrentAge', 'Number'), this.validateRange(params, 'ageStartSchool', 'Number')].every(Boolean);
    if (areAgesFine && Number(ageStartSchool?.value) <= Number(childCurrentAge?.value)) this.refuse(params, 'ageLessThanSchoolStart.Error', 'childCurrentAge', 'ageStartSchool');
    if (!isChosen(yearsAtSchool?.value)) this.refuse(params, 'yearsAtSchool.Error', 'yearsAtSchool');
    this.validateRange(params, 'respAnnualTuition', 'Number');
    this.validateRange(params, 'roomAndBoard', 'Number');
    this.validateRange(params, 'inflation', 'Percentage');
  }

  validateSavingInfo(params: RespRequest): void {
    if (!isNumerical(params.netFamilyIncome?.value)) this.refuse(params, 'netFamilyIncome.Error', 'netFamilyIncome');
    this.validateRange(params, 'currentEduSavings', 'Number');
    this.validateRange(params, 'annualRateOfReturn', 'Percentage');
    this.validateRange(params, 'contributionAmount', 'Number');
    if (!isNumerical(params.contributionFrequency?.value)) this.refuse(params, 'contributionFrequency.Error', 'contributionFrequency');
  }

  /** Starts the errors anew, which the validation of one step does not. */
  validateResp(params: RespRequest): RespRequest {
    params.errAry = [];
    params.warAry = [];
    if (params.calcStep === 'educationInfo') this.validateEducationInfo(params);
    if (params.calcStep === 'savingsInfo') this.validateSavingInfo(params);
    return params;
  }

  /** Leaves a result where all fields are there and right. */
  setupResp(params: RespRequest): void {
    this.validateResp(params);
    if (params.errAry.length || params.calcStep !== 'savingsInfo') return;

    const frequency = Math.trunc(Number(params.contributionFrequency?.value));
    const plan = this.planOf(params, frequency);
    const projection = calculateResp(plan);
    params.result = projection.leftOver > 0 ? projection : { ...projection, suggestContributionAmount: Math.ceil(getBalancedContribution(plan) / frequency) };
  }

  private planOf(params: RespRequest, frequency: number): EducationPlan {
    const value = (field: Field) => Number(params[field]?.value);
    return {
      childCurrentAge: value('childCurrentAge'),
      yearsContribution: value('ageStartSchool') - value('childCurrentAge'),
      yearsAtSchool: Math.trunc(value('yearsAtSchool')),
      yearCostAtSchool: value('respAnnualTuition') + value('roomAndBoard'),
      inflation: value('inflation'),
      currentEduSavings: value('currentEduSavings'),
      annualRateOfReturn: value('annualRateOfReturn'),
      yearlyContribution: frequency * value('contributionAmount'),
      netFamilyIncome: Math.trunc(value('netFamilyIncome')),
      grants: this.CalculatorDataService.jsonParseEscapedString(this.settings.get('incomeContributionRange.Setting')) as GrantTable,
    };
  }

  /** Whether the field is a number within its limits, and not marked already. */
  private validateRange(params: RespRequest, field: Field, unit: 'Number' | 'Percentage'): boolean {
    const input = params[field];
    const isFine = !!input && !input.hasError && this.isWithin(input.value, `${field}Min.${unit}`, `${field}Max.${unit}`);
    if (!isFine) this.refuse(params, `${field}.Error`, field);
    return isFine;
  }

  private refuse(params: RespRequest, key: string, ...fields: Field[]): void {
    params.errAry.push({ message: this.texts.get(key) });
    for (const input of fields.map((field) => params[field])) if (input) input.hasError = true;
  }
}
