/*
 * Shows the details of a request for money, the same way on its confirmation and its receipt. The
 * details come in as one input, while the texts and the switch for a zero charge come from the
 * resolved properties of the surrounding state.
 */
import { Component, computed, input } from '@angular/core';
import { dateText } from '@common/dateText';
import { Properties } from '@common/properties';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { resolved } from '@navigation/resolved';
import { MoneyRequest } from '../services/EtransfersService';

/** A request as the host has priced it. */
export interface RequestDetails {
  readonly request: MoneyRequest;
  readonly from: string;
  /** Markup. */
  readonly notifications: string;
  readonly to: string;
  readonly when: Date;
  readonly serviceCharge?: number;
  readonly creditReferenceNumber?: string;
}

/** The rows of a request for money, on its confirmation and its receipt. Further rows are its content. */
@Component({
  selector: 'nuv-request-summary',
  templateUrl: './html/request-summary.html',
  imports: [REVIEW, RichText, ZqCurrency],
})
export class RequestSummary {
  /**
   * Read once on creation; only the value 1 hides a charge of zero.
   */
  private readonly hidesZeroCharge =
    resolved<Properties>('ControlProperties').getNumber('ZeroCharge.NotDisplaying.Enabled') === 1;

  readonly texts = resolved<Properties>('TextProperties');
  readonly details = input.required<RequestDetails>();

  /**
   * An undefined charge is never shown and a charge of 1.5 always is. A charge of 0 is shown
   * unless hidesZeroCharge is set.
   */
  readonly showsCharge = computed(() => {
    const { serviceCharge } = this.details();
    return serviceCharge !== undefined && (serviceCharge > 0 || !this.hidesZeroCharge);
  });

  longDate(moment: Date | string): string {
    return dateText(new Date(moment), 'longDate');
  }
}
