/*
 * Gives the check list the transaction types of the shared alert under edit, and keeps no
 * selection of its own.
 */
import { Component } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { NuvBar } from '@core/directives/nuvBar';
import { AlertsCheckList } from '../directives/alertsCheckList';
import { TransactionTypeChoice } from '../services/alertChoices';
import { AlertsPicker } from './AlertsPicker';

/** The member ticks the kinds of transaction that set an alert off. */
@Component({
  selector: 'nuv-alerts-select-transaction-type',
  templateUrl: '../html/alerts-add-alert-transaction-type.html',
  imports: [AlertsCheckList, NuvBar],
})
export class AlertsSelectTransactionTypeController extends AlertsPicker {
  readonly transactionTypes = this.$selectedAlert.transactionTypes;
  /**
   * The check list takes labels as markup, so a plain label must be escaped, or an ampersand in it
   * would be misread.
   */
  readonly labelOf = ({ label }: TransactionTypeChoice): string => escapeMarkup(label);
}
