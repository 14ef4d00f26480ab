import { Component, inject } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { NuvBar } from '@core/services/appBar';
import { AlertsCheckList } from '../directives/alertsCheckList';
import { TransactionTypeChoice } from '../services/alertChoices';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen } from './AlertsScreen';

/** The member ticks the kinds of transaction that set an alert off. The way back keeps them. */
@Component({
  selector: 'nuv-alerts-select-transaction-type',
  templateUrl: '../html/alerts-add-alert-transaction-type.html',
  imports: [AlertsCheckList, NuvBar],
})
export class AlertsSelectTransactionTypeController extends AlertsScreen {
  readonly transactionTypes = inject(SelectedAlert).transactionTypes;
  readonly labelOf = ({ label }: TransactionTypeChoice): string => escapeMarkup(label);
}
