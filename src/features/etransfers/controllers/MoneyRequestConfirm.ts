/*
 * Shows the request held by the surrounding flow and, on confirming, scrolls to the top and has
 * the flow send it.
 */
import { Component, ElementRef, inject, viewChild } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { RequestDetails, RequestSummary } from '../directives/requestSummary';
import { EtransfersController } from './EtransfersController';

/** The request with its fee, before it is sent. */
@Component({
  selector: 'nuv-money-request-confirm',
  templateUrl: '../html/initial-money-request-confirm.html',
  imports: [NuvBar, NuvUnanswered, RequestSummary, RichText, ZqMErrorBox],
})
export class MoneyRequestConfirm {
  /**
   * Has no value until the template has an element named `content`, hence the optional access
   * below.
   */
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  readonly flow = inject(EtransfersController);
  readonly texts = this.flow.texts;

  confirm(details: RequestDetails): void {
    // A failure is said at the top.
    this.content()?.nativeElement.scrollTo({ top: 0 });
    // Needs no waiting here, because `send` itself turns a failed request into the flow's errors
    // or its lost-answer state.
    void this.flow.send(details);
  }
}
