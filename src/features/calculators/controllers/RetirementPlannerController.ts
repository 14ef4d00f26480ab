/*
 * Guides a retirement calculation through three forms that fill one shared `formData`. The first
 * two steps check only the fields of their own form and then open the next screen; the last one
 * also turns the whole of the data into a plan, stores the result and opens the results. Errors
 * stop a step where it is, while warnings let it go on and are kept in a signal that all the steps
 * share.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import {
  CalculatorRetirementService,
  RetirementField,
  RetirementForm,
  RetirementMessages,
} from '../services/CalculatorRetirementService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { CalculatorMessage } from '../services/calculatorRequest';
import { RetirementPlan, RetirementResult } from '../services/retirementPlan';
import { Calculator } from './Calculator';

/** A step's form. Its fields are checked in their order. */
type StepForm = CalculatorForm & { readonly controls: Partial<Record<RetirementField, unknown>> };

/** Whether savings and pensions will cover the income that the member wants in retirement. */
@Component({ selector: 'nuv-retirement-planner', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class RetirementPlannerController extends Calculator {
  private readonly CalculatorRetirementService = inject(CalculatorRetirementService);

  readonly formData = signal<RetirementForm>({});
  readonly warnings = signal<readonly CalculatorMessage[]>([]);
  readonly result = signal<RetirementResult | undefined>(undefined);

  validateStep1(form: StepForm): void {
    this.continueTo('app.retirementPlanner.step2', form);
  }

  validateStep2(form: StepForm): void {
    this.continueTo('app.retirementPlanner.step3', form);
  }

  calculate(form: StepForm): void {
    // Cleared before the check, so a calculation that does not pass leaves no warnings of an
    // earlier one behind.
    this.warnings.set([]);
    const { errors, warnings } = this.validateFields(form);
    if (!this.passes(form, { errAry: errors })) return;

    this.warnings.set(warnings);
    this.result.set(this.resultOf(planOf(this.formData())));
    this.goOnTo('app.retirementPlanner.results');
  }

  edit(): void {
    this.moves.goBackTo('app.retirementPlanner.step1');
  }

  /** The fields that the last calculation warned of stay marked, though its message may no longer hold. */
  private continueTo(nextStep: string, form: StepForm): void {
    const { errors, warnings } = this.validateFields(form);
    if (!this.passes(form, { errAry: errors })) return;

    // Of an earlier warning only its field is kept, and one without a field is dropped: `[{ field:
    // 'a', … }, { … }]` becomes `[{ field: 'a' }]`.
    const marks = this.warnings().flatMap(({ field }) => (field ? [{ field }] : []));
    this.warnings.set([...marks, ...warnings]);
    this.goOnTo(nextStep);
  }

  private validateFields(form: StepForm): RetirementMessages {
    const { CalculatorRetirementService: engine, ControlProperties, TextProperties } = this;
    // The check gets the whole data, not only this step's value, so that a field can be judged
    // against those of other steps.
    const check = (field: string) => engine.newValidateField(field, this.formData(), ControlProperties, TextProperties);
    const found = Object.keys(form.controls).map(check);
    return { errors: found.flatMap(({ errors }) => errors), warnings: found.flatMap(({ warnings }) => warnings) };
  }

  /** The surplus is taken from the table, in which the withdrawals grow with inflation. */
  private resultOf(plan: RetirementPlan): RetirementResult {
    const result = this.CalculatorRetirementService.calculate(...plan);
    if (!result.isSuccessful) return result;
    const lastYear = this.CalculatorRetirementService.generateDataTable(...plan).at(-1);
    // `??` keeps a last balance of 0; only without a last row does the surplus of the calculation
    // stand.
    return { ...result, surplus: lastYear?.balance ?? result.surplus };
  }
}

/**
 * The order is binding, since the plan is spread into the engine's positional parameters. Each
 * entry is a plain number, so the compiler would not notice two that are swapped. Rates are
 * entered in percent and handed on as fractions: 5 becomes 0.05. A field that is undefined becomes
 * NaN.
 */
function planOf(data: RetirementForm): RetirementPlan {
  const value = (field: RetirementField) => Number(data[field]);
  return [
    value('currentAge'),
    value('retirementAge'),
    value('retirementYears'),
    value('requiredIncome'),
    value('currentRetirementSavings'),
    value('annualContribution'),
    value('annualGovernmentPension'),
    value('annualCompanyPension'),
    value('annualOtherIncome'),
    value('rateBeforeRetirement') / 100,
    value('rateAfterRetirement') / 100,
    value('rateOfInflation') / 100,
  ];
}
