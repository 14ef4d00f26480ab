/*
 * Shows the outcome of a request for money, reading its texts from the flow it shares with the
 * form. It holds no state of its own, and the handler it registers on construction makes going
 * back call the flow's backToForm.
 */
import { Component, inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NuvRow } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { RequestSummary } from '../directives/requestSummary';
import { EtransfersController } from './EtransfersController';

@Component({
  selector: 'nuv-money-request-receipt',
  templateUrl: '../html/initial-money-request-receipt.html',
  imports: [NuvBar, NuvOutcome, NuvRow, RequestSummary, RichText],
})
export class MoneyRequestReceipt {
  readonly flow = inject(EtransfersController);
  readonly texts = this.flow.texts;

  constructor() {
    onBack(() => this.flow.backToForm());
  }
}
