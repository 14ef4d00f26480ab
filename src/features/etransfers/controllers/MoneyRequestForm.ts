/*
 * Collects the entries for a request for money and has them priced. The fields edit the formData
 * signal of the injected flow, so what is typed is held there and not in this screen. Pressing the
 * button runs proceed, which puts the problems it finds into the flow's errors and calls
 * flow.price only if there are none. The limits for the amount come from ControlProperties, as
 * numbers for the check and as text for the messages.
 */
import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { ZqMaxLength } from '@core/directives/zqMaxLength';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { FORM, Problem, editing, ticked } from '@core/forms';
import { FORMATS } from '@core/forms/numberFormats';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { DatePicker } from '@core/services/datePicker';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { ZqMDepositAccountList } from '../directives/zqMDepositAccountList';
import { ZqMRecipientList } from '../directives/zqMRecipientList';
import { RequestForm, isTooFarAhead, requestedAmount } from '../services/moneyRequestRules';
import { EtransfersController } from './EtransfersController';

/**
 * The order counts: amountOf takes the first as min and the second as max, and the messages
 * receive their values in this same order.
 */
const BOUNDS = ['InitiateMoneyRequest.MoneyRequest.AmountMin', 'InitiateMoneyRequest.MoneyRequest.AmountMax'];

/** The member says from whom, how much, and into which account. */
@Component({
  selector: 'nuv-money-request-form',
  templateUrl: '../html/etransfers.html',
  imports: [FORM, NuvBar, RichText, ZqMaxLength, ZqMDatePicker, ZqMDepositAccountList, ZqMErrorBox, ZqMRecipientList],
})
export class MoneyRequestForm implements ScreenLifecycle {
  private readonly datePicker = inject(DatePicker);
  private readonly control = resolved<Properties>('ControlProperties');

  readonly flow = inject(EtransfersController);
  readonly texts = this.flow.texts;
  readonly spoken = spoken;

  /** Only the consent keeps the button disabled; the rest is checked when it is pressed. */
  readonly form = editing(this.flow.formData, {
    selectedRecipient: [],
    selectedAccount: [],
    amount: [],
    memo: [],
    invoiceNumber: [],
    dueDate: [],
    accepted: [ticked],
  });

  onLeave(): void {
    this.datePicker.close();
  }

  async proceed(): Promise<void> {
    const form = this.flow.formData();
    const { selectedRecipient: contact, selectedAccount: account, memo, invoiceNumber, dueDate } = form;
    const amount = this.amountOf(form);
    // Replaces the whole list on each press, so a problem that has been mended since the last
    // press disappears.
    this.flow.errors.set(this.problemsOf(form));

    // An amount of 0 stops here just as undefined does, and problemsOf reports both as
    // invalidAmount. The tests also narrow the types for the call below.
    if (contact && account && amount && form.accepted && !this.flow.errors().length) {
      // Without a due date the request carries null; a chosen one goes as ISO text in UTC.
      await this.flow.price({
        request: {
          amount,
          accountId: account.accountId,
          contactId: contact.id,
          dueDate: dueDate?.toISOString() ?? null,
          invoiceNumber,
          message: memo,
        },
        from: contact.getAliasName(),
        notifications: contact.getNotificationDisplay(),
        to: account.description,
      });
    }
    this.form.scrollToProblems();
  }

  private amountOf({ amount }: RequestForm): number | undefined {
    const [min, max] = BOUNDS.map((key) => this.control.getNumber(key));
    return requestedAmount(amount, { min, max });
  }

  private problemsOf(form: RequestForm): Problem[] {
    // The limits formatted for display. Each message is given both, whichever field it belongs to.
    const bounds = BOUNDS.map((key) => FORMATS.amountAsText.show(this.control.getText(key)));
    const checks = [
      { field: 'selectedRecipient', fails: !form.selectedRecipient, key: 'ErrorMessage.unSelectedRecipient' },
      { field: 'selectedAccount', fails: !form.selectedAccount, key: 'ErrorMessage.unSelectedAccount' },
      { field: 'amount', fails: !this.amountOf(form), key: 'invalidAmount.Error' },
      { field: 'dueDate', fails: isTooFarAhead(form.dueDate, new Date()), key: 'invalidDueDate.Error' },
    ];
    // A failed amount check, for example, yields the field amount with the text under
    // InitiateMoneyRequest.invalidAmount.Error.
    return checks
      .filter(({ fails }) => fails)
      .map(({ field, key }) => ({ field, message: this.texts.get(`InitiateMoneyRequest.${key}`, bounds) }));
  }
}
