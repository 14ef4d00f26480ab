/*
 * Feeds the template of an alert's criteria from two sources. The parent passes in the entry, the
 * form and the problems, while the accounts, transaction types and attributes come from the
 * injected SelectedAlert. The lists are read inside computed signals, so the summaries follow a
 * choice made on the account or transaction type screen, which the two navigation methods open.
 */
import { Component, computed, inject, input } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { FORM, Form } from '@core/forms';
import { NuvPicker } from '@core/forms/nuvPicker';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';
import { AttributeValues } from '../services/alertAttributes';
import { selectedOf, summary } from '../services/alertChoices';
import { AlertEntry } from '../services/alertEntries';
import { AlertProblem } from '../services/alertProblems';
import { SelectedAlert } from '../services/selectedAlert';

/** The part of an alert's form that says what it watches: accounts, frequency, amount, balance and transactions. */
@Component({
  selector: 'nuv-alerts-criteria',
  templateUrl: './html/alerts-criteria.html',
  styles: 'input { text-align: right; }',
  imports: [FORM, NuvLeftOut, NuvPicker],
})
export class AlertsCriteria {
  private readonly $selectedAlert = inject(SelectedAlert);
  private readonly $state = inject(StateService);
  readonly texts = resolved<Properties>('_TextProperties');

  readonly entry = input.required<AlertEntry>();
  readonly form = input.required<Form<AttributeValues>>();
  readonly problems = input.required<readonly AlertProblem[]>();

  readonly attributes = this.$selectedAlert.attributes;
  readonly hasAccounts = computed(() => selectedOf(this.$selectedAlert.accounts()).length > 0);
  readonly hasTransactionTypes = computed(() => selectedOf(this.$selectedAlert.transactionTypes()).length > 0);
  readonly getAccountText = computed(() => {
    const words = this.words('SelectAccount', 'AllAccounts', 'Accounts');
    return summary(this.$selectedAlert.accounts(), ({ accountInfo }) => accountInfo.description, words);
  });
  readonly getTransactionTypeText = computed(() => {
    const words = this.words('SelectTransactionType', 'AllTransactionTypes', 'TransactionTypes');
    return summary(this.$selectedAlert.transactionTypes(), ({ label }) => escapeMarkup(label), words);
  });

  /** For the two fields that lead to a screen of their own, and so have no control in the form. */
  faultOf(name: string): string | undefined {
    // Gives the first problem with a matching field; a second one for the same field stays
    // unreported here, and undefined means there is none.
    return this.problems().find(({ field }) => field === name)?.message;
  }

  toSelectAccount(): void {
    // The target is a sibling of the form's state, and its name has to match the one registered in
    // alertsStates.
    this.$state.go('app.alerts_add_alert.account');
  }

  toSelectTransactionType(): void {
    this.$state.go('app.alerts_add_alert.transactionType');
  }

  private words(...names: [none: string, all: string, some: string]): { none: string; all: string; some: string } {
    // Position decides meaning: SelectAccount, passed first, is looked up as
    // AddAlerts.SelectAccount.Label and becomes none, so swapping two arguments would swap the
    // texts without a type error.
    const [none, all, some] = names.map((name) => this.texts.getText(`AddAlerts.${name}.Label`));
    return { none, all, some };
  }
}
