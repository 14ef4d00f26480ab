/*
 * Validates the entries for a registered education savings plan and projects its balance, grants
 * and cost. `setupResp` is the path through it: it validates the current step, turns the request
 * into a plan in place, projects it, and searches for a sufficient contribution where nothing is
 * left over. Errors gather in the request's `errAry`, and a refused field is marked on its own
 * record. The sums themselves are done by the imported functions.
 */
import { Injectable } from '@angular/core';
import { CalculatorEngine } from './calculatorEngine';
import {
  RespField,
  RespPlan,
  RespRequest,
  calculateResp,
  getBalancedContribution,
  getGovContribution,
} from './educationSavings';
import { isChosen, isNumerical } from './numericTests';
import { grantTableOf } from './settingsTables';

const LAST_AGE_WITH_GRANT = 17;

/** Projects a registered education savings plan with its government grants. */
@Injectable({ providedIn: 'root' })
export class CalculatorRESPService extends CalculatorEngine {
  /**
   * `setupResp` calls the imported functions themselves, so replacing one of these fields does not
   * change what it does.
   */
  readonly calculateResp = calculateResp;
  readonly getGovContribution = getGovContribution;
  readonly getBalancedContribution = getBalancedContribution;

  validateEducationInfo(params: RespRequest): void {
    const { childCurrentAge, ageStartSchool, yearsAtSchool } = params;
    const isAgeFine = this.validateRange(params, 'childCurrentAge', 'Number');
    const isStartFine = this.validateRange(params, 'ageStartSchool', 'Number');
    const startsTooSoon = Number(ageStartSchool?.value) <= Number(childCurrentAge?.value);
    // The ages are compared only when each is within its limits, so a wrong age does not bring a
    // second message.
    if (isAgeFine && isStartFine && startsTooSoon)
      this.refuse(params, 'ageLessThanSchoolStart.Error', 'childCurrentAge', 'ageStartSchool');
    if (!isChosen(yearsAtSchool?.value)) this.refuse(params, 'yearsAtSchool.Error', 'yearsAtSchool');
    this.validateRange(params, 'respAnnualTuition', 'Number');
    this.validateRange(params, 'roomAndBoard', 'Number');
    this.validateRange(params, 'inflation', 'Percentage');
  }

  validateSavingInfo(params: RespRequest): void {
    // Any number passes here; whether it earns a grant is settled later by the grant table.
    if (!isNumerical(params.netFamilyIncome?.value)) this.refuse(params, 'netFamilyIncome.Error', 'netFamilyIncome');
    this.validateRange(params, 'currentEduSavings', 'Number');
    this.validateRange(params, 'annualRateOfReturn', 'Percentage');
    this.validateRange(params, 'contributionAmount', 'Number');
    if (!isNumerical(params.contributionFrequency?.value))
      this.refuse(params, 'contributionFrequency.Error', 'contributionFrequency');
  }

  /** Starts the errors anew, which the validation of one step does not. */
  validateResp(params: RespRequest): RespRequest {
    params.errAry = [];
    params.warAry = [];
    if (params.calcStep === 'educationInfo') this.validateEducationInfo(params);
    if (params.calcStep === 'savingsInfo') this.validateSavingInfo(params);
    return params;
  }

  /** Leaves a result where all fields are right. The request becomes a plan on the way: each calculation takes a new one. */
  setupResp(params: RespRequest): void {
    this.validateResp(params);
    if (params.errAry.length || params.calcStep !== 'savingsInfo') return;

    const plan = this.planOf(params as RespPlan);
    calculateResp(plan);
    // A rest of exactly 0 goes on to the search, so studies that cost nothing get a suggestion of
    // 0.
    if (plan.result.leftOver > 0) return;

    // The search leaves its answer in the plan's contribution, so it works on a deep copy and the
    // member's own projection stays intact.
    const balanced = structuredClone(plan);
    getBalancedContribution(balanced);
    const yearly = balanced.contributionAmount.value;
    // Rounds up to whole dollars per payment, since rounding down could fall short: a suggestion
    // of 276 a month stands for 3,312 a year.
    plan.result.suggestContributionAmount = Math.ceil(yearly / plan.contributionFrequency.value);
  }

  private planOf(params: RespPlan): RespPlan {
    const { contributionFrequency, netFamilyIncome, yearsAtSchool } = params;
    for (const choice of [contributionFrequency, netFamilyIncome, yearsAtSchool])
      choice.value = Math.trunc(Number(choice.value));
    // Must run once per request: 100 a month becomes 1,200, and a second pass would make it
    // 14,400.
    params.contributionAmount.value *= contributionFrequency.value;
    return Object.assign(params, {
      incomeContributionRange: grantTableOf(this.settings),
      yearCostAtSchool: params.respAnnualTuition.value + params.roomAndBoard.value,
      yearsContribution: params.ageStartSchool.value - params.childCurrentAge.value,
      ageLimitForCesg: LAST_AGE_WITH_GRANT,
    });
  }

  /** Whether the field is a number within its limits, and not marked already. */
  private validateRange(params: RespRequest, field: RespField, unit: 'Number' | 'Percentage'): boolean {
    const input = params[field];
    const isWithin = this.isWithin(input?.value, `${field}Min.${unit}`, `${field}Max.${unit}`);
    // A field already marked is refused even when its value is within the limits; no method here
    // clears a mark.
    const isFine = isWithin && !input?.hasError;
    if (!isFine) this.refuse(params, `${field}.Error`, field);
    return isFine;
  }

  private refuse(params: RespRequest, key: string, ...fields: RespField[]): void {
    params.errAry.push({ message: this.texts.get(key) });
    for (const input of fields.map((field) => params[field])) if (input) input.hasError = true;
  }
}
