/*
 * Edits the form data that the surrounding flow holds, so the entries outlast this component.
 * Sending checks the account and the acceptance here, then hands over to the flow, which asks for
 * the fee and opens the next step. Going back leaves through the flow, after a question if a
 * request is on show.
 */
import { Component, inject } from '@angular/core';
import { dateText } from '@common/dateText';
import { escapeMarkup } from '@common/escapeMarkup';
import { currencyText } from '@common/money';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FORM, editing, ticked } from '@core/forms';
import { Dialogs } from '@core/services/dialogs';
import { ZqMDepositAccountList } from '../directives/zqMDepositAccountList';
import { RFMDetailsModel } from '../services/RFMDetailsModel';
import { FulfillMoneyRequestController } from './FulfillMoneyRequestController';

/** The request as it came, and the account from which the member pays it. */
@Component({
  selector: 'nuv-fulfill-form',
  templateUrl: '../html/fulfill-money-request-step1.html',
  styles: '.field textarea { min-height: 0; }',
  imports: [FORM, REVIEW, NuvBar, RichText, ZqMDepositAccountList, ZqMErrorBox, ZqMErrorMessage],
})
export class FulfillForm {
  private readonly dialogs = inject(Dialogs);

  readonly flow = inject(FulfillMoneyRequestController);
  readonly texts = this.flow.texts;
  readonly spoken = spoken;
  readonly currencyText = currencyText;
  readonly dateText = dateText;
  /**
   * Only the acceptance has a rule here; a missing account is told by `sendMoney`, with its own
   * text.
   */
  readonly form = editing(this.flow.formData, { fromAccount: [], memo: [], accepted: [ticked] });

  private readonly onStep1BackButton = oneAtATime(async () => {
    // One that was paid or withdrawn is nothing to leave open.
    if (!this.flow.loaded()) return this.flow.onReceiptBackButton();
    const text = (key: string): string => this.texts.get(`FulfillMoneyRequest.${key}`);
    const buttons = [text('Cancel'), text('OK')];
    const isSure = await this.dialogs.confirm(text('Modal.ConfirmExit'), text('Modal.ConfirmExitTitle'), buttons);
    if (isSure) this.flow.onReceiptBackButton();
  });

  constructor() {
    onBack(this.onStep1BackButton);
  }

  /**
   * Fills in the registered name and the member-facing name, or the registered one twice if the
   * other is empty. The percent sign is replaced after the escaping, because the ampersand of its
   * entity would otherwise be escaped too: "A%2" becomes "A&#37;2", which reads as typed but is no
   * placeholder.
   */
  getAcknowledgementText(details: RFMDetailsModel): string {
    const registered = details.getRegistrationName();
    const names = [registered, details.getName() || registered];
    // A name with "%2" in it must not take the place meant for the legal name.
    const asMarkup = names.map((name) => escapeMarkup(name).replaceAll('%', '&#37;'));
    return this.texts.get('FulfillMoneyRequest.IKnow', asMarkup);
  }

  async sendMoney(details: RFMDetailsModel): Promise<void> {
    const { fromAccount, accepted } = this.flow.formData();
    const message = this.texts.getText('FulfillMoneyRequest.ErrorMessage.fromAccount') || 'Unknown Error';
    // Replaces the whole list, so the refusal of an earlier attempt disappears. With an account
    // but no acceptance the list is empty, and the condition below still keeps the request from
    // being proposed.
    this.flow.errors.set(fromAccount ? [] : [{ field: 'fromAccount', message }]);
    this.form.scrollToProblems();
    if (fromAccount && accepted) await this.flow.onProposalRequest(details, fromAccount);
  }
}
