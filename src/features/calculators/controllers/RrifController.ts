/*
 * Lets the member choose one of three questions about a fund, then checks the inputs and answers
 * the chosen one. A single request object passes through validation, the check of the form and the
 * calculation, which leaves its answer on that same object. The result is stored together with the
 * data it was worked out from.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { CalculatorRRIFService, RrifRequest, RrifResult } from '../services/CalculatorRRIFService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { optionsOf } from '../services/options';
import { RrifFormData, RrifQuestion, rrifDefaults } from '../services/rrifForm';
import { minimumFactorsOf } from '../services/settingsTables';
import { Calculator } from './Calculator';

/**
 * The engine's method for each question. `as const` keeps the names as literals, without which the
 * lookup in `calculate` would not compile.
 */
const CALCULATIONS = {
  minPayment: 'calculateMinPayment',
  specificPayment: 'calculateFixedPayment',
  specificPeriod: 'calculateFixedYears',
} as const;

/** How a retirement income fund pays out: at the least, with a fixed payment, or over a number of years. */
@Component({ selector: 'nuv-rrif', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class RrifController extends Calculator {
  private readonly CalculatorRRIFService = this.prepared(inject(CalculatorRRIFService));

  readonly calcTypes = optionsOf<RrifQuestion>(this.TextProperties, {
    'minPayment.Label': 'minPayment',
    'specificPayment.Label': 'specificPayment',
    'specificPeriod.Label': 'specificPeriod',
  });

  readonly formData = signal(rrifDefaults(this.ControlProperties));
  readonly result = signal<(RrifResult & { given: RrifFormData }) | undefined>(undefined);

  selectType(): void {
    this.goOnTo('app.rrif.step2');
  }

  calculate(form: CalculatorForm): void {
    const data = this.formData();
    const request = this.requestOf(data);
    // What this returns is not used: `passes` reads the request itself, so the two must be given
    // the same object.
    this.CalculatorRRIFService.validateRrif(request);
    if (!this.passes(form, request)) return;

    // Only now: the two ages have limits of their own.
    if (data.hasRRIF) request.rrifStartAge.value = data.currentAge;
    // For `specificPeriod`, say, this calls `calculateFixedYears(request)`. It has to be a call on
    // the service, which keeps `this` bound.
    this.CalculatorRRIFService[CALCULATIONS[data.calcType]](request);
    // Without an answer on the request the stored result becomes undefined, and one from an
    // earlier calculation does not linger.
    this.result.set(request.result && { ...request.result, given: data });
    this.goOnTo('app.rrif.results');
  }

  edit(): void {
    this.moves.goBackTo('app.rrif.step1');
  }

  /**
   * Builds new wrappers at every call, so the start age that `calculate` overwrites changes the
   * request and not what the member entered.
   */
  private requestOf(data: RrifFormData): RrifRequest {
    return {
      calcType: { value: data.calcType },
      hasRRIF: data.hasRRIF,
      currentAge: { value: data.currentAge },
      rrifStartAge: { value: data.rrifStartAge },
      currentBalance: { value: data.currentBalance },
      rateofReturn: { value: data.rateofReturn },
      annualPayment: { value: data.annualPayment },
      yearsToDraw: { value: data.yearsToDraw },
      rrifMinPayment: minimumFactorsOf(this.ControlProperties),
    };
  }
}
