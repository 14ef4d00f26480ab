/*
 * Gives the template of the payment's second step the surrounding flow, which holds the proposal,
 * the errors and the lost-answer state, so this component keeps none of its own.
 */
import { Component, inject } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { FulfillSummary } from '../directives/fulfillSummary';
import { FulfillMoneyRequestController } from './FulfillMoneyRequestController';

/** The payment with its fee, before it is made. */
@Component({
  selector: 'nuv-fulfill-confirm',
  templateUrl: '../html/fulfill-money-request-step2.html',
  imports: [FulfillSummary, NuvBar, NuvUnanswered, RichText, ZqMErrorBox],
})
export class FulfillConfirm {
  readonly flow = inject(FulfillMoneyRequestController);
  /**
   * Field initialisers run in order, so `flow` has to stand above this one.
   */
  readonly texts = this.flow.texts;
}
