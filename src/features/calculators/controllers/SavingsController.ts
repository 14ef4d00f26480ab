/*
 * Projects a savings account from one form of inputs. The entered data becomes a request, the
 * service validates it, and only a request that passes is calculated, stored and followed by the
 * results screen. The lists for frequency and years are built once, when the controller is
 * created.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { CalculatorDataService } from '../services/CalculatorDataService';
import { CalculatorSavingsService, SavingsRequest } from '../services/CalculatorSavingsService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { SavingsFormData } from '../services/savingsForm';
import { contributionFrequencies } from '../services/options';
import { SavingsResult } from '../services/savingsProjection';
import { Calculator } from './Calculator';

/**
 * The upper end of the range of years on offer, which starts at 1.
 */
const MOST_YEARS = 25;

/** What a savings account holds after years of regular contributions. */
@Component({ selector: 'nuv-savings', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class SavingsController extends Calculator {
  private readonly CalculatorSavingsService = this.prepared(inject(CalculatorSavingsService));

  readonly frequencies = contributionFrequencies(this.TextProperties);
  readonly years = inject(CalculatorDataService).getYearRange(1, MOST_YEARS);

  readonly formData = signal<SavingsFormData>({});
  readonly result = signal<SavingsResult | undefined>(undefined);

  calculate(form: CalculatorForm): void {
    // The calculation below works on the request that validation returns, not on the one handed
    // in.
    const request = this.CalculatorSavingsService.validateSavings(requestOf(this.formData()));
    // On a failure the method ends here, and `result` keeps its earlier value.
    if (!this.passes(form, request)) return;

    this.result.set(this.CalculatorSavingsService.calculateSavings(request));
    this.goOnTo('app.savings.results');
  }

  edit(): void {
    this.moves.goBackTo('app.savings.step1');
  }
}

/**
 * The two picked fields hold whole options, of which the request takes only the value. With
 * nothing picked they come out as undefined, and validation has to deal with that.
 */
function requestOf(data: SavingsFormData): SavingsRequest {
  return {
    startBalance: data.startBalance,
    contributionAmount: data.contributionAmount,
    contributionFrequency: data.contributionFrequency?.value,
    yearstoContribute: data.yearstoContribute?.value,
    annualRateofReturn: data.annualRateofReturn,
  };
}
