/*
 * Lays out the costs of a mortgage from a result passed in; it calculates nothing itself.
 */
import { Component, input } from '@angular/core';
import { Properties } from '@common/properties';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { resolved } from '@navigation/resolved';
import { PaymentResult, RepaymentRequest } from '../services/mortgageRequest';

/** What a mortgage costs, and what its prepayments save. */
@Component({
  selector: 'nuv-mortgage-costs',
  templateUrl: './html/mortgage-costs.html',
  imports: [REVIEW, RichText, ZqCurrency],
})
export class MortgageCosts {
  readonly texts = resolved<Properties>('TextProperties');

  /**
   * Partial, so the template has to allow for any of the amounts being undefined.
   */
  readonly result = input.required<Partial<PaymentResult & RepaymentRequest>>();
}
