import { Component, input } from '@angular/core';
import { Properties } from '@common/properties';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { resolved } from '@navigation/resolved';
import { FulfillRequest } from '../services/EtransfersService';

/** A payment as the host has proposed it. */
export interface Proposal {
  readonly payment: FulfillRequest;
  readonly accountName: string;
}

/** The rows of a request's payment, on its confirmation and its receipt. Further rows are its content. */
@Component({
  selector: 'nuv-fulfill-summary',
  templateUrl: './html/fulfill-summary.html',
  imports: [REVIEW, RichText, ZqCurrency],
})
export class FulfillSummary {
  readonly texts = resolved<Properties>('TextProperties');
  readonly proposal = input.required<Proposal>();
}
